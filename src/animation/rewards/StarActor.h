#pragma once

#include "animation/acting/GameActor.h"

namespace Quillo::Games {

// A star of the reward. It appears, and flies to the child's other stars by way of a place in the middle.
// An AnimateStar flies straight there.
class StarActor : public GameActor {
public:
    Ref<SceneObject> middleTarget;
    Ref<SceneObject> endTarget;
    float speed = 4; // units a second, on the first half of the way

    Routine Animate();
    // Hidden, back where it began.
    void Reset();

private:
    Routine FlyTo(Ref<SceneObject> target, float unitsASecond);

    glm::vec3 initialPosition{0};
};

} // namespace Quillo::Games
