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

class RigidBody;

// Moves bodies and finds out what touches what. In each frame it first takes over where transforms have been put since
// the last, then moves on, then tells the objects that met or parted.
class Physics : public Object {
public:
    explicit Physics(World& world);
    ~Physics() override;

    // The one drawn in front of all others that contain the point.
    Ref<Collider> ColliderAt(glm::vec2 point) const;

private:
    friend class Collider;
    friend class RigidBody;

    struct Solver;
    struct Shape;
    struct Pair;
    struct Report {
        void (IContactListener::*what)(const Contact&);
        Ref<Collider> to;
        Contact about;
    };

    void Add(Collider& collider);
    void Remove(Collider& collider);
    void Add(RigidBody& body);
    void Remove(RigidBody& body);
    void Destroy(RigidBody& body);
    void Stop(RigidBody& body);

    void Advance(float seconds);
    void Prepare(RigidBody& body);
    void Prepare(Shape& shape);
    void Reshape(Shape& shape, b2Body& owner, const Outline& outline);
    static void Refinish(b2Fixture& fixture, const PhysicsMaterial& material);
    static void Detach(Shape& shape);
    void Follow(RigidBody& body);
    void FindOverlaps();
    static bool CanOverlap(const Shape& one, const Shape& other);
    void Note(void (IContactListener::*what)(const Contact&), Collider& one, Collider& other);
    void TellObjects(float);

    World& world;
    const std::unique_ptr<Solver> solver;
    std::vector<RigidBody*> bodies;
    std::vector<Shape> shapes;
    std::vector<Pair> overlapping; // in the order of their shapes
    std::vector<Report> reports;
    std::uint64_t shapesMade = 0;
};

bool Touching(const Outline& one, const Outline& other);

} // namespace Engine
