/*
 * Registers MachineActor as a MachineRole; its routines stand in the header.
 */
#include "gamescene/MachineActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(MachineActor, MachineRole)

} // namespace Quillo::Games
