/*
 * Turns a component's fields into a tween and leaves the changing of the object to the world's
 * Tweens system. Each kind of movement only supplies its Aim; starting, counting and stopping are
 * shared. After each pass the operation named in completedTween is called, by default
 * CompletedAnimation, which counts the pass and finishes the movement when the loop type says so.
 */
#include "animation/movement/TweenMovement.h"

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

using namespace Engine;

RECORD(TweenTravelType, FIELDS(travelType, speed, time))
RECORD(TweenLoopType,
       FIELDS(loopType, unlimitedLoops, totalAnimations, onPingPongFlipX, onPingPongFlipY, onPingPongFlipZ))
RECORD(PathTypes, FIELDS(pathType, vPaths, tPaths))
COMPONENT(TweenMovement, Component,
          FIELDS(id, animateOnStart, delay, travelType, localSpace, easeType, loopType, completedTween)
              OPERATIONS(StartAnimation, CompletedAnimation, FinishAnimation, Stop, Pause, Resume))
COMPONENT(TweenMoveTo, TweenMovement, FIELDS(pathType))
COMPONENT(TweenFadeTo, TweenMovement, FIELDS(alpha))
COMPONENT(TweenColorTo, TweenMovement, FIELDS(color))
COMPONENT(TweenRotateTo, TweenMovement, FIELDS(rotationValues))
COMPONENT(TweenScaleTo, TweenMovement, FIELDS(scaleValues))

bool TweenLoopType::IsOverAfter(int passes) const {
    if (loopType == LoopKind::None) return true;
    // A totalAnimations of 3 is over after 3 passes of a loop, or after 6 of a ping-pong, where
    // there and back are two. It compares for equality, so passes must be counted one at a time.
    return !unlimitedLoops && passes == totalAnimations * (loopType == LoopKind::PingPong ? 2 : 1);
}

void TweenMovement::Construct(PauseService* pauseService) {
    if (pauseService) pauseService->AddFollower(this);
}

void TweenMovement::OnStart() {
    if (animateOnStart) StartAnimation();
}

void TweenMovement::StartAnimation() {
    state = State::Started;
    completedAnimations = 0;

    // Only the chosen one of speed and time is handed over; the other is 0.
    const bool hasSpeed = travelType.travelType == TravelType::Speed;
    world.System<Tweens>().Start(*this, {.aim = Aim(),
                                         .name = id,
                                         .delay = delay,
                                         .speed = hasSpeed ? travelType.speed : 0,
                                         .time = hasSpeed ? 0 : travelType.time,
                                         .isLocal = localSpace == CoordinateSpace::Self,
                                         .ease = easeType,
                                         .loop = loopType.loopType,
                                         .passEnded = completedTween});
}

void TweenMovement::CompletedAnimation() {
    ++completedAnimations;
    // Returns before the flip, so the last pass does not turn the object: a ping-pong with
    // totalAnimations 1 flips after the way there, but not after the way back.
    if (loopType.IsOverAfter(completedAnimations)) return FinishAnimation();
    if (loopType.loopType != LoopKind::PingPong || loopType.unlimitedLoops) return;
    // The flags become 0 or 1, so each chosen axis gets half a turn and the others none.
    const glm::vec3 flips(loopType.onPingPongFlipX, loopType.onPingPongFlipY, loopType.onPingPongFlipZ);
    object->transform.SetRotation(object->transform.Rotation() + 180.0f * flips);
}

// Others may have tweens of the same name, as copies of a template do: theirs go on.
void TweenMovement::FinishAnimation() {
    state = State::Finished;
    world.System<Tweens>().Stop(*this);
}

void TweenMovement::Stop() {
    // A movement that was never started must not stop others, since what follows reaches beyond
    // its own tween: without an id, all tweens of the object, otherwise those of that name.
    // `state` stays as it is.
    if (state == State::Idle) return;
    if (id.empty()) {
        world.System<Tweens>().StopAll(*object);
    } else {
        world.System<Tweens>().Stop(id);
    }
}

void TweenMovement::Pause() {
    // The check matters because this acts on all tweens, not just on this one.
    if (state != State::Idle) world.System<Tweens>().PauseAll();
}

void TweenMovement::Resume() {
    if (state != State::Idle) world.System<Tweens>().ResumeAll();
}

Routine TweenMovement::WaitForAnimationToFinish() {
    // Also ends when the component itself is no longer present, as its tween could then not be
    // asked for.
    co_await Until([this] { return !IsPresent() || !world.System<Tweens>().Has(*this); });
}

Tween::Aim TweenMoveTo::Aim() const {
    // Fills either the objects or the points, so the list that pathType does not choose is
    // ignored.
    if (pathType.pathType == PathType::Transform) return Tween::Move{.objects = pathType.tPaths};
    return Tween::Move{.points = pathType.vPaths};
}

} // namespace Quillo::Games
