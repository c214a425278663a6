/*
 * Shows a star, flies it to a middle place and then faster to its end, and hides it again at its
 * start.
 */
#include "animation/rewards/StarActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(StarActor, GameActor, FIELDS(middleTarget, endTarget, speed))

Routine StarActor::Animate() {
    object->SetActive(true);
    // Reset returns the star here, so this is read before the first flight.
    initialPosition = object->transform.LocalPosition();
    co_await FlyTo(middleTarget, speed);
    co_await FlyTo(endTarget, speed * 1.5f);
}

Routine StarActor::FlyTo(Ref<SceneObject> target, float unitsASecond) {
    return MoveTowards(object, target, unitsASecond + 0.05f, {.within = 1});
}

void StarActor::Reset() {
    object->transform.SetLocalPosition(initialPosition);
    object->SetActive(false);
}

} // namespace Quillo::Games
