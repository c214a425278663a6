/*
 * Swaps the three faces of one figure, and moves, holds or voices the figure as a whole. The faces
 * are objects of their own, while the movement, the remembered place and the body all belong to
 * `guardian`. Call SetGuardianStartPosition before a movement that is to be undone; without it the
 * reset goes to the local origin.
 */
#include "animation/characters/GuardianActor.h"

#include "animation/acting/Clips.h"
#include "animation/acting/Tags.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(GuardianActor, GameActor,
          FIELDS(guardian, happyActor, sadActor, neutralActor, associatedClip, guardianPlayer, toExactPosition)
              OPERATIONS(SetNeutralActor, SetHappyActor, SetSadActor))

void GuardianActor::ShowFace(const Ref<SceneObject>& face) {
    // A null `face` matches none of the faces that are set, so it hides them.
    for (const auto& each : {neutralActor, happyActor, sadActor}) Show(each, each == face);
}

Routine GuardianActor::MoveGuardianToPosition(float speed) {
    co_await MoveTowards(guardian, EndPositionOf(guardian), speed, {.exactly = toExactPosition});
}

void GuardianActor::SetGuardianStartPosition() { guardianStartPosition = guardian->transform.LocalPosition(); }

void GuardianActor::ResetGuardianStartPosition() { guardian->transform.SetLocalPosition(guardianStartPosition); }

void GuardianActor::TurnOnRigidBody(bool isKinematic) {
    if (const auto body = GetOn<RigidBody>(guardian)) body->SetKinematic(isKinematic);
}

Routine GuardianActor::PlayClip(Recording clip, bool toWait) { co_await PlayOn(*guardianPlayer, clip, toWait); }

} // namespace Quillo::Games
