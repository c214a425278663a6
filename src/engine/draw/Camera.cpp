/*
 * Maps between the world and the pixels of the screen. The view comes from the object's placement,
 * the camera's size and the screen, and ToWorld goes the same way back.
 */
#include "engine/draw/Camera.h"

#include <glm/geometric.hpp>

#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Camera, Component, FIELDS(size, aspect))

void Camera::EnterLists() { world.System<Drawing>().cameras.emplace_back(this); }

void Camera::LeaveLists() { std::erase(world.System<Drawing>().cameras, Ref<Camera>(this)); }

glm::vec2 Camera::ViewSize() const {
    const glm::vec2 screen = world.System<Drawing>().screenSize;
    // With size 5 and a screen of 1600 by 800 this is 20 by 10.
    return 2 * size * glm::vec2(aspect > 0 ? aspect : screen.x / screen.y, 1);
}

Placement Camera::View() const { return ViewOf(object->transform.World(), size, world.System<Drawing>().screenSize); }

Placement Camera::ViewOf(const Placement& place, float size, glm::vec2 screen) {
    // Normalizing drops the object's own scale; the length is now pixels for a unit, such as 800 /
    // (2 * 5) = 80.
    const glm::vec2 right = glm::normalize(glm::vec2(place.axes[0])) * (screen.y / (2 * size));
    // Turns the world against the camera's own turn.
    const Placement view({right.x, -right.y}, {right.y, right.x});
    // Puts the camera's origin in the middle of the screen.
    return {view.Right(), view.Up(), screen * 0.5f - view * glm::vec2(place.origin)};
}

glm::vec3 Camera::ToWorld(glm::vec2 pixels) const { return {View().Back(pixels), object->transform.Position().z}; }

} // namespace Engine
