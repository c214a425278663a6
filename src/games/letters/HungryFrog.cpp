#include "animation/acting/Tags.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "games/letters/LetterGame.h"

// A frog eats the letters that the child finds.
namespace Quillo::Games {

class FrogActor : public GameActor {
public:
    enum class MouthStates { Open, Closed, Sad };

    Ref<SceneObject> closedMouth;
    Ref<SceneObject> openMouth;
    Ref<SceneObject> sadMouth;
    Ref<Engine::Animator> body; // with "Swallow"
    Recording gulp;

    void ToggleMouth(MouthStates state) {
        Show(closedMouth, state == MouthStates::Closed);
        Show(openMouth, state == MouthStates::Open);
        Show(sadMouth, state == MouthStates::Sad);
    }
};

class HungryFrogControlPanelActor : public LetterPanelActor {
public:
    bool checkGame = false; // the letters come all at once, and don't tell their sounds
    Ref<FrogActor> frogActor;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await LetterPanelActor::AnimateCorrect(interaction, unit);
        co_await letterActor->PlayCurrentLetter(unit, true);
    }

protected:
    Routine InitialiseScene(Interactions available, Units units) override {
        std::vector<Engine::RoutineHandle> flights;
        // By chance, or their order would be that of the questions.
        for (const Interaction& letter : Utilities::Randomise(available)) {
            const Ref<SceneObject> tile = letterActor->TileOf(letter);
            if (!tile) continue;
            flights.push_back(
                StartRoutine(letterActor->MovePhonicToEndPosition(tile, tile->Get<MovementPositions>()->endPosition)));
            if (checkGame) continue;
            co_await Until([&] { return !flights.back().IsRunning(); });
            co_await letterActor->PlayCurrentLetter(WordOf(letter, available, units), true);
        }
        co_await Until([&] { return std::ranges::none_of(flights, &Engine::RoutineHandle::IsRunning); });
        if (!checkGame) co_await Rest(breath);
    }

    void Prepare() override { frogActor->ToggleMouth(FrogActor::MouthStates::Closed); }
    // At first the letters introduce themselves.
    bool HasSetClip(bool isFirstQuestion) const override { return !isFirstQuestion; }

    void React(const Interaction& interaction, bool isCorrect) override {
        letterActor->ActivateCurrentPhonemeOnly(interaction);
        frogActor->ToggleMouth(isCorrect ? FrogActor::MouthStates::Open : FrogActor::MouthStates::Sad);
        LetterPanelActor::React(interaction, isCorrect);
    }

    std::vector<Ref<GameActor>> Actors() const override { return {letterActor, narratorActor, frogActor}; }
};

class HungryFrogMachineActor : public LetterMachineActor {
public:
    Ref<FrogActor> frogActor;

    Routine AnimateCorrect(Interaction interaction, Unit) override {
        co_await letterActor->MovePhonicToEndPosition(letterActor->TileOf(interaction), frogActor->openMouth);
        letterActor->Remove(interaction);
        letterActor->letterPlayer->PlayOnTop(frogActor->gulp);
        frogActor->ToggleMouth(FrogActor::MouthStates::Closed);
        co_await ShowState(frogActor->body, "Swallow");
    }
};

COMPONENT(FrogActor, GameActor, FIELDS(closedMouth, openMouth, sadMouth, body, gulp))
COMPONENT(HungryFrogControlPanelActor, LetterPanelActor, FIELDS(checkGame, frogActor))
COMPONENT(HungryFrogMachineActor, LetterMachineActor, FIELDS(frogActor))

} // namespace Quillo::Games
