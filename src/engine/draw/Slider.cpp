/*
 * Turns the finger's place on a bar into a value, and the value into the handle's place and the
 * filled part. `Follow` goes through `SetValue`, which raises `changed`; `Show` only reads the
 * value.
 */
#include "engine/draw/Slider.h"

#include <algorithm>

#include "engine/draw/Rectangle.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Slider, Widget, FIELDS(least, greatest, value, handle, filled, changed) OPERATIONS(SetValue))
COMPONENT(ScrollBar, Slider, FIELDS(seen))

void Slider::SetValue(float next) {
    // The inner maximum keeps the bounds in order: with greatest below least, the result is least.
    next = std::clamp(next, least, std::max(least, greatest));
    if (std::exchange(value, next) != next) changed.Raise(next);
}

void Slider::OnPointerPressed() {
    Widget::OnPointerPressed();
    Follow();
}

// The middle of the handle goes where the finger is.
void Slider::Follow() {
    const Ref<Graphic> bar = object->Get<Graphic>();
    if (!bar || !IsEnabled() || !interactable) return;
    const Rect area = bar->Area();
    const float at = (bar->ToOwn(world.System<Input>().Pointer().pixels).x - area.low.x) / area.Size().x;
    const float length = HandleLength();
    // The handle's middle has only 1 - length to move in: with length 0.2, a finger at 0.9 gives
    // 1. A handle that fills the bar can't move.
    const float part = length < 1 ? (at - length / 2) / (1 - length) : 0;
    SetValue(Blend(least, greatest, part));
}

void Slider::Show() {
    const float part = greatest > least ? std::clamp((value - least) / (greatest - least), 0.0f, 1.0f) : 0;
    if (filled) filled->fill = part;
    if (!handle) return;
    // The reverse of `Follow`: part 0.5 and length 0.2 put the handle from 0.4 to 0.6.
    const float length = HandleLength(), from = part * (1 - length);
    handle->SetAnchors({from, handle->lowerAnchor.y}, {from + length, handle->upperAnchor.y});
}

} // namespace Engine
