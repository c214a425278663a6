#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/Widget.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

class Rectangle;

// A knob that a finger moves along a bar, from left to right.
class Slider : public Widget {
public:
    float least = 0;
    float greatest = 1;
    float value = 0;       // as scenes set it; code uses `SetValue`
    Ref<Rectangle> handle; // inside the bar
    Ref<Image> filled;     // from the left up to the value
    SceneEvent<float> changed;

    // Held between least and greatest.
    void SetValue(float next);

    void OnPointerPressed() override;
    void OnPointerDragged() override { Follow(); }
    bool StaysWithFinger() const override { return true; }

private:
    // In parts of the bar.
    virtual float HandleLength() const { return 0; }

    void Show() override;
    void OnTapped() override {}
    void Follow();
};

// Its handle is as long as the part that is seen of something larger.
class ScrollBar final : public Slider {
public:
    float seen = 0.2f;

private:
    float HandleLength() const override { return seen; }
};

} // namespace Engine
