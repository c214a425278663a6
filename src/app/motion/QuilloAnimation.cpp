#include "app/motion/QuilloAnimation.h"

namespace Quillo::Utilities {

using namespace Engine;

void QuilloAnimation::SetAnimationName(const std::string& name) {
    if (skeleton) skeleton->SetAnimation(name);
}

void QuilloAnimation::SetLoopValue(bool value) {
    if (skeleton) skeleton->loop = value;
}

void QuilloAnimation::SetTimeScale(float value) {
    if (skeleton) skeleton->timeScale = value;
}

void QuilloAnimation::ResetAnimation() {
    if (!skeleton) return;
    skeleton->ClearAll();
    skeleton->ResetPose();
}

Skeleton::EntryPtr QuilloAnimation::AddAnimation(int trackIndex, const std::string& name, bool loop, float delay) {
    return skeleton ? skeleton->Queue(trackIndex, name, loop, delay) : nullptr;
}

void QuilloAnimation::SetOrderingLayer(int orderingLayer) {
    if (skeleton) skeleton->sortingOrder = orderingLayer;
}

void QuilloAnimation::FlipX(bool flipValue) {
    if (skeleton && flipValue) skeleton->scale.x = -skeleton->scale.x;
}

void QuilloAnimation::FlipY(bool flipValue) {
    if (skeleton && flipValue) skeleton->scale.y = -skeleton->scale.y;
}

} // namespace Quillo::Utilities
