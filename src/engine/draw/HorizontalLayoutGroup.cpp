/*
 * Sizes the active children of an object and sets them side by side. Arrange goes over them twice:
 * first it sizes each and adds up the widths, then it places them, since where the first one
 * stands depends on the width of the whole row.
 */
#include "engine/draw/HorizontalLayoutGroup.h"

#include <glm/common.hpp>

#include "engine/draw/Layout.h"
#include "engine/draw/LayoutElement.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(LayoutElement, Component, FIELDS(minimum, preferred))
COMPONENT(HorizontalLayoutGroup, Component, FIELDS(spacing, alignment))

void HorizontalLayoutGroup::OnEnabled() { world.System<Layout>().rows.push_back(this); }

void HorizontalLayoutGroup::OnDisabled() { std::erase(world.System<Layout>().rows, this); }

void HorizontalLayoutGroup::Arrange() {
    const Ref<Rectangle> whole = object->Get<Rectangle>();
    std::vector<Ref<Rectangle>> row;
    float width = 0;
    for (const Ref<SceneObject>& child : object->Children()) {
        const Ref<Rectangle> rectangle = child->Get<Rectangle>();
        if (!rectangle || !child->IsActive()) continue;
        if (const Ref<LayoutElement> element = child->Get<LayoutElement>()) {
            const glm::vec2 wanted = glm::max(element->minimum, element->preferred);
            const glm::vec2 present = rectangle->Area().Size();
            for (const int axis : {0, 1}) {
                // The difference is added, measured on the area as it is now: wanted 120 and
                // present 100 make `size` grow by 20. An axis where 0 is wanted keeps its size.
                if (wanted[axis] > 0) rectangle->size[axis] += wanted[axis] - present[axis];
            }
        }
        width += rectangle->Width() + (row.empty() ? 0 : spacing);
        row.push_back(rectangle);
    }

    const Rect area = whole ? whole->Area() : Rect{};
    // Alignment shares out the room that is left: 400 wide with a row of 340 at 0.5 begins 30 from
    // the left. A row that is too wide sticks out by the same rule.
    float left = area.low.x + (area.Size().x - width) * alignment;
    for (const Ref<Rectangle>& rectangle : row) {
        const Rect own = rectangle->Area();
        Transform& transform = rectangle->object->transform;
        const glm::vec3 place(left - own.low.x, area.Centre().y - own.Centre().y, transform.LocalPosition().z);
        // A child that stands right already is not touched.
        if (place != transform.LocalPosition()) transform.SetLocalPosition(place);
        left += own.Size().x + spacing;
    }
}

} // namespace Engine
