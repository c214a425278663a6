#include "engine/scene/ClassTable.h"
#include "gamescene/panels/ControlPanelActor.h"
#include "gamescene/panels/MachineActor.h"

// Animals hide, each behind a mascot. The one that the child chooses comes out, and stays.
namespace Quillo::Games {

class Animals2LabellingControlPanelActor : public ControlPanelActor {
public:
    Engine::Asset<Engine::Sprite> tick; // what becomes of the mascots of right answers

private:
    void Deal(const Interactions& available, const Units& units) override {
        PlaceMascots(available);
        ControlPanelActor::Deal(available, units);
    }

    void TidyUp() override { StartSetClip(); }

    Routine ShowAnswer(Interaction interaction, Unit) override {
        if (!correct) co_return;
        quilloActor->ToggleCanvasMaskFade(false);
        quilloActor->TurnOnQuilloOnly(interaction);
        quilloActor->ChangeQuilloSprite(tick);
        quilloActor->TurnOnQuilloButton(false);
    }
};

class Animals2LabellingMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;

    Routine AnimateCorrect(Interaction, Unit unit) override {
        nounActor->SaveNoun(unit);
        StartRoutine(nounActor->MoveNounToPosition());
        co_await Rest(1);
        co_await nounActor->PlayNounClip(true);
        co_await Rest(0.5f);
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await nounActor->NounIsAnimating();
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor}; }
};

COMPONENT(Animals2LabellingControlPanelActor, ControlPanelActor, FIELDS(tick))
COMPONENT(Animals2LabellingMachineActor, MachineActor, FIELDS(nounActor))

} // namespace Quillo::Games
