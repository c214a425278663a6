#include "animation/GuardianActor.h"
#include "animation/PWNounActor.h"
#include "animation/QuilloActor.h"
#include "animation/Roles.h"
#include "engine/scene/ClassTable.h"

// A baby in its high chair, and a shelf full of food.
namespace Quillo::Games {

// Something that flies to whoever gets it, and back.
class FoodActor : public TransferRole {
public:
    float speed = 9;

    void SetTarget(Ref<SceneObject> newTarget) override { target = newTarget; }
    Routine Animate() override {
        start = object->transform.LocalPosition();
        co_await MoveTowards(object, target, speed, {.exactly = true});
    }
    Routine Hide() override {
        object->SetActive(false);
        co_return;
    }
    Routine Reset() override {
        object->transform.SetLocalPosition(start);
        co_return;
    }

private:
    Ref<SceneObject> target;
    glm::vec3 start{0};
};

class ShelfActor : public HungryFridgeRole {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor; // its pictures are the food, in the order of the mascots

    void Set(const Interactions& interactions, const Units& units) override {
        nounActor->SetNounsToObjects(quilloActor->InOrderOfPlaces(interactions, units));
        quilloActor->ToggleCanvasMaskFade(true);
    }
    Ref<TransferRole> GetTransferActor(const Interaction& interaction) override {
        quilloActor->ToggleCanvasMaskFade(false);
        return GetOn<TransferRole>(nounActor->nouns.at(quilloActor->PlaceOf(interaction)));
    }
    Routine Hide(Interaction interaction) override {
        quilloActor->SetCurrentQuillo(interaction);
        quilloActor->TurnOnQuillo(false);
        co_return;
    }
    Routine Reset(Interaction) override { co_return; }
    Routine AnimateFinished() override { co_return; }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor}; }
};

class HighChairActor : public HungryChairRole {
public:
    Ref<GuardianActor> babyActor;
    Ref<SceneObject> mouth;

    Ref<SceneObject> GetTarget(const Interaction&, const Unit&) override { return mouth; }
    void Set(const Interactions&, const Units&) override { babyActor->SetNeutralActor(); }
    Routine AnimateCorrect(Ref<TransferRole> food, Interaction, Unit) override {
        babyActor->SetHappyActor();
        co_await food->Hide();
        co_await babyActor->PlayAssociatedClip(true);
    }
    Routine AnimateIncorrect(Ref<TransferRole>, Interaction, Unit) override {
        babyActor->SetSadActor();
        co_await Seconds(0.6);
    }
    Routine AnimateFinished() override {
        babyActor->SetHappyActor();
        co_await babyActor->PlayAssociatedClip(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {babyActor}; }
};

COMPONENT(FoodActor, TransferRole, FIELDS(speed))
COMPONENT(ShelfActor, HungryFridgeRole, FIELDS(quilloActor, nounActor))
COMPONENT(HighChairActor, HungryChairRole, FIELDS(babyActor, mouth))

} // namespace Quillo::Games
