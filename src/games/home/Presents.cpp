#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// Things of the house: the one that the child chooses travels to the guardian, who is happy about it or sad. A wrong
// one goes back to its place.
namespace Quillo::Games {

class HO1ControlPanelActor : public NounPanelActor {
public:
    Recording Invitation() const override { return guardianActor->associatedClip; }

private:
    // The guardian may have something to say while the child chooses.
    void TidyUp() override {
        NounPanelActor::TidyUp();
        if (guardianActor->associatedClip) StartRoutine(guardianActor->PlayAssociatedClip(false));
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await narratorActor->PlayOnSet(true);
        co_await NounPanelActor::ShowAnswer(interaction, unit);
        quilloActor->TurnOnQuillo(true);
        co_await nounActor->MoveNounToPosition();
        guardianActor->React(correct);
    }
};

class HO1MachineActor : public MachineActor {};

COMPONENT(HO1ControlPanelActor, NounPanelActor)
COMPONENT(HO1MachineActor, MachineActor)

} // namespace Quillo::Games
