#include "engine/scene/ClassTable.h"
#include "gamescene/ControlPanelActor.h"
#include "gamescene/MachineActor.h"

// Mascots sit on lamp posts and wait for the traffic. The one that the child taps lets its vehicle pass.
namespace Quillo::Games {

class TrafficControlPanelActor : public ControlPanelActor {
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

class TrafficMachineActor : public MachineActor {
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

COMPONENT(TrafficControlPanelActor, ControlPanelActor, FIELDS(tick))
COMPONENT(TrafficMachineActor, MachineActor, FIELDS(nounActor))

} // namespace Quillo::Games
