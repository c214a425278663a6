#include "engine/input/Input.h"

#include <algorithm>

#include <glm/geometric.hpp>

namespace Engine {

namespace {

// In pixels. A thumb that only rests on a thing, or has slid off, leaves it to the finger that comes to drag it.
constexpr float trembling = 25;

} // namespace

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
    for (Pointing& finger : pointings) Hover(finger);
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
    const bool isKnown = std::ranges::count(pointings, touch.finger, &Pointing::id) > 0;
    if (!isKnown && (touch.phase != Touch::Phase::Began || !separators.empty())) return;
    Pointing& finger = Get(touch.finger);
    if (touch.phase == Touch::Phase::Began) {
        Release(finger, false); // when nobody has told that it had left
        Move(finger, touch.position);
        return Press(finger);
    }
    Move(finger, touch.position);
    if (touch.phase < Touch::Phase::Ended) return;
    Release(finger, touch.phase == Touch::Phase::Ended);
    std::erase_if(pointings, [&](const Pointing& each) { return each.id == touch.finger; });
}

void Input::Take(const PointerChange& change) {
    Pointing& pointer = Get(mouse);
    Move(pointer, change.position);
    if (change.kind == PointerChange::Kind::Pressed) Press(pointer);
    if (change.kind == PointerChange::Kind::Released) Release(pointer, true);
}

void Input::Take(const TypedText& typed) {
    if (typist) typist->OnTyped(typed.text);
}

void Input::CancelTouches() {
    std::erase_if(events, [](const Event& event) { return std::holds_alternative<Touch>(event); });
    for (const Touch& touch : touches) Add(Touch{touch.finger, Touch::Phase::Cancelled, touch.position});
}

ScreenPoint Input::PointerOn(const SceneObject& held) const {
    const auto holds = [&](const Pointing& finger) { return !finger.isGuest && finger.pressed.Get() == &held; };
    const auto holder = std::ranges::find_if(pointings, holds);
    return holder == pointings.end() ? Pointer() : holder->place;
}

Input::Pointing& Input::Get(int id) {
    const auto known = std::ranges::find(pointings, id, &Pointing::id);
    return known == pointings.end() ? pointings.emplace_back(Pointing{id}) : *known;
}

void Input::Move(Pointing& finger, glm::vec2 pixels) {
    const bool moved = pixels != finger.place.pixels;
    finger.place = {pixels, toWorld(pixels)};
    acting = finger;
    Hover(finger);
    if (moved) Tell(finger, finger.pressed, &IPointerListener::OnPointerDragged);
}

void Input::Press(Pointing& finger) {
    if (std::exchange(finger.isDown, true)) return;
    pressFrame = world.clock.Frame();
    finger.start = finger.place.pixels;
    for (Pointing& other : pointings) {
        if (other.isGuest || !other.pressed || other.pressed != finger.hovered) continue;
        const bool drags =
            glm::distance(other.start, other.place.pixels) >= trembling && Touched(other.place) == other.pressed;
        (drags ? finger : other).isGuest = true;
    }
    finger.pressed = finger.hovered;
    Tell(finger, finger.pressed, &IPointerListener::OnPointerPressed);
}

void Input::Release(Pointing& finger, bool canClick) {
    if (!std::exchange(finger.isDown, false)) return;
    const Ref<SceneObject> released = std::exchange(finger.pressed, nullptr);
    const bool clicked = canClick && released == Touched(finger.place);
    Tell(finger, released, &IPointerListener::OnPointerReleased);
    if (clicked) Tell(finger, released, &IPointerListener::OnPointerClicked);
    finger.isGuest = false;
}

void Input::Hover(Pointing& finger) {
    const Ref<SceneObject> touched = Touched(finger.place);
    if (touched == finger.hovered) return;
    finger.hovered = touched;
    Tell(finger, touched, &IPointerListener::OnPointerEntered);
}

void Input::Tell(const Pointing& finger, const Ref<SceneObject>& object, void (IPointerListener::*what)()) {
    if (!object) return;
    acting = finger;
    object->Tell<IPointerListener>([&](IPointerListener& listener) {
        if (!finger.isGuest || !listener.StaysWithFinger()) (listener.*what)();
    });
}

Ref<SceneObject> Input::Touched(const ScreenPoint& place) const {
    const Target* front = nullptr;
    for (const Target& target : targets) {
        if (!target.area->Contains(place)) continue;
        if (!front || IsInFront(*target.component->object, *front->component->object)) front = &target;
    }
    if (!front) return nullptr;
    Ref<SceneObject> object = front->component->object;
    while (front->area->PassesTouchesUp() && object && !object->Get<IPointerListener>()) object = object->Parent();
    return object;
}

} // namespace Engine
