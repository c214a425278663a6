#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "games/home/HoppingMachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// The mascot hops from seat to seat until it comes to a chair that is free.
namespace Quillo::Games {

// Here the guardian lets the narrator speak before it is happy.
class ChairControlPanelActor : public MascotPanelActor {
public:
    Routine AnimateCorrect(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::AnimateCorrect(interaction, unit);
        if (guardianActor) guardianActor->SetHappyActor();
    }

private:
    Routine ShowAnswer(Interaction interaction, Unit unit) override {
        co_await MascotPanelActor::ShowAnswer(interaction, unit);
        if (guardianActor && correct) guardianActor->SetNeutralActor();
    }
};

class ChairMachineActor : public HoppingMachineActor {
public:
    SceneObjects chairPositions;       // the two on the way
    SceneObjects quilloChairPositions; // taken in this order

    Routine AnimateCorrect(Interaction, Unit) override {
        const Ref<SceneObject> chair = Utilities::ItemAt(quilloChairPositions, position);
        co_await JumpOffTo(Utilities::ItemAt(chairPositions, 0));
        co_await HopTo(Utilities::ItemAt(chairPositions, 1));
        co_await HopTo(chair);
        co_await nounActor->PlayNounClip(true);
        StayAt(chair);
    }
};

COMPONENT(ChairControlPanelActor, MascotPanelActor)
COMPONENT(ChairMachineActor, HoppingMachineActor, FIELDS(chairPositions, quilloChairPositions))

} // namespace Quillo::Games
