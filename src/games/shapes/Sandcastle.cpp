#include <optional>

#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// A sandcastle lacks a shape. The guardian takes the one that the child chooses, carries it there, and puts it in.
namespace Quillo::Games {

// The guardian's arm: held out while it carries something, or at its side.
class ArmActor : public GameActor {
public:
    Ref<SceneObject> armExtended;
    Ref<SceneObject> armSideBySide;

    void ActivateArmExtended() { HoldOut(true); }
    void ActivateArmSideBySide() { HoldOut(false); }

private:
    void HoldOut(bool isHeldOut) const {
        Show(armExtended, isHeldOut);
        Show(armSideBySide, !isHeldOut);
    }
};

class ShapesQControlPanelActor : public NounPanelActor {
public:
    // The comment comes when the shape is in its place.
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        return ShowWithSetClip(interaction, unit, true);
    }
    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        return ShowWithSetClip(interaction, unit, false);
    }

private:
    // Each shape has the colour of its mascot, and so has its sticker.
    void Deal(const Interactions& available, const Units& units) override {
        NounPanelActor::Deal(available, units);
        for (std::size_t i = 0; i < available.size(); ++i) {
            const QuilloColors colour = quilloActor->ConvertQuilloToCubeColor(available[i]);
            nounActor->SaveNounPackage(units[i]);
            nounActor->SetNounToColor(nounActor->GetCurrentNounFromList(), colour);
            if (nounActor->currentNounPackage) nounActor->currentNounPackage->color = Colors::GetColor(colour);
        }
    }
};

class ShapesQMachineActor : public MachineActor {
public:
    Ref<NarratorActor> narratorActor;
    Ref<PWNounActor> nounActor;
    Ref<PWNounActor> sandcastleActor; // the hole, in the shape that is asked for
    Ref<GuardianActor> guardianActor;
    Ref<ArmActor> armActor;
    float speed = 6;

    Routine Set(Interactions, Units units) override {
        sandcastleActor->SetNounsToObjects(units); // before the last hole can be seen again
        co_await NextFrame();
    }

    Routine Reset() override {
        co_await NextFrame();
        while (home && Approach(*guardianActor->guardian, *home, speed, 0)) co_await NextFrame();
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
        if (!shape) co_return; // it is in the castle
        const Ref<SceneObject> pictures = shape->Parent();
        co_await nounActor->MoveNounToPosition(); // into the guardian's hand
        armActor->ActivateArmExtended();
        home = guardianActor->guardian->transform.Position();
        shape->SetParent(guardianActor->guardian);
        if (guardianActor->associatedClip) co_await guardianActor->PlayAssociatedClip(false);
        co_await guardianActor->MoveGuardianToPosition(speed);
        shape->SetParent(pictures);
        co_await MoveTowards(shape, sandcastleActor->nouns.at(0), speed, {.exactly = true});
        armActor->ActivateArmSideBySide();
    }

    std::optional<glm::vec3> home; // where the guardian stands, once it has left
};

COMPONENT(ArmActor, GameActor,
          FIELDS(armExtended, armSideBySide) OPERATIONS(ActivateArmExtended, ActivateArmSideBySide))
COMPONENT(ShapesQControlPanelActor, NounPanelActor)
COMPONENT(ShapesQMachineActor, MachineActor,
          FIELDS(narratorActor, nounActor, sandcastleActor, guardianActor, armActor, speed))

} // namespace Quillo::Games
