#include "animation/characters/BobActor.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// Cakes in an oven, each for a word. The one that the child asks for is put on a plate, and Bob is happy about it. When
// all are there, the baby comes and blows out the candle.
namespace Quillo::Games {

class CakeDirector : public GameActor {
public:
    Ref<SceneObject> plateView;
    SceneObjects plateCakes; // the places on the plate, taken in this order
    Ref<SceneObject> candle;
    Ref<BobActor> bobActor;
    Ref<SceneObject> bobEndPosition; // where he goes to make room for the baby
    Ref<GuardianActor> babyActor;
    Ref<Engine::Animator> babyMovement; // "Jump", "Celebrate" and "Blow", which ends with the flame
    Recording blowingClip;

    std::size_t cakesToCome = 0; // one for each answer

    void ActivateCurrentCake(const Ref<PWNounActor>& cakes) {
        const Ref<SceneObject> cake = cakes->currentNoun;
        cakes->StayWith(Utilities::ItemAt(plateCakes, currentCakePosition++));
        cake->transform.SetLocalPosition({});
        Show(candle, HasAll());
        Show(plateView);
    }

    Routine AnimateSpineCharacters() {
        co_await bobActor->BeHappy();
        if (HasAll()) co_await AnimateBaby();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {bobActor}; }

private:
    bool HasAll() const { return currentCakePosition == cakesToCome; }

    Routine AnimateBaby() {
        StartRoutine(MoveBobToEndPosition());
        Show(babyActor->object);
        co_await ShowState(babyMovement, "Jump");
        babyActor->SetHappyActor();
        StartRoutine(babyActor->PlayAssociatedClip(false));
        co_await ShowState(babyMovement, "Celebrate");
        babyActor->SetSadActor(); // with round lips
        StartRoutine(babyActor->PlayClip(blowingClip, false));
        co_await ShowState(babyMovement, "Blow");
        babyActor->SetHappyActor();
    }

    Routine MoveBobToEndPosition() {
        bobActor->ActivateBob("walk_bob", true);
        co_await MoveTowards(bobActor->object, bobEndPosition, 4);
        bobActor->Idle();
    }

    std::size_t currentCakePosition = 0; // the next free one
};

class CakeControlPanelActor : public ControlPanelActor {
public:
    Ref<SceneObject> ovenCanvas;
    Ref<CakeDirector> cakeDirector;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await ControlPanelActor::AnimateCorrect(interaction, unit);
        Hide(ovenCanvas);
        cakeDirector->ActivateCurrentCake(nounActor);
        co_await nounActor->PlayNounClip(true);
        co_await cakeDirector->AnimateSpineCharacters();
        co_await nounActor->PlayNounClip(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {quilloActor, nounActor, narratorActor, cakeDirector};
    }

private:
    void Deal(const Interactions& available, const Units& units) override {
        ControlPanelActor::Deal(available, units);
        cakeDirector->cakesToCome = available.size();
    }

    void TidyUp() override {
        StartSetClip();
        if (correct) quilloActor->RemoveCurrentQuilloHolder();
        Hide(cakeDirector->plateView);
        Show(ovenCanvas);
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(!correct);
        ShowOnlyNoun(interaction, unit);
        co_return;
    }
};

class CakeMachineActor : public MachineActor {};

COMPONENT(CakeDirector, GameActor,
          FIELDS(plateView, plateCakes, candle, bobActor, bobEndPosition, babyActor, babyMovement, blowingClip))
COMPONENT(CakeControlPanelActor, ControlPanelActor, FIELDS(ovenCanvas, cakeDirector))
COMPONENT(CakeMachineActor, MachineActor)

} // namespace Quillo::Games
