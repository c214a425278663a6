/*
 * Runs one tween twice, down and up again, and then raises the event that counts as the tap.
 * OnStart has to come first: it keeps both scales, because ScaleTo overwrites the aim that the
 * tween came with.
 */
#include "animation/characters/QuilloTappingAnimation.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(QuilloTappingAnimation, Component, OPERATIONS(AnimateQuillo))

void QuilloTappingAnimation::OnStart() {
    scaleToTween = object->Get<TweenScaleTo>();
    if (!scaleToTween) return Engine::Log::Warning("{} has no TweenScaleTo to bounce with", Describe());
    upperScaleValues = object->transform.LocalScale();
    lowerScaleValues = scaleToTween->scaleValues;
}

// Hidden on the way, as when another mascot was chosen, it shall not stay shrunk.
void QuilloTappingAnimation::OnDisabled() {
    if (!scaleToTween || !(scaleToTween->StartedAnimation() || scaleToTween->FinishedAnimation())) return;
    scaleToTween->FinishAnimation();
    // Set after the tween has been finished, so that this scale has the last word over whatever
    // the tween leaves behind.
    object->transform.SetLocalScale(upperScaleValues);
}

Routine QuilloTappingAnimation::AnimateQuillo() {
    if (scaleToTween) { // the tap counts anyway
        co_await ScaleTo(lowerScaleValues);
        co_await ScaleTo(upperScaleValues);
    }
    OnQuilloTappedAnimationCompletedEventHandler.Raise();
}

Routine QuilloTappingAnimation::ScaleTo(glm::vec3 scale) {
    scaleToTween->scaleValues = scale;
    scaleToTween->StartAnimation();
    co_await scaleToTween->WaitForAnimationToFinish();
}

} // namespace Quillo::Games
