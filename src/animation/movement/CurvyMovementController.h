#pragma once

#include "animation/movement/TweenMovement.h"
#include "engine/motion/SplineFollower.h"

namespace Quillo::Games {

// Takes its object along a spline a number of times, when it is told to or when the scene starts. A pause of the game
// does not hold it up.
class CurvyMovementController : public Engine::SplineFollower {
public:
    bool animateOnStart = false;
    float delay = 0;        // seconds before every start
    TweenLoopType loopType; // what it does at the end of the spline; it turns nothing about

    void StartAnimation();
    // Whoever starts it again has it go on from there, and the passes so far count, too.
    void Pause();
    void Stop() { Pause(); } // only at the end of its passes can it return to the beginning
    void Resume() { StartAnimation(); }

    // Or to be stopped, paused or hidden.
    Routine WaitForAnimationToFinish();

    void SetSpline(Ref<Engine::Spline> newSpline);

protected:
    void OnStart() override;

private:
    Routine PlayAfterDelay();
    void OnEndReached();

    Engine::RoutineHandle start;
    int completedAnimations = 0;
};

} // namespace Quillo::Games
