#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "games/home/HoppingMachineActor.h"
#include "gamescene/panels/MascotPanelActor.h"

// Bedtime: the mascot jumps over the pillow into bed, and stays there.
namespace Quillo::Games {

class BedControlPanelActor : public MascotPanelActor {};

class BedMachineActor : public HoppingMachineActor {
public:
    Ref<SceneObject> pillow;
    SceneObjects bedPositions; // filled in this order

    Routine AnimateCorrect(Interaction, Unit) override {
        const Ref<SceneObject> place = Utilities::ItemAt(bedPositions, position);
        co_await JumpOffTo(pillow);
        co_await HopTo(place, quilloToBedSeconds);
        quilloToBedSeconds += 0.25f;
        co_await nounActor->PlayNounClip(true);
        StayAt(place);
    }

private:
    float quilloToBedSeconds = 2; // each hop takes a little longer than the one before
};

COMPONENT(BedControlPanelActor, MascotPanelActor)
COMPONENT(BedMachineActor, HoppingMachineActor, FIELDS(pillow, bedPositions))

} // namespace Quillo::Games
