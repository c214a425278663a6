#include "games/letters/LetterGame.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(LetterPanelActor, ControlPanelRole, FIELDS(letterActor, narratorActor, maskFade, character))
COMPONENT(LetterMachineActor, MachineActor, FIELDS(letterActor, narratorActor))

Routine LetterPanelActor::Set(Interactions available, Units units) {
    co_await NextFrame();
    const bool isFirstQuestion = !std::exchange(initialisedScene, true);
    if (isFirstQuestion) {
        letterActor->MovePhonicsToHolder(units, available);
        co_await InitialiseScene(available, units);
    }
    letterActor->ActivateAllPhonemes();
    Prepare();
    if (HasSetClip(isFirstQuestion)) StartRoutine(narratorActor->PlayOnSet(false));
}

Routine LetterPanelActor::ActivateInput() {
    Show(maskFade);
    co_return;
}

Routine LetterPanelActor::AnimateCorrect(Interaction interaction, Unit) {
    letterActor->Retire(interaction);
    React(interaction, true);
    co_await narratorActor->PlayOnCorrect(true);
    ++correctAnswers;
}

Routine LetterPanelActor::AnimateIncorrect(Interaction interaction, Unit) {
    React(interaction, false);
    co_await narratorActor->PlayOnIncorrect(true);
}

void LetterPanelActor::React(const Interaction& interaction, bool isCorrect) {
    Hide(maskFade);
    letterActor->React(interaction, isCorrect);
    StartRoutine(ShowState(character, isCorrect ? "Happy" : "Sad"));
}

} // namespace Quillo::Games
