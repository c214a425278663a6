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
        for (std::size_t i = 0; i < interactions.size(); ++i) {
            if (std::ranges::count(eaten, interactions[i]) == 0) food.at(PlaceOf(interactions[i])) = units[i];
        }
        nounActor->SetNounsToObjects(food);
        for (std::size_t place = 0; place < food.size(); ++place) {
            Show(shelves.at(place), food[place] != Unit());
            Show(nounActor->nouns[place], food[place] != Unit());
        }
        quilloActor->ToggleCanvasMaskFade(true);
    }
    Ref<TransferRole> GetTransferActor(const Interaction& interaction) override {
        quilloActor->ToggleCanvasMaskFade(false);
        return GetOn<TransferRole>(nounActor->nouns.at(PlaceOf(interaction)));
    }
    Routine Hide(Interaction interaction) override {
        eaten.push_back(interaction);
        Games::Hide(shelves.at(PlaceOf(interaction)));
        if (const auto mascot = quilloActor->quilloAssets->GetQuillo(interaction)) Games::Hide(mascot->Parent());
        co_return;
    }
    Routine Reset(Interaction) override { co_return; }
    Routine AnimateFinished() override { co_return; }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor}; }

private:
    // That of its mascot, or of the food or shelf that gives the answer itself.
    std::size_t PlaceOf(const Interaction& answer) const {
        const auto givesIt = [&](const Ref<SceneObject>& tapped) {
            const auto generator = GetOn<AnswerGenerator>(tapped);
            return generator && generator->Answer() == answer;
        };
        for (std::size_t place = 0; place < std::min(shelves.size(), nounActor->nouns.size()); ++place) {
            if (givesIt(shelves[place]) || givesIt(nounActor->nouns[place])) return place;
        }
        return quilloActor->PlaceOf(answer);
    }

    Interactions eaten;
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
