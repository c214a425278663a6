#pragma once

#include <glm/vec2.hpp>

#include "engine/scene/Component.h"

class b2Body;

namespace Engine {

// Lets gravity and collisions move its object, together with the colliders on it and below.
class RigidBody final : public Component {
public:
    bool isKinematic = false; // moved by its transform alone
    bool isSimulated = true;  // if not, neither it nor its colliders take part in physics
    float gravityScale = 1;
    float mass = 1;

    // Either way it stops: what falls again falls from rest.
    void SetKinematic(bool value);
    void SetSimulated(bool value) { isSimulated = value; }

    // Changes its speed at once, by the impulse divided by its mass.
    void Push(glm::vec2 impulse) { push += impulse; }

protected:
    void OnDestroyed() override;

private:
    friend class Physics;

    void EnterLists() override;
    void LeaveLists() override;

    b2Body* body = nullptr;    // from when it is first enabled
    std::uint32_t version = 0; // of the transform, when the two were last brought in line
    glm::vec2 push{0};         // since the last frame
};

} // namespace Engine
