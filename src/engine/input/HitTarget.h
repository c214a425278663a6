#pragma once

#include <compare>

#include <glm/vec2.hpp>

#include "engine/scene/Ref.h"

namespace Engine {

class SceneObject;

// Where the pointer or a finger is.
struct ScreenPoint {
    glm::vec2 pixels{0}; // from the lower left corner of the screen
    glm::vec2 world{0};  // what the main camera shows there
};

// How far in front something is drawn. Equal ones go by the hierarchy: what comes later lies in front.
struct DrawingOrder {
    int layer = 0; // place in the list of sorting layers
    int order = 0; // within the layer

    auto operator<=>(const DrawingOrder&) const = default;
};

// A component that draws its object, or a canvas that draws all below it.
class IDrawn {
public:
    virtual ~IDrawn() = default;
    virtual DrawingOrder Order() const = 0;
};

// A component that can be touched: a collider, a button, an image that blocks input. While it is live it stands in
// the list of `Input`, and takes touches from whatever is drawn behind it.
class IHitTarget {
public:
    virtual ~IHitTarget() = default;
    virtual bool Contains(const ScreenPoint& point) const = 0;
    // Whether an object that doesn't listen leaves its touches to its parent, as a button's label does.
    virtual bool PassesTouchesUp() const = 0;
};

// A component that hears of touches on its object. Disabled ones hear of them too.
class IPointerListener {
public:
    virtual ~IPointerListener() = default;
    virtual void OnPointerEntered() {}
    virtual void OnPointerPressed() {}
    virtual void OnPointerDragged() {}  // moved since the press, wherever it is now
    virtual void OnPointerReleased() {} // the press was here, wherever the pointer is now
    virtual void OnPointerClicked() {}  // pressed and released here; comes after the release

    // Whether it is dragged: it hears of the finger that took it, and of no other until that is lifted.
    virtual bool StaysWithFinger() const { return false; }
};

// By what draws the object itself, else its first drawn descendant, else what it lies on.
DrawingOrder DrawingOrderOf(const SceneObject& object);
// Whether the first is drawn in front of the second.
bool IsInFront(const SceneObject& first, const SceneObject& second);

} // namespace Engine
