#pragma once

#include "animation/acting/GameActor.h"

namespace Quillo::Games {

// Lets something run clockwise along an ellipse around the middle of its parent, from the top on.
class CircleActor : public GameActor {
public:
    float width = 0; // half of the ellipse's
    float height = 0;
    float speed = 0; // radians a second
    float z = 0;     // how deep it lies

    // Until it comes near the end, which is in the same parent.
    Routine SpinQuillo(Ref<SceneObject> quillo, Ref<SceneObject> endPosition);
};

} // namespace Quillo::Games
