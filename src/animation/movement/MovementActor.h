#pragma once

#include "animation/acting/GameActor.h"
#include "engine/draw/Rectangle.h"

namespace Quillo::Games {

// Moves, stretches and turns the things of a scene. A MovingActor moves itself.
class MovementActor : public GameActor {
public:
    Routine MoveObjectToEndPosition(Ref<SceneObject> mover, Ref<SceneObject> endPosition, float speed,
                                    bool toExactPosition) {
        return MoveTowards(mover, endPosition, speed, {.exactly = toExactPosition});
    }
    // Stops so many units before the end.
    Routine MoveObjectNearEndPosition(Ref<SceneObject> mover, Ref<SceneObject> endPosition, float speed, float error) {
        return MoveTowards(mover, endPosition, speed, {.within = error});
    }

    // `delta` is the change in each frame. What moves up becomes lower: the edge that hangs down moves.
    Routine MoveObjectHeightToEndPosition(Ref<Engine::Rectangle> mover, float endHeight, float delta, bool moveUp);
    // In degrees from 0 to 360; goes on through a pause, and up to a step too far.
    Routine MoveObjectRotationZ(Ref<Engine::Rectangle> mover, float startPositionZ, float endPositionZ, float delta);
};

} // namespace Quillo::Games
