/*
 * Raises an event once, then awaits in turn the routines it began.
 */
#include "framework/core/Events.h"

namespace Quillo::Zorbel {

Engine::Routine Complete(LoadingEvent callback) {
    for (const Engine::RoutineHandle& begun : callback.Raise()) co_await begun;
}

} // namespace Quillo::Zorbel
