#include "animation/acting/Roles.h"

#include <algorithm>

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

const Unit& Actors::WordOf(const Interaction& answer, const Interactions& available, const Units& units) {
    return units.at(static_cast<std::size_t>(std::ranges::find(available, answer) - available.begin()));
}

} // namespace Quillo::Games
