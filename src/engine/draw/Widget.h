#pragma once

#include "engine/draw/Graphic.h"

namespace Engine {

// A part of the interface that can be tapped. It is as large as the image or text on its object, which darkens while it
// is pressed. Where another one was seen a moment ago, it takes no tap until nobody has tapped for half a second.
class Widget : public Component, public IHitTarget, public IPointerListener {
public:
    bool interactable = true;

    bool Contains(const ScreenPoint& point) const override;
    bool PassesTouchesUp() const override { return false; }
    void OnPointerPressed() override;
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
    bool IsNewHere() const;

    bool isPressed = false;
    bool isMeant = false; // the last press
    double appeared = 0, left = -1;
    double strayPress = -1; // the last one that was not meant
};

} // namespace Engine
