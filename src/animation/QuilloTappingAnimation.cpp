#include "animation/QuilloTappingAnimation.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(QuilloTappingAnimation, Component, OPERATIONS(AnimateQuillo))

void QuilloTappingAnimation::OnStart() {
    scaleToTween = object->Get<TweenScaleTo>();
    upperScaleValues = object->transform.LocalScale();
    lowerScaleValues = scaleToTween->scaleValues;
}

Routine QuilloTappingAnimation::AnimateQuillo() {
    co_await ScaleTo(lowerScaleValues);
    co_await ScaleTo(upperScaleValues);
    OnQuilloTappedAnimationCompletedEventHandler.Raise();
}

Routine QuilloTappingAnimation::ScaleTo(glm::vec3 scale) {
    scaleToTween->scaleValues = scale;
    scaleToTween->StartAnimation();
    co_await scaleToTween->WaitForAnimationToFinish();
}

} // namespace Quillo::Games
