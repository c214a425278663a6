#pragma once

#include "engine/base/Rect.h"
#include "engine/draw/Visual.h"

namespace Engine {

class Canvas;

// A visible part of the interface. It lies on the nearest canvas above and fills its object's rectangle.
class Graphic : public Visual {
public:
    // Fades what is drawn to this alpha, in seconds of the game's time. The colour and its own alpha stay.
    void FadeTo(float alpha, float seconds);
    float DrawnAlpha() const;

    // Passing, as of a pressed button.
    Colour shade;

    // Without a rectangle, as large as what it shows.
    Rect Area() const;
    Rect AreaOnScreen() const; // in pixels; around it, when it is turned
    bool IsAt(const ScreenPoint& point) const { return Area().Contains(ToOwn(point.pixels)); }
    // From pixels of the screen.
    glm::vec2 ToOwn(glm::vec2 pixels) const;

    DrawingOrder Order() const override;
    Placement View() const override;

protected:
    virtual glm::vec2 NaturalSize() const = 0;
    // All that colours what is drawn.
    Colour Tint() const { return colour * shade * Colour{1, 1, 1, DrawnAlpha()}; }

private:
    struct Fade {
        float from = 1, to = 1;
        double start = 0;
        float seconds = 0;
    };
    Fade fade;
};

} // namespace Engine
