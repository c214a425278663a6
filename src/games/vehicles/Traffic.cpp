#include <algorithm>

#include <glm/geometric.hpp>

#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// Mascots sit on lamp posts and wait for the traffic. The one that the child taps lets its vehicle pass.
namespace Quillo::Games {

class V1LControlPanelActor : public ControlPanelActor {
public:
    Engine::Asset<Engine::Sprite> tick; // on the lamp posts whose vehicle has passed

private:
    void TidyUp() override { StartSetClip(); }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        if (!correct) co_return;
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->SetCurrentQuillo(interaction);
        quilloActor->ChangeQuilloSprite(tick);
        quilloActor->TurnOnQuilloButton(false);
        nounActor->SaveNoun(unit);
        co_return;
    }
};

class V1LMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;

    // A vehicle that makes a long sound drives more slowly: it is seen as long as it is heard.
    Routine AnimateCorrect(Interaction, Unit) override {
        const Ref<SceneObject> vehicle = nounActor->currentNoun;
        const Ref<SceneObject> end = EndPositionOf(vehicle);
        const Ref<NounPackage> word = nounActor->currentNounPackage;
        float speed = SpeedOrUsual(nounActor->movementSpeed);
        if (vehicle && end && word) {
            const float seconds = 2 * LengthOf(word->AssociatedNounClip()) + LengthOf(word->AudioClip());
            const float way = glm::distance(vehicle->transform.Position(), end->transform.Position());
            if (seconds > 0) speed = std::min(speed, way / seconds);
        }
        const Engine::RoutineHandle driving = StartRoutine(MoveTowards(vehicle, end, speed));
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await nounActor->PlayNounClip(true);
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await driving;
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor}; }
};

// The same without lamp posts.
class V2LControlPanelActor : public V1LControlPanelActor {};
class V2LMachineActor : public V1LMachineActor {};

COMPONENT(V1LControlPanelActor, ControlPanelActor, FIELDS(tick))
COMPONENT(V1LMachineActor, MachineActor, FIELDS(nounActor))
COMPONENT(V2LControlPanelActor, V1LControlPanelActor)
COMPONENT(V2LMachineActor, V1LMachineActor)

} // namespace Quillo::Games
