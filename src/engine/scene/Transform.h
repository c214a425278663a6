#pragma once

#include <cstdint>

#include <glm/mat3x3.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Engine {

// Turns, stretches and moves points: from an object or a shape to what it lies on, into the world, or to the screen,
// which is measured in pixels from its lower left corner.
struct Placement {
    glm::mat3 axes{1}; // where the own axes point to
    glm::vec3 origin{0};

    Placement() = default;
    Placement(const glm::mat3& axes, glm::vec3 origin) : axes(axes), origin(origin) {}
    Placement(glm::vec2 right, glm::vec2 up, glm::vec2 origin = {0, 0})
        : axes({right, 0}, {up, 0}, {0, 0, 1}), origin(origin, 0) {}

    glm::vec2 Right() const { return axes[0]; }
    glm::vec2 Up() const { return axes[1]; }

    glm::vec3 operator*(glm::vec3 point) const { return axes * point + origin; }
    glm::vec2 operator*(glm::vec2 point) const { return Right() * point.x + Up() * point.y + glm::vec2(origin); }
    Placement operator*(const Placement& inner) const { return {axes * inner.axes, *this * inner.origin}; }
    // The point that comes to lie there, seen from the front.
    glm::vec2 Back(glm::vec2 point) const;
};

// Where an object is, how it is turned and how large it is, relative to its parent and in the world.
//
// Rotations are kept as the triple of degrees that was set (about z first, then x, then y), so that a turn by
// equal steps ends exactly where it should. World values are worked out when they are read.
class Transform {
public:
    glm::vec3 LocalPosition() const { return position; }
    glm::vec3 LocalRotation() const { return rotation; }
    glm::vec3 LocalScale() const { return scale; }
    void SetLocalPosition(glm::vec3 value);
    void SetLocalRotation(glm::vec3 degrees);
    void SetLocalScale(glm::vec3 value);

    glm::vec3 Position() const;
    glm::vec3 Rotation() const;
    glm::vec3 Scale() const;
    void SetPosition(glm::vec3 value);
    void SetRotation(glm::vec3 degrees);
    void SetScale(glm::vec3 value);

    // Turns about the own z axis.
    void Turn(float degrees) { SetLocalRotation(rotation + glm::vec3(0, 0, degrees)); }

    const Placement& World() const;
    glm::vec3 ToLocal(glm::vec3 worldPoint) const;

    // Another value whenever the placement in the world has changed.
    std::uint32_t Version() const;

private:
    friend class SceneObject;
    void SetParent(const Transform* newParent);

    void Refresh() const;
    glm::mat3 TurnInWorld() const;

    glm::vec3 position{0};
    glm::vec3 rotation{0};
    glm::vec3 scale{1};
    const Transform* parent = nullptr;

    mutable Placement world;
    mutable glm::mat3 inverse{1};
    mutable std::uint32_t version = 1;
    mutable std::uint32_t parentVersion = 0;
    mutable std::uint32_t inverseVersion = 1;
    mutable bool changed = false;
};

// From 0 up to 360.
float NormalDegrees(float degrees);

// At most `distance` closer to the target, never past it.
float MoveTowards(float from, float target, float distance);
glm::vec3 MoveTowards(glm::vec3 from, glm::vec3 target, float distance);

// Equal but for rounding.
bool NearlyEqual(float one, float other);
bool NearlyEqual(glm::vec3 one, glm::vec3 other);

// From one value (0) to another (1); the factor is held between.
float Blend(float from, float to, float factor);
glm::vec3 Blend(glm::vec3 from, glm::vec3 to, float factor);

} // namespace Engine
