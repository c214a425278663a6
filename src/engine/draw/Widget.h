#pragma once

#include "engine/draw/Graphic.h"

namespace Engine {

// A part of the interface that can be tapped. It is as large as the image or text on its object, which darkens while it
// is pressed.
class Widget : public Component, public IHitTarget, public IPointerListener {
public:
    bool interactable = true;

    bool Contains(const ScreenPoint& point) const override;
    bool PassesTouchesUp() const override { return false; }
    void OnPointerPressed() override { isPressed = true; }
    void OnPointerReleased() override { isPressed = false; }
    void OnPointerClicked() override;

protected:
    void OnFrame() final;

private:
    void EnterLists() final;
    void LeaveLists() final;

    // Every frame, once its picture is as light as its state wants.
    virtual void Show() {}
    // When it is enabled and interactable.
    virtual void OnTapped() = 0;

    bool isPressed = false;
};

} // namespace Engine
