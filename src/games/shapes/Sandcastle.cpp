#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// A sandcastle lacks a shape. The guardian takes the one that the child chooses, carries it there, and puts it in.
namespace Quillo::Games {

class ShapesQControlPanelActor : public NounPanelActor {
public:
    // The comment comes when the shape is in its place.
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        return ShowWithSetClip(interaction, unit, true);
    }
    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        return ShowWithSetClip(interaction, unit, false);
    }
};

class ShapesQMachineActor : public MachineActor {
public:
    Ref<NarratorActor> narratorActor;
    Ref<PWNounActor> nounActor;
    Ref<PWNounActor> sandcastleActor; // the hole, in the shape that is asked for
    Ref<GuardianActor> guardianActor;
    float speed = 6;

    Routine Set(Interactions, Units units) override {
        co_await NextFrame();
        sandcastleActor->SetNounsToObjects(units);
    }

    Routine Reset() override {
        co_await NextFrame();
        if (hasCarried) guardianActor->ResetGuardianStartPosition();
    }

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await AnimateShape();
        guardianActor->SetHappyActor();
        co_await narratorActor->PlayOnCorrect(true);
    }

    Routine AnimateIncorrect(Interaction, Unit) override {
        co_await AnimateShape();
        guardianActor->SetSadActor();
        co_await narratorActor->PlayOnIncorrect(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {narratorActor, nounActor, sandcastleActor, guardianActor};
    }

private:
    Routine AnimateShape() {
        const Ref<SceneObject> shape = nounActor->currentNoun;
        const Ref<SceneObject> pictures = shape->Parent();
        co_await nounActor->MoveNounToPosition(); // into the guardian's hands
        guardianActor->SetGuardianStartPosition();
        hasCarried = true;
        shape->SetParent(guardianActor->guardian);
        co_await guardianActor->MoveGuardianToPosition(speed);
        shape->SetParent(pictures);
        co_await MoveTowards(shape, sandcastleActor->nouns.at(0), speed, {.exactly = true});
    }

    bool hasCarried = false;
};

COMPONENT(ShapesQControlPanelActor, NounPanelActor)
COMPONENT(ShapesQMachineActor, MachineActor, FIELDS(narratorActor, nounActor, sandcastleActor, guardianActor, speed))

} // namespace Quillo::Games
