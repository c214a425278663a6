#pragma once

#include <glm/vec2.hpp>

#include "engine/physics/RigidBody.h"

class b2Joint;

namespace Engine {

// A rod between the body of its object and another one, which it holds at the same distance while it is enabled.
class DistanceJoint final : public Component {
public:
    Ref<RigidBody> other; // none: a place in the world
    glm::vec2 anchor{0};  // where the rod is fixed, in the object's own units
    glm::vec2 otherAnchor{0};
    float distance = 0; // left out, it is what it is when the joint begins to hold

private:
    friend class Physics;

    void EnterLists() override;
    void LeaveLists() override;

    b2Joint* joint = nullptr; // while it holds
    bool hasOther = false;    // or had, before that was destroyed
};

} // namespace Engine
