#include "animation/ArcActor.h"
#include "app/Lists.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/MachineActor.h"
#include "gamescene/MascotPanelActor.h"

// The mascot hops from chair to chair until it comes to one that is free.
namespace Quillo::Games {

class ChairControlPanelActor : public MascotPanelActor {};

class ChairMachineActor : public MachineActor {
public:
    Ref<ArcActor> arcActor;
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<SceneObject> ledgeEndPosition;
    SceneObjects chairPositions;       // the two on the way
    SceneObjects quilloChairPositions; // taken in this order
    Ref<AudioSource> machinePlayer;
    Recording wee;

    Routine AnimateCorrect(Interaction, Unit) override {
        co_await quilloActor->MoveQuilloToPosition(ledgeEndPosition);

        HopTo(Utilities::ItemAt(chairPositions, 0));
        co_await PlayOn(*machinePlayer, wee, false);
        co_await arcActor->WaitTillArcFinishes();

        HopTo(Utilities::ItemAt(chairPositions, 1));
        co_await nounActor->PlayNounAssociatedClip(false);
        co_await arcActor->WaitTillArcFinishes();

        const Ref<SceneObject> seat = Utilities::ItemAt(quilloChairPositions, position++);
        HopTo(seat);
        co_await nounActor->PlayNounAssociatedClip(false);
        co_await arcActor->WaitTillArcFinishes();

        co_await nounActor->PlayNounClip(true);
        quilloActor->StayAt(seat);
    }

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {machinePlayer}; }
    std::vector<Ref<GameActor>> Actors() const override { return {arcActor, quilloActor, nounActor}; }

private:
    void HopTo(const Ref<SceneObject>& chair) {
        arcActor->StartArcMovement(quilloActor->currentQuilloHolder, chair, 150, 2);
    }

    std::size_t position = 0;
};

COMPONENT(ChairControlPanelActor, MascotPanelActor)
COMPONENT(ChairMachineActor, MachineActor,
          FIELDS(arcActor, quilloActor, nounActor, ledgeEndPosition, chairPositions, quilloChairPositions,
                 machinePlayer, wee))

} // namespace Quillo::Games
