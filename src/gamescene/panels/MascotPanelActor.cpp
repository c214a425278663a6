#include "gamescene/panels/MascotPanelActor.h"

#include "app/Lists.h"
#include "engine/motion/Animator.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(MascotPanelActor, ControlPanelActor)

void MascotPanelActor::Deal(const Interactions& available, const Units& units) {
    ControlPanelActor::Deal(available, units);
    if (!isFirstQuestion) return;
    Interactions places = available; // they come in the order of the questions
    Utilities::Shuffle(places);
    PlaceMascots(places);
}

Routine MascotPanelActor::ShowAnswer(Interaction interaction, Unit) {
    if (correct) {
        quilloActor->ToggleCanvasMaskFade(false);
    } else if (const auto mascot = GetOn<Engine::Animator>(quilloActor->InteractionToQuillo(interaction))) {
        if (mascot->Has("Named")) mascot->Play("Named");
    }
    if (guardianActor) guardianActor->React(correct);
    co_return;
}

Routine MascotPanelActor::AnimateCorrect(Interaction interaction, Unit unit) {
    co_await ControlPanelActor::AnimateCorrect(interaction, unit);
    ShowOnly(interaction, unit);
}

} // namespace Quillo::Games
