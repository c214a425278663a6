/*
 * Hands the joint over to physics when it enters the lists and takes it back when it leaves them.
 */
#include "engine/physics/DistanceJoint.h"

#include "engine/physics/Physics.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(DistanceJoint, Component, FIELDS(other, anchor, otherAnchor, distance))

void DistanceJoint::EnterLists() { world.System<Physics>().Add(*this); }

void DistanceJoint::LeaveLists() { world.System<Physics>().Remove(*this); }

} // namespace Engine
