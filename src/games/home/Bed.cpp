#include "animation/ArcActor.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/MachineActor.h"
#include "gamescene/MascotPanelActor.h"

// Bedtime: the mascot jumps over the pillow into bed, and stays there.
namespace Quillo::Games {

class BedControlPanelActor : public MascotPanelActor {};

class BedMachineActor : public MachineActor {
public:
    Ref<ArcActor> arcActor;
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> ledgeEndPosition;
    SceneObjects bedPositions; // filled in this order
    Ref<SceneObject> pillow;
    Ref<AudioSource> machinePlayer;
    Recording wee;

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await quilloActor->MoveQuilloToPosition(ledgeEndPosition);

        arcActor->StartArcMovement(quilloActor->currentQuilloHolder, pillow, 150, 2);
        co_await PlayOn(*machinePlayer, wee, false);
        co_await arcActor->WaitTillArcFinishes();

        const Ref<SceneObject> place = Utilities::ItemAt(bedPositions, position++);
        arcActor->StartArcMovement(quilloActor->currentQuilloHolder, place, 150, quilloToBedSeconds);
        quilloToBedSeconds += 0.25f;
        co_await nounActor->PlayNounAssociatedClip(false);
        co_await arcActor->WaitTillArcFinishes();

        co_await nounActor->PlayNounClip(true);
        quilloActor->StayAt(place);
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {machinePlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {arcActor, quilloActor, nounActor}; }

private:
    std::size_t position = 0;
    float quilloToBedSeconds = 2; // the places are further and further away
};

COMPONENT(BedControlPanelActor, MascotPanelActor)
COMPONENT(BedMachineActor, MachineActor,
          FIELDS(arcActor, quilloActor, nounActor, ledgeEndPosition, bedPositions, pillow, machinePlayer, wee))

} // namespace Quillo::Games
