#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// Something to eat hides under each cover. A hand lifts the one that the child chooses.
namespace Quillo::Games {

// What lies on top of a food's picture.
class FoodCover : public Component {
public:
    Ref<SceneObject> cover;
};

class Food2LControlPanelActor : public ControlPanelActor {
public:
    // The hand is on its way while the clip is heard.
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        correct = true;
        co_await ShowAnswer(interaction, unit);
        co_await narratorActor->PlayOnCorrect(false);
    }

private:
    void TidyUp() override {
        StartSetClip();
        if (correct) quilloActor->RemoveCurrentQuillo();
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->TurnOnQuilloOnly(interaction);
        nounActor->SaveNoun(unit);
        co_return;
    }
};

class Food2LMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> armHolder;      // the hand, which holds what is its child
    Ref<SceneObject> armEndPosition; // out of sight
    Ref<SceneObject> reactionFood;   // shows what was found

    Routine AnimateCorrect(Interaction, Unit) override {
        const auto dish = GetOn<FoodCover>(nounActor->currentNoun);
        if (!dish || !dish->cover) co_return;
        co_await nounActor->MoveNounToPosition(armHolder);
        dish->cover->SetParent(armHolder);
        co_await MoveTowards(armHolder, armEndPosition, nounActor->movementSpeed);
        Destroy(dish->cover);

        nounActor->ShowStickerOn(reactionFood);
        co_await nounActor->PlayNounClip(true);
        co_await nounActor->PlayNounAssociatedClip(true);
        Hide(reactionFood);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor}; }
};

COMPONENT(FoodCover, Component, FIELDS(cover))
COMPONENT(Food2LControlPanelActor, ControlPanelActor)
COMPONENT(Food2LMachineActor, MachineActor, FIELDS(nounActor, armHolder, armEndPosition, reactionFood))

} // namespace Quillo::Games
