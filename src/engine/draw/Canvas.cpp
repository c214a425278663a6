/*
 * Gives interface its place in the drawing order and its way to the screen. The view comes from
 * the canvas above if there is one, else from the overlay's scale, else from a camera. Fit takes
 * the screen back through that view to size and place the rectangle, on waking and whenever Layout
 * calls it.
 */
#include "engine/draw/Canvas.h"

#include "engine/draw/Drawing.h"
#include "engine/draw/Layout.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Canvas, Component, FIELDS(camera, sortingLayer, sortingOrder, isOverlay, height))

void Canvas::EnterLists() { world.System<Layout>().canvases.push_back(this); }

void Canvas::LeaveLists() { std::erase(world.System<Layout>().canvases, this); }

// Starts at the parent, so that a canvas doesn't find itself.
Ref<Canvas> Canvas::Above() const {
    const Ref<SceneObject> parent = object->Parent();
    return parent ? parent->GetAbove<Canvas>() : nullptr;
}

// A screen 1600 pixels high and a height of 800 give 2.
float Canvas::ScaleFactor() const { return world.System<Drawing>().screenSize.y / height; }

DrawingOrder Canvas::Order() const { return world.System<Drawing>().OrderIn(sortingLayer, sortingOrder); }

Placement Canvas::View() const {
    if (const Ref<Canvas> above = Above()) return above->View();
    if (isOverlay) return {{ScaleFactor(), 0}, {0, ScaleFactor()}};
    return camera ? camera->View() : world.System<Drawing>().MainView();
}

void Canvas::Fit() {
    const Ref<Rectangle> rectangle = object->Get<Rectangle>();
    if (!rectangle || Above()) return;
    const Placement view = View();
    const Rect seen{view.Back({0, 0}), view.Back(world.System<Drawing>().screenSize)};
    // The size is in the canvas's own units: 20 units of the world at a scale of 0.01 are 2000.
    const glm::vec2 size = seen.Size() / glm::vec2(object->transform.Scale());
    // The position is where the pivot lies, so it has to be the same share of the seen area. The
    // depth stays.
    const glm::vec3 place(seen.At(rectangle->pivot), object->transform.Position().z);
    if (size == rectangle->size && place == object->transform.Position()) return;
    rectangle->size = size;
    object->transform.SetPosition(place);
}

} // namespace Engine
