#include "engine/draw/Visual.h"

#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

RECORD(Material, FIELDS(colour, textureOffset))
COMPONENT(Visual, Component, FIELDS(colour, maskInteraction))
COMPONENT(Renderer, Visual, FIELDS(sortingLayer, sortingOrder, material) OPERATIONS(SetSortingLayer, SetSortingOrder))

Placement Visual::View() const { return world.System<Drawing>().MainView(); }

DrawingOrder Renderer::Order() const { return world.System<Drawing>().OrderIn(sortingLayer, sortingOrder); }

} // namespace Engine
