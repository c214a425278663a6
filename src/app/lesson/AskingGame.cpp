/*
 * Tells whether a judge in the world waits for input; without judges, the answer is false.
 */
#include "app/lesson/AskingGame.h"

#include <algorithm>

namespace Quillo {

bool IsAsking(const Engine::World& world) {
    return std::ranges::any_of(world.FindAll<IAskingGame>(),
                               [](const auto& judge) { return judge->IsWaitingForInput(); });
}

} // namespace Quillo
