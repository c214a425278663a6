#pragma once

#include <array>

#include "engine/input/HitTarget.h"
#include "engine/scene/Component.h"

namespace Engine {

// How a solid surface takes part in collisions.
struct PhysicsMaterial {
    float friction = 0.4f;
    float bounciness = 0;

    bool operator==(const PhysicsMaterial&) const = default;
};

// A convex shape: all that lies within `radius` of the area between the corners.
struct Outline {
    std::array<glm::vec2, 8> corners;
    std::size_t count = 0;
    float radius = 0;
};

// An area that can be touched by the pointer, by fingers and by other colliders. All values may change at any time.
//
// It moves with the nearest body on its object or above. Without one it stands still for physics, though its
// transform may put it elsewhere.
class Collider : public Component, public IHitTarget {
public:
    bool isTrigger = false; // overlaps others instead of pushing them away
    glm::vec2 offset{0};    // in the object's own units
    PhysicsMaterial material;

    Outline InWorld() const;
    bool Contains(const ScreenPoint& point) const override;
    bool PassesTouchesUp() const override { return false; }

private:
    void EnterLists() final;
    void LeaveLists() final;

    // In the object's own units, around (0, 0).
    virtual Outline Shape() const = 0;
};

class CircleCollider : public Collider {
public:
    float radius = 0.5f;

private:
    Outline Shape() const override;
};

class BoxCollider : public Collider {
public:
    glm::vec2 size{0}; // left out, it takes that of the object's picture, or else 1 by 1

protected:
    void OnWake() final;

private:
    Outline Shape() const override;
};

} // namespace Engine
