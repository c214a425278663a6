#pragma once

#include "engine/scene/Component.h"

class b2Body;

namespace Engine {

// Lets gravity and collisions move its object, together with the colliders on it and below.
class RigidBody final : public Component {
public:
    bool isKinematic = false; // moved by its transform alone

    // Either way it stops: what falls again falls from rest.
    void SetKinematic(bool value);

protected:
    void OnDestroyed() override;

private:
    friend class Physics;

    void EnterLists() override;
    void LeaveLists() override;

    b2Body* body = nullptr;    // from when it is first enabled
    std::uint32_t version = 0; // of the transform, when the two were last brought in line
};

} // namespace Engine
