/*
 * Sizes a rectangle to a fixed ratio, inside its parent's or around it. It enlists itself with
 * Layout, which may call Fit.
 */
#include "engine/draw/AspectFitter.h"

#include <glm/common.hpp>

#include "engine/draw/Layout.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(AspectFitter, Component, FIELDS(aspect, covers) OPERATIONS(SetAspect))

void AspectFitter::EnterLists() { world.System<Layout>().fitters.push_back(this); }

void AspectFitter::LeaveLists() { std::erase(world.System<Layout>().fitters, this); }

void AspectFitter::Fit() {
    const Ref<SceneObject> parent = object->Parent();
    const Ref<Rectangle> own = object->Get<Rectangle>(), above = parent ? parent->Get<Rectangle>() : nullptr;
    if (!own || !above || aspect <= 0) return;
    const glm::vec2 room = above->Area().Size();
    // In a parent of 400 by 300 with aspect 1, the height decides and gives 300 by 300; with
    // covers the width decides and gives 400 by 400.
    const bool isWidthFull = covers == (room.x > room.y * aspect);
    const glm::vec2 wanted = isWidthFull ? glm::vec2(room.x, room.x / aspect) : glm::vec2(room.y * aspect, room.y);
    // Adds the difference instead of setting the size, which keeps whatever sets size apart from
    // the area's measure.
    own->size += wanted - own->Area().Size();
}

} // namespace Engine
