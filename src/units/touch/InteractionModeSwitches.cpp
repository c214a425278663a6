#include "units/touch/InteractionModeSwitches.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using Engine::Component;

COMPONENT(DeactivateButtonIfTracking, Component, FIELDS(tappingTarget))
COMPONENT(DeactivateTrackingIfTappable, Component)

void DeactivateButtonIfTracking::OnStart() {
    const auto game = config->Current();
    if (!game || game->interactionMode == InteractionModes::Tap) return;
    if (const auto button = tappingTarget ? tappingTarget : object->Get<Engine::Button>()) button->SetEnabled(false);
}

void DeactivateTrackingIfTappable::OnStart() {
    const auto game = config->Current();
    if (game && game->interactionMode != InteractionModes::Cube) object->SetActive(false);
}

} // namespace Quillo
