#include "engine/draw/Button.h"

#include "engine/draw/Graphic.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Button, Component, FIELDS(interactable, clicked))

void Button::OnEnabled() { world.System<Input>().AddTarget(*this); }

void Button::OnDisabled() {
    world.System<Input>().RemoveTarget(*this);
    isPressed = false;
}

bool Button::Contains(const ScreenPoint& point) const {
    const Ref<Graphic> graphic = object->Get<Graphic>();
    return graphic && graphic->IsAt(point);
}

void Button::OnPointerClicked() {
    if (IsEnabled() && interactable) clicked.Raise();
}

void Button::OnFrame() {
    const Ref<Graphic> graphic = object->Get<Graphic>();
    if (!graphic) return;
    const float light = isPressed && interactable ? 0.8f : 1;
    graphic->shade = {light, light, light, interactable ? 1 : 0.5f};
}

} // namespace Engine
