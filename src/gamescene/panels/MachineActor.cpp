#include "gamescene/panels/MachineActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(MachineActor, MachineRole, FIELDS(frames, resetSeconds, finishSeconds))

Routine MachineActor::Take(float seconds) const {
    if (seconds > 0) co_await Seconds(seconds);
    for (int frame = 0; frame < frames; ++frame) co_await NextFrame();
}

} // namespace Quillo::Games
