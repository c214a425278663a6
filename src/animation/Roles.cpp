#include "animation/Roles.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(ControlPanelRole, GameActor)
COMPONENT(MachineRole, GameActor)
COMPONENT(SpotlightRole, GameActor)
COMPONENT(AudienceRole, GameActor)
COMPONENT(CanvasRole, GameActor)
COMPONENT(SwatchesRole, GameActor)
COMPONENT(TransferRole, GameActor)
COMPONENT(HungryChairRole, GameActor)
COMPONENT(HungryFridgeRole, GameActor)

} // namespace Quillo::Games
