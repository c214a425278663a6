#include "animation/acting/Clips.h"
#include "animation/acting/Tags.h"
#include "engine/scene/ClassTable.h"
#include "games/letters/LetterGame.h"

// Bees carry letters. The one with the right letter visits the flower, fills its hive with honey, and flies away.
namespace Quillo::Games {

class FlowerActor : public GameActor {
public:
    Ref<Engine::Image> letter;
    Ref<SceneObject> centerPosition; // where a bee lands
};

// On the tile that the bee carries.
class BeeActor : public GameActor {
public:
    Ref<Engine::Image> hive; // the empty part of it

    Routine FillUpHive() {
        constexpr int steps = 30;
        for (int step = 1; step <= steps; co_await NextFrame()) {
            if (!paused) hive->fill = 1 - static_cast<float>(step++) / steps;
        }
    }
};

// Here the flower shows the letter.
class FlowerControlPanelActor : public LetterPanelActor {
protected:
    void React(const Interaction& interaction, bool isCorrect) override {
        if (isCorrect) letterActor->ActivateCurrentPhonemeOnly(interaction);
        LetterPanelActor::React(interaction, isCorrect);
    }
};

class FlowerMachineActor : public LetterMachineActor {
public:
    Ref<FlowerActor> flowerActor;
    Ref<SceneObject> beeOffScreenPosition;
    Ref<AudioSource> beePlayer;
    Recording beeSound;

    Routine Set(Interactions, Units units) override {
        ActivateFlowerLetter(units.front(), true);
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MoveBeeToFlower(interaction, unit);
        co_await letterActor->PlayCurrentLetter(unit, true);
        co_await FinishBeeAnimation();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {currentBeeActor}; }
    std::vector<Ref<AudioSource>> Players() const override { return {beePlayer}; }

    // While it fades, it stays the letter that it was.
    void ActivateFlowerLetter(const Unit& unit, bool activate) const {
        if (activate) letterActor->ShowOn(flowerActor->letter, unit);
        Show(flowerActor->letter->object, activate);
    }

    Routine MoveBeeToFlower(Interaction interaction, Unit unit) {
        co_await letterActor->PlayCurrentLetter(unit, true);
        co_await Seconds(0.25f);
        currentUnit = unit;
        currentBeeActor = GetOn<BeeActor>(letterActor->TileOf(interaction));
        co_await Fly(currentBeeActor, flowerActor->centerPosition);
    }

    // From the flower to its hive, and away. Without a bee on the flower there is nothing to do.
    Routine FinishBeeAnimation() {
        if (!currentBeeActor) co_return;
        SetUpright(currentBeeActor);
        co_await Fly(currentBeeActor, GetOn<MovementPositions>(currentBeeActor->object)->endPosition);
        const Engine::RoutineHandle letter = StartRoutine(letterActor->PlayCurrentLetter(currentUnit, true));
        co_await currentBeeActor->FillUpHive();
        co_await letter;
        co_await Rest(breath);
        StartRoutine(MoveBeeOffScreen(std::exchange(currentBeeActor, nullptr)));
    }

private:
    // Together with its letter.
    void SetUpright(const Ref<BeeActor>& bee) const {
        bee->object->transform.SetRotation(glm::vec3(0));
        for (const auto& letter : letterActor->letters) {
            if (letter && letter->object->GetAbove<BeeActor>() == bee)
                letter->object->transform.SetRotation(glm::vec3(0));
        }
    }

    // It hums until it has landed, so that the letter is heard well.
    Routine Fly(Ref<BeeActor> bee, Ref<SceneObject> target) {
        StartClip(*beePlayer, beeSound);
        co_await letterActor->MovePhonicToEndPosition(bee->object, target);
        beePlayer->Stop();
    }

    // The game doesn't wait for it, and it doesn't hum any more.
    Routine MoveBeeOffScreen(Ref<BeeActor> bee) {
        co_await letterActor->MovePhonicToEndPosition(bee->object, beeOffScreenPosition);
        Destroy(bee->object);
    }

    Ref<BeeActor> currentBeeActor;
    Unit currentUnit;
};

// Here it shows the letter when the child has found it, and after a mistake. The bee rests there until the next
// question.
class FlowerCheckControlPanelActor : public LetterPanelActor {
protected:
    void React(const Interaction& interaction, bool isCorrect) override {
        letterActor->ActivateCurrentPhonemeOnly(interaction);
        LetterPanelActor::React(interaction, isCorrect);
    }
};

class FlowerCheckMachineActor : public FlowerMachineActor {
public:
    Routine Reset() override { return FinishBeeAnimation(); }

    Routine Set(Interactions, Units units) override {
        ActivateFlowerLetter(units.front(), incorrectAnswer);
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        incorrectAnswer = false;
        ActivateFlowerLetter(unit, true);
        return MoveBeeToFlower(interaction, unit);
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        incorrectAnswer = true;
        co_await NextFrame();
    }

    Routine AnimateFinish() override {
        co_await FinishBeeAnimation();
        co_await FlowerMachineActor::AnimateFinish();
    }

private:
    bool incorrectAnswer = false;
};

COMPONENT(FlowerActor, GameActor, FIELDS(letter, centerPosition))
COMPONENT(BeeActor, GameActor, FIELDS(hive))
COMPONENT(FlowerControlPanelActor, LetterPanelActor)
COMPONENT(FlowerMachineActor, LetterMachineActor, FIELDS(flowerActor, beeOffScreenPosition, beePlayer, beeSound))
COMPONENT(FlowerCheckControlPanelActor, LetterPanelActor)
COMPONENT(FlowerCheckMachineActor, FlowerMachineActor)

} // namespace Quillo::Games
