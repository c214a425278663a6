#pragma once

#include "engine/input/HitTarget.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

class Graphic;

// Can be tapped. Its picture is an image or another graphic on the same object, which darkens while it is pressed.
class Button : public Component, public IHitTarget, public IPointerListener {
public:
    bool interactable = true;
    SceneEvent<> clicked;

    bool Contains(const ScreenPoint& point) const override;
    bool PassesTouchesUp() const override { return false; }
    void OnPointerPressed() override { isPressed = true; }
    void OnPointerReleased() override { isPressed = false; }
    void OnPointerClicked() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    bool isPressed = false;
};

} // namespace Engine
