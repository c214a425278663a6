#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/physics/Collider.h"
#include "engine/physics/Contact.h"
#include "engine/scene/World.h"

class b2Body;
class b2Fixture;

namespace Engine {

class DistanceJoint;
class RigidBody;

// Moves bodies and finds out what touches what. In each frame it first takes over where transforms have been put since
// the last, then moves on, then tells the objects that met or parted.
class Physics : public Object {
public:
    explicit Physics(World& world);
    ~Physics() override;

    // Whether they touched at the end of the last step, or for a moment within it.
    bool AreTouching(const Collider& one, const Collider& other) const;

    // The one drawn in front of all others that contain the point.
    Ref<Collider> ColliderAt(glm::vec2 point) const;

private:
    friend class Collider;
    friend class DistanceJoint;
    friend class RigidBody;

    using Telling = void (IContactListener::*)(const Contact&);

    struct Solver;
    struct Shape;
    // The older one comes first.
    struct Pair {
        Pair(Collider& a, Collider& b);
        bool Has(const Collider& collider) const { return one == &collider || other == &collider; }

        std::uint64_t oneNumber;
        std::uint64_t otherNumber;
        Collider* one;
        Collider* other;

        auto operator<=>(const Pair&) const = default;
    };
    struct Report {
        Telling what;
        Ref<Collider> to;
        Contact about;
    };

    void Add(Collider& collider);
    void Remove(Collider& collider);
    void Add(RigidBody& body);
    void Remove(RigidBody& body);
    void Destroy(RigidBody& body);
    void Stop(RigidBody& body);
    void Add(DistanceJoint& joint) { joints.push_back(&joint); }
    void Remove(DistanceJoint& joint);

    void Advance(float seconds);
    void Prepare(RigidBody& body);
    void Prepare(Shape& shape);
    void Prepare(DistanceJoint& joint);
    static void Detach(Shape& shape);
    void Release(DistanceJoint& joint);
    void Follow(RigidBody& body);
    void FindCollisions();
    void FindOverlaps();
    static bool CanOverlap(const Shape& one, const Shape& other);
    void Note(Telling what, const Pair& pair);
    void TellObjects(float);

    World& world;
    const std::unique_ptr<Solver> solver;
    std::vector<RigidBody*> bodies;
    std::vector<DistanceJoint*> joints;
    std::vector<Shape> shapes;
    std::vector<Pair> overlapping; // sorted, as are those below
    std::vector<Pair> colliding;
    std::vector<Report> reports;
    std::uint64_t shapesMade = 0;
};

} // namespace Engine
