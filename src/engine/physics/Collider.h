#pragma once

#include <cstdint>
#include <vector>

#include "engine/input/HitTarget.h"
#include "engine/physics/Outline.h"
#include "engine/scene/Component.h"

namespace Engine {

// How a solid surface takes part in collisions.
struct PhysicsMaterial {
    float friction = 0.4f;
    float bounciness = 0;

    bool operator==(const PhysicsMaterial&) const = default;
};

// An area that can be touched by the pointer, by fingers and by other colliders. All values may change at any time.
// Sizes and points are in the object's own units; left out, they are those of the object's picture, or else 1 by 1.
//
// It moves with the nearest body on its object or above. Without one it stands still for physics, though its
// transform may put it elsewhere.
class Collider : public Component, public IHitTarget {
public:
    bool isTrigger = false; // overlaps others instead of pushing them away
    glm::vec2 offset{0};
    PhysicsMaterial material;

    // Whether the two have met and not parted, as the objects were told in this frame.
    bool IsTouching(const Collider& other) const;

    virtual std::vector<Outline> InWorld() const = 0;
    bool Contains(const ScreenPoint& point) const override;
    bool PassesTouchesUp() const override { return false; }

protected:
    glm::vec2 ToWorld(glm::vec2 point) const;

private:
    friend class Physics;

    void EnterLists() final;
    void LeaveLists() final;

    std::uint64_t number = 0; // later ones have higher numbers
};

class CircleCollider : public Collider {
public:
    float radius = 0.5f;

    std::vector<Outline> InWorld() const override;
};

class BoxCollider : public Collider {
public:
    glm::vec2 size{0};

    std::vector<Outline> InWorld() const override;

protected:
    void OnWake() final;
};

// A box whose shorter sides are half circles.
class CapsuleCollider : public Collider {
public:
    glm::vec2 size{0};

    std::vector<Outline> InWorld() const override;

protected:
    void OnWake() final;
};

// An area with any number of corners, which may go inwards. Its border must not cross itself.
class PolygonCollider : public Collider {
public:
    std::vector<glm::vec2> points;

    std::vector<Outline> InWorld() const override;

protected:
    void OnWake() final;

private:
    mutable std::vector<glm::vec2> cutPoints;
    mutable std::vector<Outline> parts; // of these
};

// A line from point to point that others can stand on, from both sides.
class EdgeCollider : public Collider {
public:
    std::vector<glm::vec2> points;

    std::vector<Outline> InWorld() const override;

protected:
    void OnWake() final;
};

// The areas of other colliders as one: whoever touches several of them is told once. The others are usually disabled,
// so that they are not felt on their own.
class CompositeCollider : public Collider {
public:
    std::vector<Ref<Collider>> parts;

    std::vector<Outline> InWorld() const override;
};

} // namespace Engine
