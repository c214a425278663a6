#include "engine/draw/Widget.h"

#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Widget, Component, FIELDS(interactable))

void Widget::EnterLists() { world.System<Input>().AddTarget(*this); }

void Widget::LeaveLists() {
    world.System<Input>().RemoveTarget(*this);
    isPressed = false;
}

bool Widget::Contains(const ScreenPoint& point) const {
    const Ref<Graphic> graphic = object->Get<Graphic>();
    return graphic && graphic->IsAt(point);
}

void Widget::OnPointerClicked() {
    if (IsEnabled() && interactable) OnTapped();
}

void Widget::OnFrame() {
    if (const Ref<Graphic> graphic = object->Get<Graphic>()) {
        const float light = isPressed && interactable ? 0.8f : 1;
        graphic->shade = {light, light, light, interactable ? 1 : 0.5f};
    }
    Show();
}

} // namespace Engine
