#include "devtools/levels/LevelScript.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"

// They let things fall, hold them, let them through, and take them away.
namespace Quillo::Levels {

using Engine::RigidBody;

class KinematicScript : public LevelScript {
public:
    std::string objectName;
    bool kinematic = false;

protected:
    void Switch(const Ref<SceneObject>& changed) const {
        if (const auto body = On<RigidBody>(changed)) body->SetKinematic(kinematic);
    }
};

class onCollisionObjectChangeKinematic : public KinematicScript {
    void Touched(Ref<SceneObject>) override { Switch(Named(objectName)); }
};

class onTriggerChangeKinematicObject : public KinematicScript {
    void Entered(Ref<SceneObject>) override { Switch(Named(objectName)); }
};

class onTriggerChangeCollidedObjectKinematic : public KinematicScript {
    void Entered(Ref<SceneObject> other) override { Switch(other); }
};

class EdgeScript : public LevelScript {
public:
    std::string colliderName;
    bool trigger = false;

protected:
    void Switch() const {
        if (const auto edge = On<Engine::EdgeCollider>(Named(colliderName))) edge->isTrigger = trigger;
    }
};

class onCollisionTurnOnOffCollider : public EdgeScript {
    void Touched(Ref<SceneObject>) override { Switch(); }
};

class onTriggerTurnOnOffCollider : public EdgeScript {
    void Entered(Ref<SceneObject>) override { Switch(); }
};

class onTriggerRemoveRigidBody : public LevelScript {
public:
    float timeToWait = 0; // seconds

private:
    void Entered(Ref<SceneObject> other) override { StartRoutine(DestroyRigidBody(On<RigidBody>(other))); }
    Routine DestroyRigidBody(Ref<RigidBody> body) {
        co_await Seconds(timeToWait);
        Engine::Destroy(body);
    }
};

// Half as wide and a third as high; it stays on the ground.
class onTriggerReduceBoxColliderY : public LevelScript {
    void Entered(Ref<SceneObject>) override {
        const auto box = On<Engine::BoxCollider>(Self());
        if (!IsFirst() || !box) return;
        Engine::Log::Info("oh yh");
        box->offset.y -= box->size.y / 3;
        box->size /= glm::vec2(2, 3);
    }
};

// They take objects away, some after a while.
class DestroyingScript : public LevelScript {
public:
    std::string objectToDelete;
    float seconds = 0;

protected:
    Routine DeleteObjects(std::string name) {
        co_await Seconds(seconds);
        Engine::Destroy(Named(name));
    }
};

class onCollisionDestroyObjectNSeconds : public DestroyingScript {
    void Touched(Ref<SceneObject>) override { StartRoutine(DeleteObjects(objectToDelete)); }
};

class onCollisionDeleteObject : public onCollisionDestroyObjectNSeconds {
public:
    onCollisionDeleteObject() { seconds = 2; }
};

class onTriggerDestroyObject : public DestroyingScript {
    void Entered(Ref<SceneObject>) override { StartRoutine(DeleteObjects(objectToDelete)); }
};

class onTriggerDestroyCollidedObject : public DestroyingScript {
    void Entered(Ref<SceneObject> other) override {
        if (other) StartRoutine(DeleteObjects(other->name));
    }
};

class onCollisionDestroy : public LevelScript {
    void Touched(Ref<SceneObject> other) override { Engine::Destroy(other); }
};

// "cubey_cat" takes away all objects with "cat" in their names.
class onCollisionDeleteCube : public LevelScript {
    void OnStart() override { objects = NamesBeginningWith(world, "object"); }
    void Touched(Ref<SceneObject> other) override {
        if (!other) return;
        const std::string key = Engine::Split(other->name, '_').back();
        for (const std::string& name : objects) {
            if (name.find(key) != std::string::npos) Engine::Destroy(Named(name));
        }
    }

    Names objects;
};

class removeTriggerGameObjects : public LevelScript {
    void OnFrame() override {
        const Ref<SceneObject> found = Named("trigger_convertGameObject");
        if (!found) return;
        Engine::Destroy(found);
        SetEnabled(false);
    }
};

COMPONENT(onCollisionObjectChangeKinematic, Component, FIELDS(objectName = "objectToDrop", kinematic))
COMPONENT(onTriggerChangeKinematicObject, Component, FIELDS(objectName, kinematic))
COMPONENT(onTriggerChangeCollidedObjectKinematic, Component, FIELDS(kinematic))
COMPONENT(onCollisionTurnOnOffCollider, Component, FIELDS(colliderName, trigger))
COMPONENT(onTriggerTurnOnOffCollider, Component, FIELDS(colliderName, trigger))
COMPONENT(onTriggerRemoveRigidBody, Component, FIELDS(timeToWait))
COMPONENT(onTriggerReduceBoxColliderY, Component)
COMPONENT(onCollisionDestroyObjectNSeconds, Component, FIELDS(objectToDelete, seconds = "timeToWait"))
COMPONENT(onCollisionDeleteObject, Component, FIELDS(objectToDelete))
COMPONENT(onTriggerDestroyObject, Component, FIELDS(objectToDelete, seconds = "timeTillDeletion"))
COMPONENT(onTriggerDestroyCollidedObject, Component, FIELDS(seconds = "timeTillDeletion"))
COMPONENT(onCollisionDestroy, Component)
COMPONENT(onCollisionDeleteCube, Component)
COMPONENT(removeTriggerGameObjects, Component)

} // namespace Quillo::Levels
