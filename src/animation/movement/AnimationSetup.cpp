/*
 * Plays one step of a scene's animation. Animate uses the step's type to find the component that
 * moves its object and hands it to Play, which carries out the one action that ChosenAction
 * settles on. After a start or resume the routine lasts until the movement ends or a number of
 * seconds has passed; a stop or pause ends it sooner. The routines take the step by value, so each
 * has its own copy while it waits.
 */
#include "animation/movement/AnimationSetup.h"

#include "animation/movement/CurvyMovementController.h"
#include "animation/movement/SpineMovementController.h"
#include "animation/movement/UnityAnimatorController.h"
#include "engine/base/TypeName.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

RECORD(AnimationSetup, FIELDS(animationType, animationId, animationObject, stopAnimation, pauseAnimation,
                              startAnimation, resumeAnimation, waitTillEndOfAnimation, secondsToStartNextAnimation))

AnimationSetup::Action AnimationSetup::ChosenAction() const {
    // The first flag that is set in this order wins: a step with both startAnimation and
    // pauseAnimation starts, and one that also has stopAnimation only stops.
    return stopAnimation     ? Action::Stop
           : startAnimation  ? Action::Start
           : pauseAnimation  ? Action::Pause
           : resumeAnimation ? Action::Resume
                             : Action::None;
}

namespace {

void Start(auto& movement, const AnimationSetup&) { movement.StartAnimation(); }
// Overload resolution prefers this one for an animator, which needs the name of the state to play;
// the other movements know what to play.
void Start(UnityAnimatorController& animator, const AnimationSetup& step) { animator.StartAnimation(step.animationId); }

// When a step stops or pauses something.
enum class Hold { AtOnce, InNextFrame };

template <class Movement>
Routine Play(AnimationSetup step, Ref<Movement> movement, Hold hold) {
    using Action = AnimationSetup::Action;
    const Action action = step.ChosenAction();
    if (action == Action::None) co_return;
    // A step without its mover warns and ends at once, without its waiting time, so whatever
    // awaits it goes on.
    if (!movement) {
        const bool isNamed = step.animationType == AnimationTypes::Tween && !step.animationId.empty();
        Engine::Log::Warning("{} has no {}{} for its animation", step.animationObject->Describe(),
                             Engine::TypeName(typeid(Movement)), isNamed ? " \"" + step.animationId + '"' : "");
        co_return;
    }
    if (action == Action::Stop || action == Action::Pause) {
        if (hold == Hold::InNextFrame) co_await NextFrame();
        // Asked again because the object may have gone during the frame that was waited.
        if (movement) action == Action::Stop ? movement->Stop() : movement->Pause();
        co_return;
    }
    action == Action::Start ? Start(*movement, step) : movement->Resume();
    if (step.waitTillEndOfAnimation) {
        co_await movement->WaitForAnimationToFinish();
    } else {
        co_await Seconds(step.secondsToStartNextAnimation);
    }
}

// An animator that nobody controls yet gets somebody who does.
Ref<UnityAnimatorController> ControllerOfAnimator(SceneObject& object) {
    const auto controller = object.Get<UnityAnimatorController>();
    const auto animator = object.Get<Engine::Animator>();
    if (controller || !animator) return controller;
    // Reached only with an animator and no controller. Without an animator the empty controller is
    // returned, and Play warns about it.
    return &object.Add<UnityAnimatorController>([&](auto& made) {
        made.animator = animator;
        made.followsPause = false;
    });
}

} // namespace

Routine Animate(AnimationSetup step) {
    if (!step.animationObject) co_return;
    SceneObject& object = *step.animationObject;
    switch (step.animationType) {
    case AnimationTypes::Tween:
        co_return co_await Play(step, FindTween<TweenMovement>(object, step.animationId), Hold::InNextFrame);
    case AnimationTypes::Spline: {
        const auto follower = object.Get<CurvyMovementController>();
        // Changes only this routine's copy of the step. The follower waits for the same delay
        // before it sets off, so with a delay of 2 the step ends after about 2 seconds, when the
        // object starts out, unless it waits for the end.
        if (follower) step.secondsToStartNextAnimation = follower->delay;
        co_return co_await Play(step, follower, Hold::AtOnce);
    }
    case AnimationTypes::Skeleton:
        co_return co_await Play(step, object.Get<SpineMovementController>(), Hold::InNextFrame);
    case AnimationTypes::Animator:
        // Without a state's name nothing happens, not even a stop or pause.
        if (!step.animationId.empty()) co_await Play(step, ControllerOfAnimator(object), Hold::AtOnce);
    }
}

} // namespace Quillo::Games
