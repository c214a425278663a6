#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/ClassTable.h"
#include "gamescene/blocks/Changes.h"

// Blocks that change what the things of a game scene can touch, or wait until they do.
namespace Quillo::Games {

using Engine::Collider;
using Engine::NextFrame;

using ColliderActivation = Switch<Collider>;
using BodySimulation = Switch<Engine::RigidBody, &Engine::RigidBody::SetSimulated>;
using ToggleCollider2D = ForEach<ColliderActivation>;
using ToggleSimulatedRigidBody = Once<BodySimulation>;

RECORD(ColliderActivation, FIELDS(target = "collider", on = "activateCollider"))
COMPONENT(ToggleCollider2D, ChangeBlock, FIELDS(changes = "colliders"))
COMPONENT(ToggleSimulatedRigidBody, ChangeBlock, FIELDS(target = "rigidBody", on = "simulatedOn"))

ENUMERATION(Collider2DTypes, BoxCollider2D, CapsuleCollider2D, CircleCollider2D, CompositeCollider2D, EdgeCollider2D,
            PolygonCollider2D)

struct AddCollider2D {
    Ref<SceneObject> colliderToAddTo;
    Collider2DTypes colliderType = Collider2DTypes::BoxCollider2D;
    float radius = 0.5f;       // of a circle
    glm::vec2 offsetValues{0}; // of a box, capsule or circle
};

// Adds a collider to an object, or takes one away.
class Collider2DController : public VisualController {
public:
    std::optional<AddCollider2D> addCollider2D;
    Ref<Collider> removeCollider2D;

    // Radius and offset are given to the first collider of the object, which may have been there before.
    Routine Activate() override {
        addCollider2D ? Add(*addCollider2D->colliderToAddTo) : Engine::Destroy(removeCollider2D);
        co_await NextFrame();
        if (!addCollider2D || addCollider2D->colliderType > Collider2DTypes::CircleCollider2D) co_return;
        const auto& [changed, type, radius, offset] = *addCollider2D;
        if (type == Collider2DTypes::CircleCollider2D) changed->Get<Engine::CircleCollider>()->radius = radius;
        changed->Get<Collider>()->offset = offset;
        co_await NextFrame();
    }

private:
    void Add(SceneObject& object) const {
        switch (addCollider2D->colliderType) {
        case Collider2DTypes::BoxCollider2D: object.Add<Engine::BoxCollider>(); break;
        case Collider2DTypes::CapsuleCollider2D: object.Add<Engine::CapsuleCollider>(); break;
        case Collider2DTypes::CircleCollider2D: object.Add<Engine::CircleCollider>(); break;
        case Collider2DTypes::CompositeCollider2D: object.Add<Engine::CompositeCollider>(); break;
        case Collider2DTypes::EdgeCollider2D: object.Add<Engine::EdgeCollider>(); break;
        case Collider2DTypes::PolygonCollider2D: object.Add<Engine::PolygonCollider>(); break;
        }
    }
};

RECORD(AddCollider2D, FIELDS(colliderToAddTo, colliderType, radius, offsetValues))
COMPONENT(Collider2DController, VisualController, FIELDS(addCollider2D, removeCollider2D))

// However long that takes: the child may be the one who brings them together.
class WaitForObjectCollision : public VisualController {
public:
    Ref<SceneObject> collidedObjectOne, collidedObjectTwo;

    Routine Activate() override {
        const Ref<Collider> one = collidedObjectOne->Get<Collider>(), other = collidedObjectTwo->Get<Collider>();
        co_await Engine::Until([&] { return !one || !other || one->IsTouching(*other); });
    }
};

COMPONENT(WaitForObjectCollision, VisualController, FIELDS(collidedObjectOne, collidedObjectTwo))

} // namespace Quillo::Games
