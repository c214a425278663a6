/*
 * Freezes an animator by setting its speed to 0 and keeping the former speed until Resume, and
 * lets a routine wait on the state started last.
 */
#include "animation/movement/UnityAnimatorController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(UnityAnimatorController, Component, FIELDS(animator) OPERATIONS(StartAnimation, Stop, Pause, Resume))

void UnityAnimatorController::Construct(PauseService* pauseService) {
    if (pauseService && followsPause) pauseService->AddFollower(this);
}

void UnityAnimatorController::Pause() {
    // A second pause finds 0 and is skipped; otherwise it would overwrite the saved speed, say
    // 1.5, with 0.
    if (animator && animator->speed > 0) speed = std::exchange(animator->speed, 0);
}

void UnityAnimatorController::Resume() {
    if (!animator) throw std::runtime_error("Animator object is null when resuming animation");
    if (animator->speed <= 0) animator->speed = speed;
}

void UnityAnimatorController::StartAnimation(const std::string& animationId) {
    state = animationId;
    animator->Play(state);
}

Routine UnityAnimatorController::WaitForAnimationToFinish() {
    // An event can have started what the first layer shows.
    const auto isPlayed = [this] { return animator->PassesShown() >= 1 && animator->PassesShown(state) >= 1; };
    // isPlayed uses the animator, so it comes last, behind the null test.
    co_await Until([&] { return !animator || !animator->IsLive() || animator->speed <= 0 || isPlayed(); });
}

} // namespace Quillo::Games
