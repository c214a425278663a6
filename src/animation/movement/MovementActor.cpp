/*
 * Changes a rectangle's height or its angle about z by a fixed step in each frame until the end
 * value is reached or passed. The mover is checked again after each frame, since it may vanish in
 * between.
 */
#include "animation/movement/MovementActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(MovementActor, GameActor)

Routine MovementActor::MoveObjectHeightToEndPosition(Ref<Engine::Rectangle> mover, float endHeight, float delta,
                                                     bool moveUp) {
    const float width = mover->size.x;
    float height = mover->size.y;
    while (mover && (moveUp ? height > endHeight : height < endHeight)) {
        if (!paused) {
            height += moveUp ? -delta : delta;
            mover->size = {width, height};
        }
        co_await NextFrame();
    }
    // Makes up for a last step that went too far: from 100 up to 30 by 20 the heights are 80, 60,
    // 40 and 20, then 30.
    if (mover) mover->size = {width, endHeight};
}

Routine MovementActor::MoveObjectRotationZ(Ref<Engine::Rectangle> mover, float startPositionZ, float endPositionZ,
                                           float delta) {
    const bool grows = startPositionZ < endPositionZ;
    float angle = startPositionZ;
    while (mover && (grows ? angle < endPositionZ : angle > endPositionZ)) {
        Engine::Transform& transform = mover->object->transform;
        const glm::vec3 rotation = transform.LocalRotation();
        // Counts from the angle that the object really has; startPositionZ only settles the
        // direction and the first check.
        angle = rotation.z + (grows ? delta : -delta);
        transform.SetLocalRotation({rotation.x, rotation.y, angle});
        co_await NextFrame();
    }
}

} // namespace Quillo::Games
