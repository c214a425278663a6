#include "engine/draw/TrailRenderer.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Functions {

using namespace Engine;

// Gives a trail its colour, and has it lie over the game.
class TrailRendering : public Component {
public:
    Ref<TrailRenderer> trail;
    Colour color;

    void SetColor(Colour value) {
        color = value;
        object->Get<TrailRenderer>()->material.colour = value;
    }

protected:
    void OnStart() override {
        trail->sortingLayer = "UI";
        trail->sortingOrder = 1;
        SetColor(color);
    }
};

COMPONENT(TrailRendering, Component, FIELDS(trail, color) OPERATIONS(SetColor))

} // namespace Quillo::Functions
