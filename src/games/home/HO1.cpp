#include "engine/scene/ClassTable.h"
#include "gamescene/ControlPanelActor.h"
#include "gamescene/MachineActor.h"

// Things of the house: the one that the child chooses travels to the guardian, who is happy about it or sad. A wrong
// one goes back to its place.
namespace Quillo::Games {

class HO1ControlPanelActor : public ControlPanelActor {
public:
    Routine Set(Interactions available, Units units) override {
        if (!isFirstQuestion && !correct) nounActor->TurnOnNoun(false); // nobody sees it jump back to its place
        co_await ControlPanelActor::Set(available, units);
    }

private:
    void TidyUp() override {
        if (isFirstQuestion) {
            StartSetClip();
        } else if (correct) {
            nounActor->RemoveCurrentNoun();
            quilloActor->RemoveCurrentQuillo();
        } else {
            nounActor->ResetNounPosition();
        }
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await narratorActor->PlayOnSet(true);
        quilloActor->ToggleCanvasMaskFade(false);
        ShowOnly(interaction, unit);
        nounActor->SaveNounPosition();
        co_await nounActor->MoveNounToPosition();
        guardianActor->React(correct);
    }
};

class HO1MachineActor : public MachineActor {};

COMPONENT(HO1ControlPanelActor, ControlPanelActor)
COMPONENT(HO1MachineActor, MachineActor)

} // namespace Quillo::Games
