#include "animation/characters/BobActor.h"
#include "animation/movement/ArcActor.h"
#include "engine/scene/ClassTable.h"
#include "games/letters/LetterGame.h"

// Bob crosses a stream. Each letter that the child finds lands on the next stone, and he leaps onto it.
namespace Quillo::Games {

// Each stone has a glow, for the question that it belongs to, and its letter in dots, to help after a mistake.
class GlowingRocksActor : public GameActor {
public:
    Ref<PhonicAssetManager> phonicAssetManager;
    SceneObjects rockHolders;
    std::vector<Ref<Engine::Image>> letterHolders;

    void SetDottedLetterInLetterHolder(const Units& units) {
        for (std::size_t i = 0; i < units.size(); ++i) {
            letterHolders.at(i)->sprite = phonicAssetManager->GetPackage(units[i])->dottedPhonicImage;
        }
    }
};

class SteppingStonesBobActor : public BobActor {
public:
    Ref<ArcActor> arcActor;
    SceneObjects endJumpingPositions; // one more than there are stones

    Routine Leap() {
        co_await Act("idle_leap_side_bob");
        ++currentPosition;
    }

    bool HasCrossed() const { return currentPosition >= endJumpingPositions.size(); }

protected:
    Reactions AtMarkers() override {
        return {{"idle_leap_side_bob", "StartToJump",
                 [this] { arcActor->StartArcMovement(object, endJumpingPositions.at(currentPosition), 1.4f, 1.5f); }},
                {"idle_leap_side_bob", "LandsOnTheGround", [this] { StartRoutine(HoldUntilLanded()); }}};
    }
    std::vector<Ref<GameActor>> Actors() const override { return {arcActor}; }

private:
    Routine HoldUntilLanded() {
        if (!arcActor) co_return; // or he would stay in the air
        bob->Pause();
        co_await arcActor->WaitTillArcFinishes();
        bob->Resume();
    }

    std::size_t currentPosition = 0;
};

class SteppingStonesControlPanelActor : public LetterPanelActor {
public:
    bool checkGame = false; // a right letter isn't said again
    Ref<SteppingStonesBobActor> bobActor;
    Ref<GlowingRocksActor> glowingRockActor;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await LetterPanelActor::AnimateCorrect(interaction, unit);
        if (!checkGame) co_await letterActor->PlayCurrentLetter(unit, true);
    }

    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        StartRoutine(bobActor->BeSad());
        co_await LetterPanelActor::AnimateIncorrect(interaction, unit);
        Show(glowingRockActor->letterHolders.at(correctAnswers)->object);
    }

protected:
    Routine InitialiseScene(Interactions, Units units) override {
        glowingRockActor->SetDottedLetterInLetterHolder(units);
        co_return;
    }
    void Prepare() override { Show(glowingRockActor->rockHolders.at(correctAnswers)); }
    bool HasSetClip(bool isFirstQuestion) const override { return isFirstQuestion; }
    std::vector<Ref<GameActor>> Actors() const override { return {bobActor, letterActor, narratorActor}; }
};

class SteppingStonesMachineActor : public LetterMachineActor {
public:
    Ref<SteppingStonesBobActor> bobActor;
    Ref<GlowingRocksActor> glowingRockActor;

    Routine AnimateCorrect(Interaction interaction, Unit) override {
        co_await letterActor->MovePhonicToEndPosition(letterActor->TileOf(interaction),
                                                      glowingRockActor->rockHolders.at(currentQuestionPosition++));
        co_await bobActor->Leap();
    }

    Routine AnimateFinish() override {
        while (!bobActor->HasCrossed()) co_await bobActor->Leap(); // over the stones that no letter was for, too
        StartRoutine(bobActor->BeHappy());
        co_await LetterMachineActor::AnimateFinish();
    }

private:
    std::size_t currentQuestionPosition = 0;
};

COMPONENT(GlowingRocksActor, GameActor, FIELDS(phonicAssetManager, rockHolders, letterHolders))
COMPONENT(SteppingStonesBobActor, BobActor, FIELDS(arcActor, endJumpingPositions))
COMPONENT(SteppingStonesControlPanelActor, LetterPanelActor, FIELDS(checkGame, bobActor, glowingRockActor))
COMPONENT(SteppingStonesMachineActor, LetterMachineActor, FIELDS(bobActor, glowingRockActor))

} // namespace Quillo::Games
