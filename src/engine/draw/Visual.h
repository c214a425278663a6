#pragma once

#include <string>

#include <glm/vec2.hpp>

#include "engine/base/Colour.h"
#include "engine/base/Enumeration.h"
#include "engine/input/HitTarget.h"
#include "engine/scene/Component.h"

namespace Engine {

class Painter;
struct Placement;

// Where something is seen, when there are masks.
ENUMERATION(MaskInteraction, None, VisibleInsideMask, VisibleOutsideMask)

// A component that shows something at its object's place: a sprite, an image, a text, a character.
class Visual : public Component, public IDrawn {
public:
    Colour colour; // multiplies that of what is shown
    MaskInteraction maskInteraction = MaskInteraction::None;

    // `place` takes the object's own units to the screen.
    virtual void Draw(Painter& painter, const Placement& place) = 0;
    // From the world to the screen, as the main camera sees it.
    virtual Placement View() const;
};

struct Material {
    Colour colour;              // multiplies that of what is drawn
    glm::vec2 textureOffset{0}; // in parts of the picture, which goes on at its other side
};

// Shows itself among everything in the world, whatever its object lies on.
class Renderer : public Visual {
public:
    std::string sortingLayer = "Default";
    int sortingOrder = 0; // within the layer; what has more lies in front
    Material material;

    void SetSortingLayer(std::string layer) { sortingLayer = std::move(layer); }
    void SetSortingOrder(int order) { sortingOrder = order; }

    DrawingOrder Order() const override;
};

} // namespace Engine
