/*
 * Plays a list of skeleton animations in turn. StartAnimation sets the first, and from then on the
 * skeleton's `completed` event drives the rest: OnCompleted counts how often the current one has
 * been played and repeats it or has GoOn queue the next. `playing` holds the entry set or queued
 * last, so that the ends of other entries are not counted.
 */
#include "animation/movement/SpineMovementController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

RECORD(SpineAnimationProperties,
       FIELDS(animationName, timeScale, delayToNextAnimation, flipX, loop, unlimitedLoop, numberOfAnimations))
COMPONENT(SpineMovementController, Component,
          FIELDS(skeletonAnimation, animateOnStart, spineAnimationProperties)
              OPERATIONS(StartAnimation, Stop, Pause, Resume, Reset))

void SpineMovementController::Construct(PauseService* pauseService) {
    if (pauseService) pauseService->AddFollower(this);
}

void SpineMovementController::OnStart() {
    if (animateOnStart) StartAnimation();
}

const SpineAnimationProperties* SpineMovementController::Current() const {
    // Null for an empty list, which the callers have to check.
    return currentAnimation < spineAnimationProperties.size() ? &spineAnimationProperties[currentAnimation] : nullptr;
}

void SpineMovementController::StartAnimation() {
    currentAnimation = 0;
    animationCount = 0;
    // With nothing to play it has finished already, and nobody waits for it.
    hasFinished = !Current();
    if (hasFinished) return;
    if (Current()->flipX) skeletonAnimation->flipX = true;
    skeletonAnimation->completed.Remove(this, &SpineMovementController::OnCompleted);
    skeletonAnimation->completed.Add(this, &SpineMovementController::OnCompleted);
    Resume();
    Reset();
}

void SpineMovementController::Stop() {
    skeletonAnimation->ClearAll();
    skeletonAnimation->ResetPose();
}

// Brings back the current animation's own speed after Pause has set it to 0.
void SpineMovementController::Resume() { skeletonAnimation->timeScale = Current() ? Current()->timeScale : 1; }

void SpineMovementController::Reset() {
    if (Current()) playing = skeletonAnimation->Set(0, Current()->animationName, Current()->loop);
}

void SpineMovementController::SetAnimations(std::vector<SpineAnimationProperties> animations) {
    // Must come before the new list is stored, as it replays the current animation of the old one.
    // hasFinished then keeps OnCompleted from counting until the next start.
    Reset();
    spineAnimationProperties = std::move(animations);
    currentAnimation = 0;
    hasFinished = true;
}

void SpineMovementController::OnCompleted(Engine::Skeleton::EntryPtr completed) {
    const SpineAnimationProperties* const current = Current();
    if (completed != playing || hasFinished || !current) return;
    // Only the first animation can go on for ever; later ones are counted even with unlimitedLoop.
    if (currentAnimation == 0 && current->loop && current->unlimitedLoop) return;
    // With numberOfAnimations 3 and no loop, the first two ends set the animation again and the
    // third goes on. A looping one repeats by itself and is only counted.
    if (++animationCount >= current->numberOfAnimations) {
        GoOn();
    } else if (!current->loop) {
        Reset();
    }
}

void SpineMovementController::GoOn() {
    if (currentAnimation + 1 >= spineAnimationProperties.size()) {
        hasFinished = true;
        return;
    }
    ++currentAnimation;
    animationCount = 0;
    // Stop empties the tracks, so it has to come before the next animation is queued.
    Stop();
    Resume();
    const SpineAnimationProperties& next = *Current();
    // The skeleton already runs at the next animation's speed, which stretches or shortens the
    // delay too. Multiplying evens that out: 2 seconds at speed 0.5 are queued as 1, which takes 2
    // seconds to pass.
    playing = skeletonAnimation->Queue(0, next.animationName, next.loop, next.delayToNextAnimation * next.timeScale);
}

Routine SpineMovementController::WaitForAnimationToFinish() {
    co_await Until([this] {
        // Stop clears the tracks, so `playing` is no longer found there and the wait ends.
        return hasFinished || !skeletonAnimation || !skeletonAnimation->IsLive() || !skeletonAnimation->Has(playing);
    });
}

} // namespace Quillo::Games
