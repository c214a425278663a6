#include "animation/acting/MovingActor.h"
#include "animation/characters/GuardianActor.h"
#include "animation/characters/QuilloActor.h"
#include "animation/words/PWNounActor.h"
#include "engine/scene/ClassTable.h"
#include "units/touch/AnswerGenerator.h"

// A baby in its high chair, and a fridge full of food.
namespace Quillo::Games {

// Flies to whoever gets it, and back.
class TransferFoodActor : public MovingActor {
public:
    Routine Animate() override {
        Init();
        return MovingActor::Animate();
    }
};

class FoodFridgeActor : public HungryFridgeRole {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor; // its pictures are the food
    SceneObjects shelves;       // one for each mascot, as the pictures

    void Set(const Interactions& interactions, const Units& units) override {
        if (interactions.size() != units.size()) {
            throw std::logic_error(
                fmt::format("Interactions and Units should have same count: intearctions({}), units({})",
                            interactions.size(), units.size()));
        }
        quilloActor->KeepOnly(interactions);
        Units food(nounActor->nouns.size());
        for (std::size_t i = 0; i < interactions.size(); ++i) food.at(PlaceOf(interactions[i])) = units[i];
        nounActor->SetNounsToObjects(food);
        for (std::size_t place = 0; place < food.size(); ++place) {
            const bool isThere = food[place] && shelves.at(place); // what has been eaten has no shelf any more
            Show(shelves[place], isThere);
            Show(nounActor->nouns[place], isThere);
        }
        quilloActor->ToggleCanvasMaskFade(true);
    }
    Ref<TransferRole> GetTransferActor(const Interaction& interaction) override {
        quilloActor->ToggleCanvasMaskFade(false);
        return GetOn<TransferRole>(nounActor->nouns.at(PlaceOf(interaction)));
    }
    Routine Hide(Interaction interaction) override {
        Games::Hide(std::exchange(shelves.at(PlaceOf(interaction)), nullptr));
        if (const auto mascot = quilloActor->quilloAssets->GetQuillo(interaction)) Games::Hide(mascot->Parent());
        co_return;
    }
    Routine Reset(Interaction) override { co_return; }
    Routine AnimateFinished() override { co_return; }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor}; }

private:
    // That of its mascot, or of the food that gives the answer itself.
    std::size_t PlaceOf(const Interaction& answer) const {
        const auto food = std::ranges::find_if(nounActor->nouns, [&](const Ref<SceneObject>& each) {
            const auto tapped = GetOn<AnswerGenerator>(each);
            return tapped && tapped->Answer() == answer;
        });
        return food == nounActor->nouns.end() ? quilloActor->PlaceOf(answer)
                                              : static_cast<std::size_t>(food - nounActor->nouns.begin());
    }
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

COMPONENT(TransferFoodActor, MovingActor)
COMPONENT(FoodFridgeActor, HungryFridgeRole, FIELDS(quilloActor, nounActor, shelves))
COMPONENT(HighChairActor, HungryChairRole, FIELDS(babyActor, mouth))

} // namespace Quillo::Games
