#include "app/motion/TrailRendering.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Functions {

using namespace Engine;

COMPONENT(TrailRendering, Component, FIELDS(trail, color) OPERATIONS(SetColor))

void TrailRendering::OnStart() {
    trail->sortingLayer = "UI";
    trail->sortingOrder = 1;
    SetColor(color);
}

void TrailRendering::SetColor(Colour value) {
    color = value;
    object->Get<TrailRenderer>()->material.colour = value;
}

} // namespace Quillo::Functions
