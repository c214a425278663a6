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

    Routine AnimateCorrect(Interaction, Unit) override {
        StartRoutine(nounActor->MoveNounToPosition());
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await nounActor->PlayNounClip(true);
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await nounActor->NounIsAnimating();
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
