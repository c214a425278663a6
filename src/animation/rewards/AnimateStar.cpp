/*
 * Sends a star to its holder after half a second, counts arrivals on the label of the holder's
 * first child, and puts the star back, hidden, where OnStart found it.
 */
#include "animation/rewards/AnimateStar.h"

#include "engine/draw/Label.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(AnimateStar, Component, FIELDS(starHolder, star) OPERATIONS(StarController, IncrementStarCounter, ResetStar))
COMPONENT(OnStarEndedEvent, Component, FIELDS(StarAnimationEnded))
COMPONENT(OnTriggerIncrementStarCounter, Component, FIELDS(animateStar))
COMPONENT(OnTriggerResetStar, Component, FIELDS(animateStar))
COMPONENT(PulsateStar, Component)

Routine AnimateStar::StarController() {
    star->object->SetActive(true);
    co_await Seconds(0.5);
    star->target = starHolder;
    star->speed = 4;
    star->found = false;
}

void AnimateStar::IncrementStarCounter() {
    ++starCounter;
    starHolder->Child(std::size_t{0})->Get<Engine::Label>()->text = std::to_string(starCounter);
}

void AnimateStar::ResetStar() {
    star->found = true;
    star->object->SetActive(false);
    star->object->transform.SetLocalPosition(starStartPosition);
}

Routine PulsateStar::Pulsate() {
    co_await Seconds(0.5); // by then the scale at rest is known
    for (int frame = 1; frame <= 40; ++frame) {
        // Up for 10 frames, down for 20, back for 10: frame 10 gives 10, frame 20 gives 0, frame
        // 30 gives -10 and frame 40 gives 0, so a rest scale of 1 goes to 1.1, then 0.9, and ends
        // at 1.
        const int hundredths = frame <= 10 ? frame : frame <= 30 ? 20 - frame : frame - 40;
        object->transform.SetLocalScale(glm::vec3(restScale + 0.01f * static_cast<float>(hundredths)));
        co_await NextFrame();
    }
}

} // namespace Quillo::Games
