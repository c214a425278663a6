/*
 * Sizes the active children of an object and lines them up in a row or a column, with the same
 * code for both: `axis` picks the side that counts and `direction` the way to go. The first pass
 * sizes and measures, the second places, since the beginning of the line depends on its whole
 * length. Layout calls Arrange for each group that is on its list.
 */
#include "engine/draw/LayoutGroup.h"

#include <glm/common.hpp>

#include "engine/draw/Layout.h"
#include "engine/draw/LayoutElement.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(LayoutElement, Component, FIELDS(minimum, preferred))
COMPONENT(HorizontalLayoutGroup, Component, FIELDS(spacing, alignment))
COMPONENT(VerticalLayoutGroup, Component, FIELDS(spacing, alignment))

void LayoutGroup::EnterLists() { world.System<Layout>().groups.push_back(this); }

void LayoutGroup::LeaveLists() { std::erase(world.System<Layout>().groups, this); }

void LayoutGroup::Arrange() {
    const int axis = line == Line::Row ? 0 : 1;
    const Ref<Rectangle> whole = object->Get<Rectangle>();
    std::vector<Ref<Rectangle>> items;
    float length = 0;
    for (const Ref<SceneObject>& child : object->Children()) {
        const Ref<Rectangle> rectangle = child->Get<Rectangle>();
        if (!rectangle || !child->IsActive()) continue;
        rectangle->Follow(); // or it would do so after it was placed
        if (const Ref<LayoutElement> element = child->Get<LayoutElement>()) {
            const glm::vec2 wanted = glm::max(element->minimum, element->preferred);
            const glm::vec2 present = rectangle->Area().Size();
            for (const int each : {0, 1}) {
                // Both axes are sized, not only that of the line. The measured difference is
                // added: wanted 120 and present 100 make `size` grow by 20.
                if (wanted[each] > 0) rectangle->size[each] += wanted[each] - present[each];
            }
        }
        // Measured after the sizing above. Spacing stands between items, so the first adds none.
        length += rectangle->Area().Size()[axis] + (items.empty() ? 0 : spacing);
        items.push_back(rectangle);
    }

    const Rect area = whole ? whole->Area() : Rect{};
    // Upwards is positive, so a column begins at the upper edge and counts down.
    const float direction = line == Line::Row ? 1 : -1;
    const auto beginning = [&](const Rect& rect) { return line == Line::Row ? rect.low.x : rect.high.y; };
    // A column of 340 in a height of 400, aligned at 0.5, begins 30 below the upper edge.
    float next = beginning(area) + direction * (area.Size()[axis] - length) * alignment;
    for (const Ref<Rectangle>& item : items) {
        const Rect own = item->Area();
        Transform& transform = item->object->transform;
        // Centred across the line; the next statement replaces the value along it.
        glm::vec3 place(area.Centre() - own.Centre(), transform.LocalPosition().z);
        // With `next` at 30 and an item that reaches from -50 to 50 around its origin, the origin
        // goes to 80.
        place[axis] = next - beginning(own);
        if (place != transform.LocalPosition()) transform.SetLocalPosition(place);
        next += direction * (own.Size()[axis] + spacing);
    }
}

} // namespace Engine
