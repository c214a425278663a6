#pragma once

#include "animation/acting/GameActor.h"

namespace Quillo::Games {

// A line of a conveyor belt. While the belt runs, it moves from the start to the end, again and again.
class MoveBeltLine : public GameActor {
public:
    Ref<SceneObject> beltStartPosition;
    Ref<SceneObject> beltEndPosition;
    bool beltMoving = false; // stops it when it is false

    Routine MoveBelt();
};

} // namespace Quillo::Games
