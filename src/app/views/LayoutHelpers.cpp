/*
 * Small components that fit interface parts to other objects or to fixed sizes. Those that copy a
 * width run as routines, since they must wait a frame before they measure. The controller awaits
 * the routines of several elements in turn and then switches its row off. The rest set their
 * values directly, on start or when called.
 */
#include "app/views/LayoutHelpers.h"

#include "engine/draw/LayoutGroup.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

using namespace Engine;

COMPONENT(SetLayoutToScreenSize, Component, FIELDS(targetSize, layoutElement))
COMPONENT(MappingObjectWidthToCanvasWidth, Component, FIELDS(canvas))
COMPONENT(ObjectWidthToCanvasWidthController, Component,
          FIELDS(objectWidthsToAdjust) OPERATIONS(MapObjectWidthToCanvasWidth, TurnOffLayoutGroup))
COMPONENT(MessageHolderManager, Component,
          FIELDS(title, layoutElement, boxHolder) OPERATIONS(SetTitle, SetPreferredHeight, SetMessageHolderSize))
COMPONENT(ChangeTextSize, Component, FIELDS(textObject, textSize))
COMPONENT(DropdownHelper, Component)
COMPONENT(BackgroundScrollerScript, Component, FIELDS(objectToMatch, scrollSpeed) OPERATIONS(ScrollBackground))

Routine SetLayoutToScreenSize::SetWidth() {
    co_await NextFrame();
    // Leaves 40 units over: a target 1080 wide gives a minimum of 1040.
    layoutElement->minimum.x = targetSize->Width() - 40;
}

Routine MappingObjectWidthToCanvasWidth::MapObjectWidth() {
    co_await NextFrame();
    if (const Ref<LayoutElement> element = object->Get<LayoutElement>()) element->minimum = canvas->Area().Size();
}

Routine ObjectWidthToCanvasWidthController::MapObjectWidthToCanvasWidth() {
    // The routine is suspended between elements, so it walks a copy that changes to the list can't
    // disturb.
    const auto all = objectWidthsToAdjust;
    // Each element waits for a frame of its own, one after another, so three of them take at least
    // three frames. The row is switched off only after the last has its size.
    for (const Ref<MappingObjectWidthToCanvasWidth>& each : all) co_await each->MapObjectWidth();
    TurnOffLayoutGroup();
}

void ObjectWidthToCanvasWidthController::TurnOffLayoutGroup() {
    if (const Ref<HorizontalLayoutGroup> row = object->Get<HorizontalLayoutGroup>()) row->SetEnabled(false);
}

void MessageHolderManager::SetMessageHolderSize(MessageHolderSizes size) {
    // In the order of MessageHolderSizes, so Medium, at index 2, gives 425. The two must be kept
    // in step.
    constexpr float heights[] = {575, 480, 425, 350, 275};
    const auto index = static_cast<std::size_t>(size);
    // A value outside the table leaves the height alone; a negative one becomes huge in the cast
    // and fails here too.
    if (index < std::size(heights)) SetPreferredHeight(heights[index]);
}

void DropdownHelper::OnStart() {
    Rectangle& rectangle = *object->Get<Rectangle>();
    // Both anchors lie at height 0 and span the full width, so the offsets below are measured from
    // the parent's lower edge.
    rectangle.SetAnchors({0, 0}, {1, 0});
    rectangle.SetPivot({0.5f, 0});
    rectangle.SetAnchoredPosition({0, 0});
    rectangle.SetUpperOffset({0, 100});
    rectangle.SetLowerOffset({0, -100});
}

void BackgroundScrollerScript::ScrollBackground() {
    // Worked out from the position each time, not added up, so repeated calls at one place change
    // nothing. At speed 0.1 and x = 5 the offset is 0.5, half a picture.
    object->Get<Renderer>()->material.textureOffset = {scrollSpeed * objectToMatch->transform.Position().x, 0};
}

} // namespace Quillo::UI
