#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// The child gives the baby a card with a number, which is then seen large. The guardian comes to look at it.
namespace Quillo::Games {

class NumbersQControlPanelActor : public NounPanelActor {
public:
    Ref<PWNounActor> reactionNounActor; // the number, large
    Ref<GuardianActor> grandadActor;    // comes in together with the baby; may be left out

    Routine Set(Interactions available, Units units) override {
        if (isFirstQuestion) {
            guardianActor->SetNeutralActor();
            const Engine::RoutineHandle baby = StartRoutine(guardianActor->MoveGuardianToPosition(6));
            if (grandadActor) co_await grandadActor->MoveGuardianToPosition(6);
            co_await baby;
        }
        co_await NounPanelActor::Set(available, units);
        nounActor->TurnOnCanvas(true);
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::AnimateCorrect(interaction, unit);
        ShowReaction(unit);
    }
    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::AnimateIncorrect(interaction, unit);
        ShowReaction(unit);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {quilloActor, nounActor, reactionNounActor, narratorActor, guardianActor, grandadActor};
    }

private:
    // All numbers stay in the game.
    void TidyUp() override {
        StartSetClip();
        if (!isFirstQuestion) nounActor->ResetNounPosition();
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::ShowAnswer(interaction, unit);
        StartSetClip();
        co_await nounActor->MoveNounToPosition();
        guardianActor->React(correct);
    }

    void ShowReaction(const Unit& unit) {
        reactionNounActor->SetNounsToObjects({unit});
        nounActor->TurnOnCanvas(false);
        reactionNounActor->TurnOnCanvas(true);
    }
};

class NumbersQMachineActor : public MachineActor {
public:
    Ref<PWNounActor> reactionNounActor; // that of the panel
    Ref<GuardianActor> guardianActor;   // who comes to look at it
    Recording uhuh;                     // what is said about a wrong number

    Routine Reset() override {
        co_await NextFrame();
        if (isFirstQuestion) co_return;
        guardianActor->SetGuardianStartPosition();
        const Engine::RoutineHandle comment =
            StartRoutine(guardianActor->PlayClip(correct ? guardianActor->associatedClip : uhuh, true));
        co_await guardianActor->MoveGuardianToPosition(6);
        co_await comment;
        co_await Rest(breath);
    }

    Routine Set(Interactions, Units) override {
        co_await NextFrame();
        reactionNounActor->TurnOnCanvas(false);
        if (!isFirstQuestion) guardianActor->ResetGuardianStartPosition();
        isFirstQuestion = false;
        guardianActor->SetNeutralActor();
    }

    Routine AnimateCorrect(Interaction, Unit) override { return React(true); }
    Routine AnimateIncorrect(Interaction, Unit) override { return React(false); }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {reactionNounActor, guardianActor}; }

private:
    Routine React(bool isRight) {
        co_await NextFrame();
        correct = isRight;
        guardianActor->React(correct);
    }

    bool isFirstQuestion = true;
    bool correct = false; // the last answer
};

COMPONENT(NumbersQControlPanelActor, NounPanelActor, FIELDS(reactionNounActor, grandadActor))
COMPONENT(NumbersQMachineActor, MachineActor, FIELDS(reactionNounActor, guardianActor, uhuh))

} // namespace Quillo::Games
