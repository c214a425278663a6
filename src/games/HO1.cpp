#include "animation/GuardianActor.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/ControlPanelActor.h"
#include "gamescene/MachineActor.h"

// Things of the house: the one that the child chooses travels to the guardian, who is happy about it or sad. A wrong
// one goes back to its place.
namespace Quillo::Games {

class HO1ControlPanelActor : public ControlPanelActor {
public:
    Ref<GuardianActor> guardianActor;

    Routine Set(Interactions, Units) override {
        co_await NextFrame();
        guardianActor->SetNeutralActor();
        if (IsFirstTime()) {
            StartSetClip();
        } else if (correct) {
            nounActor->RemoveCurrentNoun();
            quilloActor->RemoveCurrentQuillo();
        } else {
            nounActor->ResetNounPosition();
        }
        ShowAll();
    }

    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await BringNoun(interaction, unit);
        correct = true;
        guardianActor->SetHappyActor();
        co_await narratorActor->PlayOnCorrect(true);
    }

    Routine AnimateIncorrect(Interaction interaction, Unit unit) override {
        co_await BringNoun(interaction, unit);
        correct = false;
        guardianActor->SetSadActor();
        co_await narratorActor->PlayOnIncorrect(true);
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {nounActor, quilloActor, narratorActor, guardianActor};
    }

private:
    Routine BringNoun(Interaction interaction, Unit unit) {
        co_await narratorActor->PlayOnSet(true);
        quilloActor->ToggleCanvasMaskFade(false);
        ShowOnly(interaction, unit);
        nounActor->SaveNounPosition();
        co_await nounActor->MoveNounToPosition();
    }
};

class HO1MachineActor : public MachineActor {};

COMPONENT(HO1ControlPanelActor, ControlPanelActor, FIELDS(guardianActor))
COMPONENT(HO1MachineActor, MachineActor)

} // namespace Quillo::Games
