/*
 * Passes requests for the whole panel on to the mascot actor and the picture actor, so that both
 * show the same answer. The references aren't tested, so both must be set before a game calls
 * these methods.
 */
#include "gamescene/ControlPanelActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(ControlPanelActor, ControlPanelRole, FIELDS(quilloActor, nounActor, narratorActor))

Routine ControlPanelActor::ActivateInput() {
    quilloActor->ToggleCanvasMaskFade(true);
    co_return;
}

void ControlPanelActor::PlaceMascots(const Interactions& available) {
    quilloActor->QuilloSetter(available, static_cast<int>(available.size()), false);
}

void ControlPanelActor::ShowAll() {
    quilloActor->TurnOnAllQuillos(true);
    nounActor->TurnOnAllNouns(true);
}

void ControlPanelActor::ShowOnly(const Interaction& interaction, const Unit& unit) {
    quilloActor->TurnOnQuilloOnly(interaction);
    nounActor->TurnOnNounOnly(unit);
}

void ControlPanelActor::ShowOnlyNoun(const Interaction& interaction, const Unit& unit) {
    ShowOnly(interaction, unit);
    // Must follow ShowOnly, which turns the mascot on.
    quilloActor->TurnOnQuillo(false);
}

} // namespace Quillo::Games
