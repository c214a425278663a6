#include "games/home/HoppingMachineActor.h"

#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(HoppingMachineActor, MachineActor,
          FIELDS(arcActor, quilloActor, nounActor, ledgeEndPosition, machinePlayer, wee))

Routine HoppingMachineActor::JumpOffTo(Ref<SceneObject> target, float seconds) {
    co_await quilloActor->MoveQuilloToPosition(ledgeEndPosition);
    arcActor->StartArcMovement(quilloActor->currentQuilloHolder, target, 150, seconds);
    co_await PlayOn(*machinePlayer, wee, false);
    co_await arcActor->WaitTillArcFinishes();
}

Routine HoppingMachineActor::HopTo(Ref<SceneObject> target, float seconds) {
    StartRoutine(nounActor->PlayNounAssociatedClip(false));
    return HopInSilenceTo(target, seconds);
}

Routine HoppingMachineActor::HopInSilenceTo(Ref<SceneObject> target, float seconds) {
    arcActor->StartArcMovement(quilloActor->currentQuilloHolder, target, 150, seconds);
    co_await arcActor->WaitTillArcFinishes();
}

void HoppingMachineActor::StayAt(const Ref<SceneObject>& place) {
    quilloActor->StayAt(place);
    if (const auto word = place ? place->Child("Word") : nullptr) nounActor->ShowStickerOn(word);
    ++position;
}

} // namespace Quillo::Games
