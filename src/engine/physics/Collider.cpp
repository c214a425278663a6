/*
 * Gives the areas of colliders as convex outlines in world space. Shapes left without size or
 * points take them from the object's picture in OnWake; InWorld then works out the outlines from
 * the present values whenever it is asked, and Contains tests a pointer's place against them.
 * Shapes that go inwards or have round ends become several outlines that count together.
 */
#include "engine/physics/Collider.h"

#include <algorithm>

#include <glm/geometric.hpp>

#include "engine/draw/Graphic.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

RECORD(PhysicsMaterial, FIELDS(friction, bounciness))
COMPONENT(Collider, Component, FIELDS(isTrigger, offset, material))
COMPONENT(CircleCollider, Collider, FIELDS(radius))
COMPONENT(BoxCollider, Collider, FIELDS(size))
COMPONENT(CapsuleCollider, Collider, FIELDS(size))
COMPONENT(PolygonCollider, Collider, FIELDS(points))
COMPONENT(EdgeCollider, Collider, FIELDS(points))
COMPONENT(CompositeCollider, Collider, FIELDS(parts))

namespace {

Rect PictureOf(const SceneObject& object) {
    if (const Ref<SpriteRenderer> renderer = object.Get<SpriteRenderer>(); renderer && renderer->sprite)
        return renderer->Bounds();
    if (const Ref<Graphic> graphic = object.Get<Graphic>()) return graphic->Area();
    return {glm::vec2(-0.5f), glm::vec2(0.5f)};
}

void TakeSizeOfPicture(const SceneObject& object, glm::vec2& size, glm::vec2& offset) {
    // Only when both sides are 0. A picture from (0, 0) to (2, 4) gives the size (2, 4) and shifts
    // the offset by its centre (1, 2), as boxes and capsules lie around their offset.
    if (size != glm::vec2(0)) return;
    const Rect picture = PictureOf(object);
    size = picture.Size();
    offset += picture.Centre();
}

} // namespace

bool Collider::IsTouching(const Collider& other) const { return world.System<Physics>().AreTouching(*this, other); }

// The point is an outline too, with one corner and radius 0, so the same test serves every shape.
bool Collider::Contains(const ScreenPoint& point) const { return Touching(InWorld(), {{{point.world}, 1, 0}}); }

glm::vec2 Collider::ToWorld(glm::vec2 point) const {
    return glm::vec2(object->transform.World() * glm::vec3(point + offset, 0));
}

void Collider::EnterLists() {
    world.System<Input>().AddTarget(*this);
    world.System<Physics>().Add(*this);
}

void Collider::LeaveLists() {
    world.System<Input>().RemoveTarget(*this);
    world.System<Physics>().Remove(*this);
}

std::vector<Outline> CircleCollider::InWorld() const {
    const glm::mat3& axes = object->transform.World().axes;
    // An outline has a single radius, so a stretched circle stays round and takes the larger
    // scale: 0.5 scaled by 2 and 3 becomes 1.5.
    return {{{ToWorld({0, 0})}, 1, radius * std::max(glm::length(axes[0]), glm::length(axes[1]))}};
}

void BoxCollider::OnWake() { TakeSizeOfPicture(*object, size, offset); }

std::vector<Outline> BoxCollider::InWorld() const {
    const glm::vec2 corner = size / 2.0f;
    return {
        {{ToWorld(-corner), ToWorld({corner.x, -corner.y}), ToWorld(corner), ToWorld({-corner.x, corner.y})}, 4, 0}};
}

void CapsuleCollider::OnWake() { TakeSizeOfPicture(*object, size, offset); }

std::vector<Outline> CapsuleCollider::InWorld() const {
    const glm::vec2 centre = ToWorld({0, 0});
    glm::vec2 along = ToWorld({size.x / 2, 0}) - centre;
    glm::vec2 across = ToWorld({0, size.y / 2}) - centre;
    // Compared after scaling, which may turn the shorter side into the longer. Unscaled, 4 by 2
    // gives radius 1 and straight 1: circles 1 to each side of the centre and a 2 by 2 box between
    // them, 4 long in all.
    if (glm::length(along) < glm::length(across)) std::swap(along, across);
    const float radius = glm::length(across);
    const float straight = glm::length(along) - radius;
    // Length and width are equal here, so one circle is the whole shape.
    if (!(straight > 0)) return {{{centre}, 1, radius}};
    along = glm::normalize(along) * straight;
    return {
        {{centre - along}, 1, radius},
        {{centre + along}, 1, radius},
        {{centre - along - across, centre + along - across, centre + along + across, centre - along + across}, 4, 0}};
}

void PolygonCollider::OnWake() {
    if (!points.empty()) return;
    const auto [low, high] = PictureOf(*object);
    // The offset is left alone, unlike that of a box, since these points already hold the
    // picture's place.
    points = {low, {high.x, low.y}, high, {low.x, high.y}};
}

std::vector<Outline> PolygonCollider::InWorld() const {
    // The parts are kept in the object's own units and cut anew only when the points have changed;
    // a moved object just needs its corners placed again.
    if (points != cutPoints) {
        parts = ConvexParts(points);
        cutPoints = points;
    }
    std::vector<Outline> placed = parts;
    for (Outline& part : placed) {
        for (glm::vec2& corner : std::span(part.corners).first(part.count)) corner = ToWorld(corner);
    }
    return placed;
}

void EdgeCollider::OnWake() {
    if (!points.empty()) return;
    const Rect picture = PictureOf(*object);
    points = {{picture.low.x, picture.Centre().y}, {picture.high.x, picture.Centre().y}};
}

std::vector<Outline> EdgeCollider::InWorld() const {
    std::vector<Outline> lines;
    for (std::size_t i = 1; i < points.size(); ++i) {
        lines.push_back({{ToWorld(points[i - 1]), ToWorld(points[i])}, 2, 0});
    }
    return lines;
}

std::vector<Outline> CompositeCollider::InWorld() const {
    std::vector<Outline> all;
    for (const Ref<Collider>& part : parts) {
        // Asking itself would never end. Each part is placed by its own object and offset; those
        // of the composite play no role.
        if (!part || part.Get() == this) continue; // "." may name the first collider of the object
        std::ranges::copy(part->InWorld(), std::back_inserter(all));
    }
    return all;
}

} // namespace Engine
