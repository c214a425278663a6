/*
 * Compares the object's world position with that of the frame before, and changes the animation
 * only when moving turns into standing or back.
 */
#include "animation/characters/WalkingFigure.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(WalkingFigure, Component, FIELDS(walking, standing))

void WalkingFigure::OnFrame() {
    const glm::vec3 before = std::exchange(place, object->transform.Position());
    if ((place != before) == walks) return;
    walks = !walks;
    object->Get<Engine::Skeleton>()->SetAnimation(walks ? walking : standing);
}

} // namespace Quillo::Games
