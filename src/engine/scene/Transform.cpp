/*
 * Works out world placements when they are asked for. Setting a local value only stores it and
 * marks the transform; Refresh climbs to the root, compares the parent's version with the one last
 * used, and recomputes where something has changed. Setting a world value converts it to a local
 * one through the parent first. World rotations are added or subtracted as degrees while a single
 * axis is involved, and go through matrices when axes mix.
 */
#include "engine/scene/Transform.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>
#include <glm/mat2x2.hpp>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>

namespace Engine {

namespace {

constexpr glm::vec3 noTurn{0};

glm::vec3 NormalTurn(glm::vec3 degrees) {
    return {NormalDegrees(degrees.x), NormalDegrees(degrees.y), NormalDegrees(degrees.z)};
}

// The braces list columns: with z at 90, the own x axis in column 0 points to (0, 1, 0). The
// product works from the right, so z turns first.
glm::mat3 TurnMatrix(glm::vec3 degrees) {
    const glm::vec3 sine = glm::sin(glm::radians(degrees));
    const glm::vec3 cosine = glm::cos(glm::radians(degrees));
    const glm::mat3 aboutZ{{cosine.z, sine.z, 0}, {-sine.z, cosine.z, 0}, {0, 0, 1}};
    if (degrees.x == 0 && degrees.y == 0) return aboutZ;
    const glm::mat3 aboutX{{1, 0, 0}, {0, cosine.x, sine.x}, {0, -sine.x, cosine.x}};
    const glm::mat3 aboutY{{cosine.y, 0, -sine.y}, {0, 1, 0}, {sine.y, 0, cosine.y}};
    return aboutY * aboutX * aboutZ;
}

// Undoes TurnMatrix, though not always to the same triple: 120 about x comes back as (60, 180,
// 180). The clamp is needed because rounding can push the value past 1, where asin has no result.
glm::vec3 Degrees(const glm::mat3& turn) {
    const float x = std::asin(std::clamp(-turn[2][1], -1.0f, 1.0f));
    if (std::abs(turn[2][1]) > 0.99999f) { // upright or upside down: y and z turn about one axis
        // Here the matrix shows only how y and z act together, so y gets all of it: (90, 30, 10)
        // comes back as (90, 20, 0).
        return NormalTurn(glm::degrees(glm::vec3(x, std::atan2(-turn[0][2], turn[0][0]), 0)));
    }
    return NormalTurn(
        glm::degrees(glm::vec3(x, std::atan2(turn[2][0], turn[2][2]), std::atan2(turn[0][1], turn[1][1]))));
}

bool IsAboutOneAxis(glm::vec3 degrees) { return (degrees.x != 0) + (degrees.y != 0) + (degrees.z != 0) <= 1; }

// An object squeezed flat still has places: the lost directions are taken as not stretched.
glm::mat3 InverseOf(glm::mat3 axes) {
    if (glm::determinant(axes) != 0) return glm::inverse(axes);
    for (int i = 0; i < 3; ++i) {
        if (glm::length(axes[i]) > 0) continue;
        // With a scale of (2, 3, 0) and no turn, the third axis becomes (0, 0, 6), shortened to
        // (0, 0, 1).
        const glm::vec3 across = glm::cross(axes[(i + 1) % 3], axes[(i + 2) % 3]);
        axes[i] = glm::length(across) > 0 ? glm::normalize(across) : glm::mat3(1)[i];
    }
    return glm::determinant(axes) != 0 ? glm::inverse(axes) : glm::mat3(1);
}

// How long the axes are, once their turn is taken out; those that point backwards are mirrored.
glm::vec3 Stretch(const glm::mat3& axes) {
    glm::vec3 lengths;
    for (int i = 0; i < 3; ++i) lengths[i] = std::copysign(glm::length(axes[i]), axes[i][i]);
    return lengths;
}

} // namespace

void Transform::SetLocalPosition(glm::vec3 value) {
    position = value;
    changed = true;
}

void Transform::SetLocalRotation(glm::vec3 degrees) {
    rotation = NormalTurn(degrees);
    changed = true;
}

void Transform::SetLocalScale(glm::vec3 value) {
    scale = value;
    changed = true;
}

// The local values stay, so the object may jump in the world. Without the mark, a new parent whose
// version happens to equal the remembered one would go unnoticed.
void Transform::SetParent(const Transform* newParent) {
    parent = newParent;
    changed = true;
}

void Transform::Refresh() const {
    if (parent) {
        // The parent goes first because its version is up to date only after its own Refresh.
        parent->Refresh();
        if (parentVersion != parent->version) changed = true;
    }
    if (!changed) return;
    changed = false;
    ++version;
    world = {rotation == noTurn ? glm::mat3(1) : TurnMatrix(rotation), position};
    for (int i = 0; i < 3; ++i) world.axes[i] *= scale[i];
    if (parent) {
        parentVersion = parent->version;
        world = {parent->world.axes * world.axes, parent->world * position};
    }
}

const Placement& Transform::World() const {
    Refresh();
    return world;
}

std::uint32_t Transform::Version() const {
    Refresh();
    return version;
}

glm::vec2 Placement::Back(glm::vec2 point) const {
    return glm::inverse(glm::mat2(Right(), Up())) * (point - glm::vec2(origin));
}

glm::vec3 Transform::ToLocal(glm::vec3 worldPoint) const {
    Refresh();
    if (inverseVersion != version) {
        inverse = InverseOf(world.axes);
        inverseVersion = version;
    }
    return inverse * (worldPoint - world.origin);
}

glm::vec3 Transform::Position() const { return parent ? parent->World() * position : position; }

void Transform::SetPosition(glm::vec3 value) { SetLocalPosition(parent ? parent->ToLocal(value) : value); }

glm::mat3 Transform::TurnInWorld() const {
    const glm::mat3 own = TurnMatrix(rotation);
    return parent ? parent->TurnInWorld() * own : own;
}

glm::vec3 Transform::Rotation() const {
    glm::vec3 sum{0}; // no angle is negative, so that different turns can't cancel out
    for (const Transform* each = this; each; each = each->parent) sum += each->rotation;
    // Turns about one axis simply add up: 350 and 20 give 10, without the rounding of a trip
    // through matrices.
    return IsAboutOneAxis(sum) ? NormalTurn(sum) : Degrees(TurnInWorld());
}

void Transform::SetRotation(glm::vec3 degrees) {
    if (!parent) return SetLocalRotation(degrees);
    const glm::vec3 above = parent->Rotation();
    // A parent at 30 about z and a wanted 10 give -20, stored as 340. The absolute values keep a
    // negative angle from cancelling the parent's and hiding an axis.
    if (IsAboutOneAxis(glm::abs(above) + glm::abs(degrees))) return SetLocalRotation(degrees - above);
    SetLocalRotation(Degrees(glm::transpose(parent->TurnInWorld()) * TurnMatrix(degrees)));
}

glm::vec3 Transform::Scale() const { return parent ? Stretch(glm::transpose(TurnInWorld()) * World().axes) : scale; }

void Transform::SetScale(glm::vec3 value) {
    if (!parent) return SetLocalScale(value);
    // The world scale that a local scale of 1 would give. Under an unturned parent of scale 2, a
    // wanted 3 becomes 1.5. Where the parent is squeezed flat, the value is kept undivided.
    const glm::vec3 unscaled = Stretch(glm::transpose(TurnInWorld()) * parent->World().axes * TurnMatrix(rotation));
    for (int i = 0; i < 3; ++i) {
        if (unscaled[i] != 0) value[i] /= unscaled[i];
    }
    SetLocalScale(value);
}

// -90 becomes 270 and 725 becomes 5. Infinite input fails the last comparison and gives 0.
float NormalDegrees(float degrees) {
    if (degrees >= 0 && degrees < 360) return degrees;
    const float rest = std::fmod(degrees, 360.0f);
    const float normal = rest < 0 ? rest + 360 : rest;
    return normal < 360 ? normal : 0; // a tiny negative angle rounds up to the full turn
}

float MoveTowards(float from, float target, float distance) {
    return std::abs(target - from) <= distance ? target : from + std::copysign(distance, target - from);
}

glm::vec3 MoveTowards(glm::vec3 from, glm::vec3 target, float distance) {
    const glm::vec3 way = target - from;
    const float length = glm::length(way);
    // For a distance of 0 or more, the comparison also keeps a length of 0 out of the division.
    return length <= distance ? target : from + way * (distance / length);
}

bool NearlyEqual(float one, float other) { return std::abs(one - other) < 0.00001f; }

bool NearlyEqual(glm::vec3 one, glm::vec3 other) { return glm::length(one - other) < 0.00001f; }

float Blend(float from, float to, float factor) { return from + (to - from) * std::clamp(factor, 0.0f, 1.0f); }

glm::vec3 Blend(glm::vec3 from, glm::vec3 to, float factor) {
    return from + (to - from) * std::clamp(factor, 0.0f, 1.0f);
}

} // namespace Engine
