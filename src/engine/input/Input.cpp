#include "engine/input/Input.h"

#include <algorithm>

namespace Engine {

Input::Input(World& world) : world(world) { world.Every(Step::Input, this, &Input::Advance); }

void Input::RemoveTarget(const Component& target) {
    std::erase_if(targets, [&](const Target& each) { return each.component == &target; });
}

void Input::Advance(float) {
    std::erase_if(touches, [](const Touch& touch) { return touch.phase >= Touch::Phase::Ended; });
    for (Touch& touch : touches) touch.phase = Touch::Phase::Stationary;
    while (!events.empty() && CanTake(events.front())) {
        const Event event = events.front();
        events.pop_front();
        std::visit([this](const auto& each) { Take(each); }, event);
    }
    Hover();
}

// A finger that comes and goes within one frame must be seen to do both, so the second waits for the next frame.
bool Input::CanTake(const Event& event) const {
    const auto* touch = std::get_if<Touch>(&event);
    if (!touch) return true;
    const auto present = std::ranges::find(touches, touch->finger, &Touch::finger);
    return present == touches.end() || present->phase == Touch::Phase::Stationary ||
           (present->phase == Touch::Phase::Moved && touch->phase == Touch::Phase::Moved);
}

void Input::Take(const Touch& touch) {
    const auto present = std::ranges::find(touches, touch.finger, &Touch::finger);
    if (present != touches.end()) {
        *present = touch;
    } else if (touch.phase == Touch::Phase::Began) {
        touches.push_back(touch);
    } else {
        return;
    }

    std::erase_if(separators, [](const Presence& separator) { return !separator.IsPresent(); });
    if (touch.phase == Touch::Phase::Began && !pointingFinger && separators.empty()) {
        pointingFinger = touch.finger;
        Move(touch.position);
        Press();
    } else if (pointingFinger == touch.finger) {
        Move(touch.position);
        if (touch.phase < Touch::Phase::Ended) return;
        Release(touch.phase == Touch::Phase::Ended);
        pointingFinger.reset();
        isPointing = false;
    }
}

void Input::Take(const PointerChange& change) {
    Move(change.position);
    if (change.kind == PointerChange::Kind::Pressed) Press();
    if (change.kind == PointerChange::Kind::Released) Release(true);
}

void Input::Take(const TypedText& typed) {
    if (typist) typist->OnTyped(typed.text);
}

void Input::Move(glm::vec2 pixels) {
    const bool moved = pixels != pointer.pixels;
    pointer = {pixels, toWorld(pixels)};
    isPointing = true;
    Hover();
    if (moved) Tell(pressed, &IPointerListener::OnPointerDragged);
}

void Input::Press() {
    if (std::exchange(isDown, true)) return;
    pressFrame = world.clock.Frame();
    lastPressed = pressed = hovered;
    Tell(pressed, &IPointerListener::OnPointerPressed);
}

void Input::Release(bool canClick) {
    if (!std::exchange(isDown, false)) return;
    const Ref<SceneObject> released = std::exchange(pressed, nullptr);
    const bool clicked = canClick && released == Touched();
    Tell(released, &IPointerListener::OnPointerReleased);
    if (clicked) Tell(released, &IPointerListener::OnPointerClicked);
}

void Input::Hover() {
    const Ref<SceneObject> touched = isPointing ? Touched() : nullptr;
    if (touched == hovered) return;
    hovered = touched;
    Tell(hovered, &IPointerListener::OnPointerEntered);
}

void Input::Tell(const Ref<SceneObject>& object, void (IPointerListener::*what)()) {
    if (object) object->Tell<IPointerListener>([&](IPointerListener& listener) { (listener.*what)(); });
}

Ref<SceneObject> Input::Touched() const {
    const Target* front = nullptr;
    for (const Target& target : targets) {
        if (!target.area->Contains(pointer)) continue;
        if (!front || IsInFront(*target.component->object, *front->component->object)) front = &target;
    }
    if (!front) return nullptr;
    Ref<SceneObject> object = front->component->object;
    while (front->area->PassesTouchesUp() && object && !object->Get<IPointerListener>()) object = object->Parent();
    return object;
}

} // namespace Engine
