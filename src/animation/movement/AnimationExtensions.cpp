/*
 * Changes an object's scale or place over a span of time. Both routines note how the object is at
 * the start and let During call them back with the part of the time that has passed. AnimateGrowth
 * returns to the noted scale at the end, while MoveAndScale stays at its aim.
 */
#include "animation/movement/AnimationExtensions.h"

#include <algorithm>

#include "engine/scene/World.h"

namespace Quillo::Games::AnimationExtensions {

namespace {

// Shows the object in each frame as it is after this part of the time.
Routine During(float totalTime, Ref<SceneObject> object, std::function<void(Engine::Transform&, float part)> show) {
    for (float elapsed = 0; object && elapsed <= totalTime;) {
        elapsed += object->world.clock.FrameSeconds();
        // The cap makes the last step exact: with 1 second in all and frames of 0.4, the parts are
        // 0.4, 0.8 and 1.
        show(object->transform, std::min(elapsed / totalTime, 1.0f));
        co_await NextFrame();
    }
}

} // namespace

Routine AnimateGrowth(Ref<SceneObject> object, float totalTime, glm::vec3 startingScale, glm::vec3 overExtendScale,
                      float postGrowthDelay, bool setActive) {
    const glm::vec3 scale = object->transform.LocalScale();
    // Set before the object is shown, so that it doesn't appear at full size first.
    object->transform.SetLocalScale(startingScale);
    if (setActive) object->SetActive(true);
    co_await During(totalTime, object, [=](Engine::Transform& transform, float part) {
        transform.SetLocalScale(Engine::Blend(startingScale, overExtendScale, part));
    });
    co_await Seconds(postGrowthDelay);
    if (object) object->transform.SetLocalScale(scale);
}

Routine MoveAndScale(Ref<SceneObject> object, float totalTime, glm::vec3 finalScale, glm::vec3 finalPosition,
                     bool setActive) {
    const glm::vec3 scale = object->transform.LocalScale();
    const glm::vec3 position = object->transform.Position();
    if (setActive) object->SetActive(true);
    co_await During(totalTime, object, [=](Engine::Transform& transform, float part) {
        transform.SetLocalScale(Engine::Blend(scale, finalScale, part));
        transform.SetPosition(Engine::Blend(position, finalPosition, part));
    });
}

} // namespace Quillo::Games::AnimationExtensions
