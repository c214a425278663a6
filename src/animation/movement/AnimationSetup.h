#pragma once

#include <string>

#include "animation/acting/GameActor.h"
#include "engine/base/Enumeration.h"

namespace Quillo::Games {

// What moves the object of a step: one of its tweens, its CurvyMovementController, its SpineMovementController, or its
// animator.
ENUMERATION(AnimationTypes, Tween, Spline, Skeleton, Animator)

// One step of an animation that a scene describes.
struct AnimationSetup {
    AnimationTypes animationType = AnimationTypes::Tween;
    std::string animationId; // a tween's or an animator state's name
    Ref<SceneObject> animationObject;
    bool stopAnimation = false;
    bool pauseAnimation = false;
    bool startAnimation = false;
    bool resumeAnimation = false;
    bool waitTillEndOfAnimation = false;   // how long the step takes: as long as what it started or resumed…
    float secondsToStartNextAnimation = 0; // …or so many seconds; on a spline, as long as its delay

    // A step does one thing only.
    enum class Action { None, Stop, Start, Pause, Resume };
    Action ChosenAction() const;
};

// Plays a step, for as long as it takes.
Routine Animate(AnimationSetup step);

} // namespace Quillo::Games
