#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// The chosen shape becomes small, rolls down a marble run, and the guardian catches it.
namespace Quillo::Games {

class Shapes1BLControlPanelActor : public NounPanelActor {
public:
    SceneObjects pathway; // from the top to the guardian
    float speed = 4;
    float scaleOnTheWay = 0.4f;

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::AnimateCorrect(interaction, unit);
        co_await nounActor->PlayNounClip(true);
        const Ref<SceneObject> shape = nounActor->currentNoun;
        shape->transform.SetLocalScale(glm::vec3(scaleOnTheWay));
        for (const Ref<SceneObject>& bend : pathway) co_await MoveTowards(shape, bend, speed, {.exactly = true});
        shape->transform.SetLocalScale(glm::vec3(1));
        guardianActor->SetHappyActor();
        co_await guardianActor->PlayAssociatedClip(true);
    }

private:
    void TidyUp() override {
        NounPanelActor::TidyUp();
        if (!isFirstQuestion) StartSetClip();
    }
};

class Shapes1BLMachineActor : public MachineActor {};

COMPONENT(Shapes1BLControlPanelActor, NounPanelActor, FIELDS(pathway, speed, scaleOnTheWay))
COMPONENT(Shapes1BLMachineActor, MachineActor)

} // namespace Quillo::Games
