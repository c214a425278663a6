#pragma once

#include "animation/acting/GameActor.h"

// Timed changes of an object, with everything else going on. `setActive` shows it first.
namespace Quillo::Games::AnimationExtensions {

// Grows from one scale to another, larger than its own, which it takes again after the delay.
Routine AnimateGrowth(Ref<SceneObject> object, float totalTime, glm::vec3 startingScale, glm::vec3 overExtendScale,
                      float postGrowthDelay, bool setActive);

Routine MoveAndScale(Ref<SceneObject> object, float totalTime, glm::vec3 finalScale, glm::vec3 finalPosition,
                     bool setActive);

} // namespace Quillo::Games::AnimationExtensions
