#pragma once

#include "animation/characters/NarratorActor.h"
#include "games/letters/LetterActor.h"
#include "gamescene/panels/MachineActor.h"

namespace Quillo::Games {

// The panel of a game in which the child hears a letter and taps it. The tapped tile reacts at once, and so does the
// character of the game, whose animator shows "Happy" or "Sad".
class LetterPanelActor : public ControlPanelRole {
public:
    Ref<LetterActor> letterActor;
    Ref<NarratorActor> narratorActor;
    Ref<SceneObject> maskFade;       // dims the scene while the child may choose
    Ref<Engine::Animator> character; // may be left out

    Routine Set(Interactions available, Units units) override;
    Routine ActivateInput() override;
    Routine AnimateCorrect(Interaction interaction, Unit unit) override;
    Routine AnimateIncorrect(Interaction interaction, Unit unit) override;
    Routine AnimateFinish() override { co_await NextFrame(); } // it is the machine's turn
    Recording Invitation() const override { return narratorActor->setAction; }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {letterActor, narratorActor}; }

    // Once, when the tiles have their letters. These come in the order in which the child is asked for them.
    virtual Routine InitialiseScene(Interactions, Units) { co_return; }
    // Before every question, the first one included.
    virtual void Prepare() {}
    // Whether the set clip is heard before a question.
    virtual bool HasSetClip(bool /*isFirstQuestion*/) const { return true; }
    // At the tap.
    virtual void React(const Interaction& interaction, bool isCorrect);

    std::size_t correctAnswers = 0;

private:
    bool initialisedScene = false;
};

// The machine does something with the right letter.
class LetterMachineActor : public MachineActor {
public:
    Ref<LetterActor> letterActor;
    Ref<NarratorActor> narratorActor;

    Routine AnimateFinish() override { return narratorActor->PlayOnFinish(false, 3); }
};

} // namespace Quillo::Games
