#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// The chosen shape becomes small, goes its own way down a marble run, and the guardian catches it.
namespace Quillo::Games {

class Shapes1BLControlPanelActor : public NounPanelActor {
public:
    SceneObjects shapePathways; // one for each shape, tagged with it; the children are the bends, down to the guardian
    float speed = 4;
    float scaleOnTheWay = 0.4f;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::AnimateCorrect(interaction, unit);
        co_await nounActor->PlayNounClip(true);
        const Ref<SceneObject> shape = nounActor->currentNoun;
        const Ref<SceneObject> pathway = GetPathway(nounActor->GetNounFromUnit(unit));
        shape->transform.SetLocalScale(glm::vec3(scaleOnTheWay));
        for (const Ref<SceneObject>& bend : pathway ? pathway->Children() : SceneObjects()) {
            co_await MoveTowards(shape, bend, speed, {.exactly = true});
        }
        shape->transform.SetLocalScale(glm::vec3(1));
        if (!guardianActor) co_return;
        guardianActor->SetHappyActor();
        co_await guardianActor->PlayAssociatedClip(true);
    }

private:
    void TidyUp() override {
        NounPanelActor::TidyUp();
        if (!isFirstQuestion) StartSetClip();
        if (!guardianActor) return;
        if (isFirstQuestion) guardianActor->SetGuardianStartPosition();
        guardianActor->ResetGuardianStartPosition();
        guardianActor->TurnOnRigidBody(false); // one that has a body can be pushed, and fall
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::ShowAnswer(interaction, unit);
        if (guardianActor && !correct) guardianActor->SetSadActor();
    }

    // What has no way of its own takes the first one.
    Ref<SceneObject> GetPathway(Nouns shape) const {
        const Ref<SceneObject> own = FindTagged(shapePathways, &SingleNoun::noun, shape);
        return own || shapePathways.empty() ? own : shapePathways.front();
    }
};

class Shapes1BLMachineActor : public MachineActor {};

COMPONENT(Shapes1BLControlPanelActor, NounPanelActor, FIELDS(shapePathways, speed, scaleOnTheWay))
COMPONENT(Shapes1BLMachineActor, MachineActor)

} // namespace Quillo::Games
