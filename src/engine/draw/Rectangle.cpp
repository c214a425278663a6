/*
 * Works out areas from anchors and keeps objects in step with their parents. `origin` is the
 * anchor point in the parent's units as of the last `Follow`, which moves the object by whatever
 * that point has moved since. Positions are therefore read and written only after a `Follow`.
 */
#include "engine/draw/Rectangle.h"

#include <utility>

#include <glm/common.hpp>

#include "engine/draw/Layout.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Rectangle, Component, FIELDS(size, lowerAnchor, upperAnchor, pivot, origin))

void Rectangle::EnterLists() { world.System<Layout>().rectangles.push_back(this); }

void Rectangle::LeaveLists() { std::erase(world.System<Layout>().rectangles, this); }

void Rectangle::SetAnchors(glm::vec2 lower, glm::vec2 upper) {
    // The first call catches up with the parent under the old anchors, the second moves the object
    // with the new ones. If the anchor point goes from 0 to 100, an object at 10 goes to 110 and
    // stays 10 away from it.
    Follow();
    lowerAnchor = lower;
    upperAnchor = upper;
    Follow();
}

void Rectangle::SetPivot(glm::vec2 value) {
    Follow();
    pivot = value;
    Follow();
}

glm::vec2 Rectangle::AnchoredPosition() {
    Follow();
    return glm::vec2(object->transform.LocalPosition()) - origin;
}

void Rectangle::SetAnchoredPosition(glm::vec2 value) {
    Follow();
    object->transform.SetLocalPosition({origin + value, object->transform.LocalPosition().z});
}

void Rectangle::SetLowerOffset(glm::vec2 value) {
    // The upper offset stays. With size 100, pivot 0.5 and position 0, raising the lower offset
    // from -50 to -30 gives size 80 and position 10, and the upper one is still 50.
    const glm::vec2 change = value - LowerOffset();
    size -= change;
    SetAnchoredPosition(AnchoredPosition() + change * (1.0f - pivot));
}

void Rectangle::SetUpperOffset(glm::vec2 value) {
    const glm::vec2 change = value - UpperOffset();
    size += change;
    SetAnchoredPosition(AnchoredPosition() + change * pivot);
}

Ref<Rectangle> Rectangle::Above() const {
    const Ref<SceneObject> parent = object->Parent();
    return parent ? parent->Get<Rectangle>() : nullptr;
}

Rect Rectangle::Area() {
    glm::vec2 whole = size;
    // Asks the parents only when the anchors lie apart. Size -20 with anchors 0 and 1 in a parent
    // 200 wide gives 180, from -90 to 90 around a middle pivot.
    if (lowerAnchor != upperAnchor) {
        if (const Ref<Rectangle> above = Above()) whole += (upperAnchor - lowerAnchor) * above->Area().Size();
    }
    return {-pivot * whole, (1.0f - pivot) * whole};
}

std::array<glm::vec3, 4> Rectangle::Corners() {
    Follow();
    const Rect area = Area();
    const Placement& place = object->transform.World();
    const auto corner = [&](float x, float y) { return place * glm::vec3(x, y, 0); };
    return {corner(area.low.x, area.low.y), corner(area.low.x, area.high.y), corner(area.high.x, area.high.y),
            corner(area.high.x, area.low.y)};
}

bool Rectangle::TakeChange() {
    // Has to come first, as it can move the object.
    Follow();
    const Rect area = Area();
    const std::uint32_t version = object->transform.Version();
    const bool changed = area != areaThen || version != versionThen;
    areaThen = area;
    versionThen = version;
    return changed;
}

void Rectangle::Follow() {
    const SceneObject* parent = object->Parent().Get();
    glm::vec2 next(0);
    if (const Ref<Rectangle> above = Above()) {
        // Parents go first, so that a change further up arrives here in the same call.
        above->Follow();
        next = above->Area().At(glm::mix(lowerAnchor, upperAnchor, pivot));
    }
    const glm::vec2 change = next - std::exchange(origin, next);
    // Under another parent it stays where it was put.
    const bool hasMoved = parentThen && parentThen != parent;
    parentThen = parent;
    // `origin` is renewed even if the object stays. On the first call there is no earlier parent,
    // so a position counted from the anchors is shifted to the parent's (0, 0).
    if (!hasMoved && change != glm::vec2(0)) {
        object->transform.SetLocalPosition(object->transform.LocalPosition() + glm::vec3(change, 0));
    }
}

} // namespace Engine
