#include "animation/movement/ArcActor.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ClassTable.h"
#include "games/letters/LetterGame.h"

// A monkey swings to the pineapple with the right letter, and brings it to the basket.
namespace Quillo::Games {

class SwingingMonkeyActor : public GameActor {
public:
    Ref<SceneObject> startPosition; // the corner where it waits
    Ref<ArcActor> arcActor;
    Recording swish;
    Ref<AudioSource> monkeyPlayer;

    Routine SwingTo(Ref<SceneObject> target) {
        if (swish && target != startPosition) monkeyPlayer->PlayOnTop(swish);
        arcActor->StartArcMovement(object, target, -130, 1.8f);
        co_await arcActor->WaitTillArcFinishes();
    }

    void Take(const Ref<SceneObject>& pineapple) { pineapple->SetParent(object); }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {monkeyPlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {arcActor}; }
};

// The basket.
class PineappleDirector : public GameActor {
public:
    SceneObjects places;

    // The pineapple glides to the next free place, and stays.
    Routine Take(Ref<SceneObject> pineapple) {
        const Ref<SceneObject> place = places.at(std::min(count++, places.size() - 1)); // a full basket takes more
        pineapple->SetParent(place);
        return MoveTowards(pineapple, place, 10, {.exactly = true});
    }

private:
    std::size_t count = 0;
};

// On the pineapples that still hang.
void ShowLetters(const LetterActor& actor, bool areShown) {
    for (const auto& letter : actor.letters) {
        if (letter->object->GetAbove<Engine::Collider>()->IsEnabled()) letter->object->SetActive(areShown);
    }
}

class PineappleGrabControlPanelActor : public LetterPanelActor {
    void Prepare() override { ShowLetters(*letterActor, true); }
};

class PineappleGrabMachineActor : public LetterMachineActor {
public:
    Ref<SwingingMonkeyActor> swingingMonkeyActor;
    Ref<PineappleDirector> pineappleDirector;
    Ref<SceneObject> aboveBasket;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        const Ref<SceneObject> pineapple = letterActor->TileOf(interaction);
        ShowLetters(*letterActor, false);
        co_await swingingMonkeyActor->SwingTo(pineapple);
        swingingMonkeyActor->Take(pineapple);
        co_await letterActor->PlayCurrentLetter(unit, true);
        co_await swingingMonkeyActor->SwingTo(aboveBasket);
        co_await pineappleDirector->Take(pineapple);
        StartRoutine(swingingMonkeyActor->SwingTo(swingingMonkeyActor->startPosition));
    }
    Routine Set(Interactions acceptable, Units units) override {
        resetSeconds = 0.5f; // before each later question
        return LetterMachineActor::Set(acceptable, units);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {swingingMonkeyActor, pineappleDirector}; }
};

COMPONENT(SwingingMonkeyActor, GameActor, FIELDS(startPosition, arcActor, swish, monkeyPlayer))
COMPONENT(PineappleDirector, GameActor, FIELDS(places))
COMPONENT(PineappleGrabControlPanelActor, LetterPanelActor)
COMPONENT(PineappleGrabMachineActor, LetterMachineActor, FIELDS(swingingMonkeyActor, pineappleDirector, aboveBasket))

} // namespace Quillo::Games
