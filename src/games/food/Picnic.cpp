#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// The guardian has a picnic. What the child brings is put down in a row; a drink has a place of its own.
namespace Quillo::Games {

class Food2QControlPanelActor : public NounPanelActor {
public:
    Ref<SceneObject> foodEndPosition; // of the next food
    Ref<SceneObject> drinkEndPosition;
    float foodWidth = 160;

    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        return ShowWithSetClip(interaction, unit, false);
    }

private:
    void TidyUp() override {
        NounPanelActor::TidyUp();
        if (!correct) return;
        if (IsForDrinkPlace()) {
            isDrinkServed = true;
        } else {
            MakeRoom();
        }
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::ShowAnswer(interaction, unit);
        if (const auto way = GetOn<NounPositions>(nounActor->currentNoun)) {
            way->endPosition = IsForDrinkPlace() ? drinkEndPosition : foodEndPosition;
        }
    }

    // Another drink is put down with the food.
    bool IsForDrinkPlace() const {
        const Nouns noun = nounActor->currentNounPackage->token;
        return !isDrinkServed && (noun == Nouns::Water || noun == Nouns::Milk);
    }

    void MakeRoom() {
        Engine::Transform& place = foodEndPosition->transform;
        place.SetLocalPosition(place.LocalPosition() - glm::vec3(foodWidth, 0, 0));
    }

    bool isDrinkServed = false;
};

class Food2QMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<GuardianActor> guardianActor;
    Ref<SceneObject> nounPlaceholder; // holds what has been put down
    bool foodOne = false;             // nothing stays there
    Recording uhuh;

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await nounActor->MoveNounToPosition();
        if (!foodOne) nounActor->StayWith(nounPlaceholder);
        guardianActor->SetHappyActor();
        co_await guardianActor->PlayAssociatedClip(true);
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        co_await nounActor->MoveNounToPosition();
        guardianActor->SetSadActor();
        co_await guardianActor->PlayClip(uhuh, true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {guardianActor, nounActor}; }
};

COMPONENT(Food2QControlPanelActor, NounPanelActor, FIELDS(foodEndPosition, drinkEndPosition, foodWidth))
COMPONENT(Food2QMachineActor, MachineActor, FIELDS(nounActor, guardianActor, nounPlaceholder, uhuh, foodOne))

} // namespace Quillo::Games
