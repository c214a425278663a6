/*
 * Sends a spline follower off after its delay and ends its journey once the loop type's passes are
 * done. Each start runs PlayAfterDelay as a routine of its own, which a pause or a new start
 * cancels, and OnEndReached counts the passes.
 */
#include "animation/movement/CurvyMovementController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

using namespace Engine;

COMPONENT(CurvyMovementController, SplineFollower,
          FIELDS(animateOnStart, delay, loopType) OPERATIONS(StartAnimation, Stop, Pause, Resume, SetSpline))

void CurvyMovementController::OnStart() {
    if (animateOnStart) StartAnimation();
}

void CurvyMovementController::StartAnimation() {
    atEnd = loopType.loopType == LoopKind::Loop       ? PathEnd::Loop
            : loopType.loopType == LoopKind::PingPong ? PathEnd::PingPong
                                                      : PathEnd::Stop;
    // Removed before it is added, so that a second start does not count each pass twice.
    endReached.Remove(this, &CurvyMovementController::OnEndReached);
    endReached.Add(this, &CurvyMovementController::OnEndReached);
    start.Stop();
    start = StartRoutine(PlayAfterDelay());
}

Routine CurvyMovementController::PlayAfterDelay() {
    if (delay > 0) co_await Engine::Seconds(delay);
    Prepare();
    Play();
}

void CurvyMovementController::OnEndReached() {
    // Every end of the spline counts: a ping-pong with totalAnimations 2 is over after 4.
    if (!loopType.IsOverAfter(++completedAnimations)) return;
    completedAnimations = 0;
    Stop();
    // The Stop of this class only pauses, so the base's must be called by name.
    SplineFollower::Stop();
}

void CurvyMovementController::Pause() {
    start.Stop();
    SplineFollower::Pause();
}

Routine CurvyMovementController::WaitForAnimationToFinish() {
    // The delay counts as part of the animation; otherwise a wait that begins during it would end
    // too early.
    co_await Engine::Until([this] { return !start.IsRunning() && !(IsPlaying() && IsLive() && spline); });
}

void CurvyMovementController::SetSpline(Ref<Spline> newSpline) {
    spline = newSpline;
    completedAnimations = 0;
}

} // namespace Quillo::Games
