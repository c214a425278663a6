#pragma once

#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

namespace Quillo::Games {

// Tells others what its object collides with, and what enters its triggers: its own object first, then the other one.
class OnCollisionFireEvent : public Engine::Component, public Engine::IContactListener {
public:
    using CollisionAction = Engine::Event<Engine::Ref<Engine::SceneObject>, Engine::Ref<Engine::SceneObject>>;

    CollisionAction OnCollision;
    CollisionAction OnTrigger;

    void OnCollisionBegan(const Engine::Contact& contact) override { OnCollision.Raise(object, contact.object); }
    void OnTriggerBegan(const Engine::Contact& contact) override { OnTrigger.Raise(object, contact.object); }
};

} // namespace Quillo::Games
