#include "animation/movement/ArcActor.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "games/letters/LetterGame.h"

// A parrot catches the fruit with the right letter, tosses it, catches it on the other side, and drops it into a
// bucket.
namespace Quillo::Games {

class ParrotActor : public GameActor {
public:
    Ref<SceneObject> standing;
    Ref<SceneObject> catching;
    Ref<SceneObject> leftPosition;
    Ref<SceneObject> rightPosition;

    void Stand() { ToggleCatching(false); }
    void Catch() { ToggleCatching(true); }
    Routine FlyTo(Ref<SceneObject> place) { return MoveTowards(object, place, 13, {.exactly = true}); }

private:
    void ToggleCatching(bool isCatching) {
        Show(standing, !isCatching);
        Show(catching, isCatching);
    }
};

class ParrotCatchControlPanelActor : public LetterPanelActor {
public:
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await LetterPanelActor::AnimateCorrect(interaction, unit);
        co_await letterActor->PlayCurrentLetter(unit, true);
    }
};

class ParrotCatchMachineActor : public LetterMachineActor {
public:
    Ref<ParrotActor> parrotActor;
    Ref<ArcActor> arcActor;            // for the fruit
    Ref<Engine::Image> bucketLetter;   // the one that is asked for
    SceneObjects fruitEndingPositions; // in the bucket
    Ref<SceneObject> fruitDropLeftPosition;
    Ref<SceneObject> fruitDropRightPosition;
    Recording toss;

    Routine Set(Interactions, Units units) override {
        letterActor->ShowOn(bucketLetter, units.front());
        StartRoutine(parrotActor->FlyTo(parrotActor->leftPosition));
        co_await NextFrame();
    }

    Routine AnimateCorrect(Interaction interaction, Unit) override {
        const Ref<SceneObject> fruit = letterActor->TileOf(interaction);
        parrotActor->Catch();
        co_await letterActor->MovePhonicToEndPosition(fruit, fruitDropLeftPosition);

        letterActor->letterPlayer->PlayOnTop(toss);
        arcActor->StartArcMovement(fruit, fruitDropRightPosition, 260, 2);
        co_await parrotActor->FlyTo(parrotActor->rightPosition);
        co_await arcActor->WaitTillArcFinishes();

        const Ref<SceneObject> place = Utilities::ItemAt(fruitEndingPositions, caught++);
        fruit->SetParent(place);
        co_await letterActor->MovePhonicToEndPosition(fruit, place);
        parrotActor->Stand();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {parrotActor, arcActor}; }

private:
    std::size_t caught = 0;
};

COMPONENT(ParrotActor, GameActor, FIELDS(standing, catching, leftPosition, rightPosition))
COMPONENT(ParrotCatchControlPanelActor, LetterPanelActor)
COMPONENT(ParrotCatchMachineActor, LetterMachineActor,
          FIELDS(parrotActor, arcActor, bucketLetter, fruitEndingPositions, fruitDropLeftPosition,
                 fruitDropRightPosition, toss))

} // namespace Quillo::Games
