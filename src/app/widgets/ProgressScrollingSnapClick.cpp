/*
 * Moves a row of items sideways, by drag or by tap. A drag runs from StartDrag to EndDrag, which
 * picks the item in `current`; OnFrame then eases the panel to that item's place. A tap goes to
 * StartClickable instead, which turns the easing off and shifts the row by one step at most. Both
 * ways share `current` and `clicked`, so each goes on from where the other left off.
 */
#include "app/widgets/ProgressScrollingSnapClick.h"

#include <cmath>

#include "engine/draw/Graphic.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo {

using namespace Engine;

COMPONENT(ProgressScrollingSnapClick, Component, FIELDS(scrollPanel) OPERATIONS(StartDrag, EndDrag, StartClickable))

void ProgressScrollingSnapClick::OnStart() {
    items = scrollPanel->object->Children();
    // With fewer than two items `distance` stays 0, and the place of rest is 0 as well.
    if (items.size() < 2) return;
    const auto place = [&](int index) { return items[index]->Get<Rectangle>()->AnchoredPosition().x; };
    distance = static_cast<int>(std::abs(place(1) - place(0)));
}

void ProgressScrollingSnapClick::SetPlace(float x) {
    scrollPanel->SetAnchoredPosition({x, scrollPanel->AnchoredPosition().y});
}

void ProgressScrollingSnapClick::Scale(int index, float size) {
    // An index outside the row is ignored, so callers may name a neighbour of the first or last
    // item.
    if (Has(index)) items[index]->transform.SetLocalScale({size, size, 1});
}

void ProgressScrollingSnapClick::StartDrag() {
    isDragging = snaps = true;
    dragStart = Place();
}

void ProgressScrollingSnapClick::EndDrag() {
    constexpr float farEnough = 40;
    isDragging = false;
    // Places in the row are zero or negative. From -300 to -200 this is 100, so the item before is
    // chosen; from -300 to -400 it is -100, so the next one. Within 40 either way `current` stays,
    // and the row slides back.
    const float wayBack = std::abs(dragStart) - std::abs(Place());
    if (Place() >= 0) {
        current = 0;
    } else if (wayBack > farEnough) {
        Log::Info("Icons moving right");
        if (Has(current - 1)) --current;
        Scale(clicked - 1, 0.5f);
    } else if (wayBack < -farEnough) {
        Log::Info("Icons moving left");
        if (Has(current + 1)) ++current;
        Scale(clicked + 1, 0.5f);
    }
}

void ProgressScrollingSnapClick::OnFrame() {
    if (!snaps || isDragging) return;
    // With a distance of 200 and `current` at 2 the row comes to rest at -400.
    SetPlace(Blend(Place(), static_cast<float>(-distance * current), world.clock.FrameSeconds() * 10));
}

void ProgressScrollingSnapClick::StartClickable(int position) {
    constexpr float side = 3; // in the world
    snaps = false;
    // The old item shrinks before the new one grows, so an item that is tapped twice ends up
    // large.
    Scale(std::exchange(clicked, position), 0.5f);
    Scale(clicked, 1);
    const float x = world.System<Input>().Pointer().world.x;
    if (std::abs(x) > side) Step(x < 0 ? -1 : 1);
}

void ProgressScrollingSnapClick::Step(int by) {
    if (!Has(current + by)) return;
    current += by;
    SetPlace(Place() - static_cast<float>(by * distance));
    Scale(clicked - by, 0.5f);
}

void ProgressScrollingSnapClick::OnPointerPressed() {
    pressedAt = pointer = world.System<Input>().Pointer().world.x;
    wasDragged = false;
}

void ProgressScrollingSnapClick::OnPointerDragged() {
    constexpr float tremble = 0.2f; // of a tap
    const float x = world.System<Input>().Pointer().world.x;
    // `pointer` isn't moved on here, so the first real move makes up for the whole way since the
    // press.
    if (!wasDragged && std::abs(x - pressedAt) < tremble) return;
    if (!std::exchange(wasDragged, true)) StartDrag();
    Transform& transform = scrollPanel->object->transform;
    transform.SetPosition(transform.Position() + glm::vec3(x - std::exchange(pointer, x), 0, 0));
}

void ProgressScrollingSnapClick::OnPointerReleased() {
    if (wasDragged) EndDrag();
}

void ProgressScrollingSnapClick::OnPointerClicked() {
    // `wasDragged` holds until the next press, so a click that ends a drag doesn't count as a tap.
    if (wasDragged) return;
    for (std::size_t i = 0; i < items.size(); ++i) {
        const Ref<Graphic> picture = items[i]->Get<Graphic>();
        if (picture && picture->IsAt(world.System<Input>().Pointer())) return StartClickable(static_cast<int>(i));
    }
}

} // namespace Quillo
