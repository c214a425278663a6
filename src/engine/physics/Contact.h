#pragma once

#include "engine/scene/Ref.h"

namespace Engine {

class Collider;
class SceneObject;

// The other side of a contact. By the end of the contact it may be gone.
struct Contact {
    Ref<Collider> collider;
    Ref<SceneObject> object;
};

// A component that hears what its object's colliders touch, and the colliders below when the object has the body.
// Disabled ones hear of it too.
class IContactListener {
public:
    virtual ~IContactListener() = default;
    // One of the two is a trigger: they overlap, and nothing is pushed away.
    virtual void OnTriggerBegan(const Contact&) {}
    virtual void OnTriggerEnded(const Contact&) {}
    // Both are solid, and one of them is moved by physics.
    virtual void OnCollisionBegan(const Contact&) {}
};

} // namespace Engine
