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

Outline Collider::InWorld() const {
    const Placement& place = object->transform.World();
    Outline outline = Shape();
    for (std::size_t i = 0; i < outline.count; ++i) {
        outline.corners[i] = glm::vec2(place * glm::vec3(outline.corners[i] + offset, 0));
    }
    outline.radius *= std::max(glm::length(place.axes[0]), glm::length(place.axes[1]));
    return outline;
}

bool Collider::Contains(const ScreenPoint& point) const { return Touching(InWorld(), {{point.world}, 1, 0}); }

void Collider::EnterLists() {
    world.System<Input>().AddTarget(*this);
    world.System<Physics>().Add(*this);
}

void Collider::LeaveLists() {
    world.System<Input>().RemoveTarget(*this);
    world.System<Physics>().Remove(*this);
}

Outline CircleCollider::Shape() const { return {{glm::vec2(0)}, 1, radius}; }

void BoxCollider::OnWake() {
    if (size != glm::vec2(0)) return;
    Rect bounds{glm::vec2(-0.5f), glm::vec2(0.5f)};
    if (const Ref<SpriteRenderer> renderer = object->Get<SpriteRenderer>(); renderer && renderer->sprite) {
        bounds = renderer->Bounds();
    } else if (const Ref<Graphic> graphic = object->Get<Graphic>()) {
        bounds = graphic->Area();
    }
    size = bounds.Size();
    offset += bounds.Centre();
}

Outline BoxCollider::Shape() const {
    const glm::vec2 corner = size / 2.0f;
    return {{-corner, {corner.x, -corner.y}, corner, {-corner.x, corner.y}}, 4, 0};
}

} // namespace Engine
