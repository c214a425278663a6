#include "engine/draw/Widget.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Widget, Component, FIELDS(interactable))

namespace {

// In seconds. Small children tap twice or more, and the later taps are not meant for what appears after the first.
constexpr double secondTap = 0.5;

} // namespace

void Widget::EnterLists() {
    world.System<Input>().AddTarget(*this);
    appeared = world.clock.Now();
}

void Widget::LeaveLists() {
    world.System<Input>().RemoveTarget(*this);
    isPressed = false;
    left = world.clock.Now();
}

bool Widget::Contains(const ScreenPoint& point) const {
    const Ref<Graphic> graphic = object->Get<Graphic>();
    return graphic && graphic->IsAt(point);
}

void Widget::OnPointerPressed() {
    isPressed = true;
    const double now = world.clock.Now();
    isMeant = interactable && now - strayPress > secondTap && !IsNewHere();
    if (!isMeant) strayPress = now;
}

// Whether another one was seen here a moment ago: it has gone, or lies behind.
bool Widget::IsNewHere() const {
    const Ref<Graphic> graphic = object->Get<Graphic>();
    const double recently = world.clock.Now() - secondTap;
    const auto wasSeen = [&](const Ref<Widget>& other) {
        const bool wasThere =
            other->IsLive() ? appeared > recently && other->appeared < appeared : other->left > recently;
        const Ref<Graphic> seen = wasThere ? other->object->Get<Graphic>() : nullptr;
        return seen && graphic && !graphic->AreaOnScreen().Overlap(seen->AreaOnScreen()).IsEmpty();
    };
    return std::ranges::any_of(world.scenes.All(), [&](const Ref<Scene>& scene) {
        return std::ranges::any_of(scene->GetBelow<Widget>(SceneObject::Which::All), wasSeen);
    });
}

void Widget::OnPointerClicked() {
    if (IsEnabled() && interactable && isMeant) OnTapped();
}

void Widget::OnFrame() {
    if (const Ref<Graphic> graphic = object->Get<Graphic>()) {
        const float light = isPressed && interactable ? 0.8f : 1;
        graphic->shade = {light, light, light, interactable ? 1 : 0.5f};
    }
    Show();
}

} // namespace Engine
