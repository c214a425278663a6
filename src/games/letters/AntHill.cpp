#include "animation/acting/Tags.h"
#include "animation/movement/ArcActor.h"
#include "engine/scene/ClassTable.h"
#include "games/letters/LetterGame.h"

// An ant jumps onto the hill that the child chooses, be it right or wrong.
namespace Quillo::Games {

class AntActor : public GameActor {
public:
    Ref<Engine::Animator> look; // with "Happy" and "Sad"
    Ref<SceneObject> antStartingPosition;
    Ref<ArcActor> arcActor;
    Ref<AudioSource> antPlayer;
    Recording hop;

    // It looks where it jumps.
    Routine AntJumpInArc(Ref<SceneObject> target, float height, float seconds) {
        const bool isOnTheRight = target->transform.Position().x > object->transform.Position().x;
        object->transform.SetLocalScale({isOnTheRight ? -1 : 1, 1, 1});
        arcActor->StartArcMovement(object, target, height, seconds);
        co_await arcActor->WaitTillArcFinishes();
    }
    Routine HopTo(Ref<SceneObject> target, float height, float seconds) {
        antPlayer->PlayOnTop(hop);
        return AntJumpInArc(target, height, seconds);
    }
    // In silence, since the next question is asked meanwhile.
    Routine GoHome() { return AntJumpInArc(antStartingPosition, 150, 2); }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {antPlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {arcActor}; }
};

class AntHillControlPanelActor : public LetterPanelActor {
public:
    bool checkGame = false; // all letters are there; otherwise one after the other
    Ref<AntActor> antActor;

    // The narrator waits for the ant.
    Routine AnimateCorrect(Interaction interaction, Unit) override {
        letterActor->Retire(interaction);
        React(interaction, true);
        ++correctAnswers;
        co_await NextFrame();
    }
    Routine AnimateIncorrect(Interaction interaction, Unit) override {
        React(interaction, false);
        co_await NextFrame();
    }

protected:
    Routine InitialiseScene(Interactions available, Units) override {
        inOrder = available;
        co_return;
    }

    void Prepare() override {
        if (!checkGame) letterActor->ActivateCurrentPhonemeOnly(inOrder.at(correctAnswers));
        StartRoutine(antActor->GoHome());
    }

    bool HasSetClip(bool isFirstQuestion) const override { return isFirstQuestion; } // then it follows each answer

    void React(const Interaction& interaction, bool) override {
        Hide(maskFade);
        letterActor->ActivateCurrentPhonemeOnly(interaction);
    }

private:
    Interactions inOrder;
};

class AntHillMachineActor : public LetterMachineActor {
public:
    bool checkGame = false; // the letter isn't said again
    Ref<AntActor> antActor;

    // The hill of a right answer has lost its letter.
    Routine Reset() override {
        if (currentInteraction) letterActor->Remove(currentInteraction);
        currentInteraction = {};
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await AnimateAnt(interaction, unit);
        StartRoutine(ShowState(antActor->look, "Happy"));
        co_await narratorActor->PlayOnCorrect(true);
        currentInteraction = interaction;
    }

    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        co_await AnimateAnt(interaction, unit);
        StartRoutine(ShowState(antActor->look, "Sad"));
        co_await narratorActor->PlayOnIncorrect(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {antActor}; }

private:
    Routine AnimateAnt(Interaction interaction, Unit unit) {
        co_await narratorActor->PlayOnSet(true);
        if (!checkGame) co_await letterActor->PlayCurrentLetter(unit, true);
        const auto landing = GetOn<MovementPositions>(letterActor->TileOf(interaction));
        co_await antActor->HopTo(landing->startPosition, 220, 2);
        co_await antActor->HopTo(landing->endPosition, 40, 1);
    }

    Interaction currentInteraction;
};

COMPONENT(AntActor, GameActor, FIELDS(look, antStartingPosition, arcActor, antPlayer, hop))
COMPONENT(AntHillControlPanelActor, LetterPanelActor, FIELDS(checkGame, antActor))
COMPONENT(AntHillMachineActor, LetterMachineActor, FIELDS(checkGame, antActor))

} // namespace Quillo::Games
