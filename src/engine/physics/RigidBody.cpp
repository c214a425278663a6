/*
 * Passes the component's entering, leaving and destruction on to Physics, which owns the solver's
 * side of it.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/Physics.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(RigidBody, Component,
          FIELDS(isKinematic, isSimulated, gravityScale, mass) OPERATIONS(SetKinematic, SetSimulated, Push))

void RigidBody::SetKinematic(bool value) {
    isKinematic = value;
    // Pushes not yet taken over would set it moving again in the next frame, after the stop.
    push = {0, 0};
    world.System<Physics>().Stop(*this);
}

void RigidBody::EnterLists() { world.System<Physics>().Add(*this); }

void RigidBody::LeaveLists() { world.System<Physics>().Remove(*this); }

void RigidBody::OnDestroyed() { world.System<Physics>().Destroy(*this); }

} // namespace Engine
