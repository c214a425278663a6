#include "engine/scene/ClassTable.h"
#include "gamescene/panels/MachineActor.h"
#include "gamescene/panels/NounPanelActor.h"

// Vehicles stand all over the carpet. Those that the child finds drive to their parking places, and stay there.
namespace Quillo::Games {

class V2QControlPanelActor : public NounPanelActor {
private:
    void TidyUp() override {
        NounPanelActor::TidyUp();
        if (!isFirstQuestion && !correct) StartSetClip();
    }

    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await NounPanelActor::ShowAnswer(interaction, unit);
        guardianActor->React(correct);
    }
};

class V2QMachineActor : public MachineActor {
public:
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> parked; // those that have arrived

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await NextFrame();
        StartRoutine(nounActor->MoveNounToPosition());
        co_await nounActor->PlayNounAssociatedClip(true);
        co_await nounActor->NounIsAnimating();
        nounActor->StayWith(parked);
        nounActor->currentNoun = nullptr;
    }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {nounActor}; }
};

COMPONENT(V2QControlPanelActor, NounPanelActor)
COMPONENT(V2QMachineActor, MachineActor, FIELDS(nounActor, parked))

} // namespace Quillo::Games
