/*
 * Checks that one kind of step, an AnimationSetup given to Animate, can start, pause, resume, stop
 * and await the different things that move an object. Bob carries one of each, timed to a second,
 * so the same expectations can be run for each animation type. Play measures how long a step keeps
 * others waiting, while Begin leaves it running so that a test can interfere. The later tests
 * cover hiding, pauses of the game and the loops of a spline.
 */
#include "animation/movement/AnimationSetup.h"

#include <gtest/gtest.h>

#include "animation/movement/CurvyMovementController.h"
#include "animation/movement/UnityAnimatorController.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

using enum AnimationTypes;

// Bob can fly up, go along a path, walk, and open his hand: each takes a second.
class AnimationStepTest : public testing::Test {
protected:
    // The path is 3 units long and is taken at 3 a second, so it fits the second of the others.
    // Wave is longer and serves the test of an animation that no step has started. The pause
    // service is bound before Bob is loaded.
    AnimationStepTest() {
        stage.world.services->Bind<PauseService>();
        stage.Load(R"({"objects": [
            {"name": "Path", "Spline": {"points": [[0, 0], [3, 0]]}},
            {"name": "Nobody"},
            {"name": "Bob", "Skeleton": {"asset": "skeletons/child.json"},
             "TweenMoveTo": {"travelType": {"travelType": "Time", "time": 1}, "pathType": {"vPaths": [[0, 5]]}},
             "CurvyMovementController": {"spline": "Path", "speed": 3},
             "SpineMovementController": {"skeletonAnimation": ".", "spineAnimationProperties": [{"animationName": "walk_bob"}]},
             "Animator": {"layers": [{"Wave": {"seconds": 9}}, {"Open": {"seconds": 1, "motions": []}}]}}]})");
    }

    // Takes a copy to fill in what the tests leave out: the state "Open" for an animator, and Bob
    // unless another object is given.
    Engine::RoutineHandle Begin(AnimationSetup step) {
        step.animationId = step.animationType == Animator ? "Open" : "";
        if (!step.animationObject) step.animationObject = &stage["Bob"];
        return stage.world.StartRoutine(Animate(step));
    }
    // How many seconds it takes.
    double Play(AnimationSetup step) {
        const double start = stage.world.clock.Now();
        const auto run = Begin(step);
        stage.PlayUntil([&] { return !run.IsRunning(); });
        return stage.world.clock.Now() - start;
    }

    static constexpr double frames = 3.0 / 60;
    Stage stage;
};

TEST_F(AnimationStepTest, AStepStartsPausesResumesOrStopsWhateverMovesItsObject) {
    for (const AnimationTypes type : Engine::ValuesOf<AnimationTypes>()) {
        SCOPED_TRACE(Engine::NameOf(type));
        EXPECT_NEAR(Play({.animationType = type, .startAnimation = true, .waitTillEndOfAnimation = true}), 1, frames);

        const AnimationSetup halfASecond{
            .animationType = type, .startAnimation = true, .secondsToStartNextAnimation = 0.5f};
        // The step is over after the half second while the animation goes on. A spline's step ends
        // at once, so the next line plays that time for it, and both kinds have half a second
        // left.
        EXPECT_NEAR(Play(halfASecond), type == Spline ? 0 : 0.5, frames) << "a spline has its own delay";
        if (type == Spline) stage.Play(0.5);
        // With both flags set the pause wins. Had it gone on, the 2 seconds that follow would have
        // finished the animation, and the resume would have nothing left to wait for instead of
        // 0.5.
        EXPECT_NEAR(Play({.animationType = type, .pauseAnimation = true, .resumeAnimation = true}), 0, frames);
        stage.Play(2);
        EXPECT_NEAR(Play({.animationType = type, .resumeAnimation = true, .waitTillEndOfAnimation = true}), 0.5,
                    frames);

        const auto waiting = Begin({.animationType = type, .startAnimation = true, .waitTillEndOfAnimation = true});
        stage.Play(0.2);
        EXPECT_TRUE(waiting.IsRunning());
        // Stop and start in one step begin the animation anew. Whoever waited for the first run
        // must be let go, though something is playing again.
        Play({.animationType = type, .stopAnimation = true, .startAnimation = true});
        stage.Frame();
        EXPECT_FALSE(waiting.IsRunning()) << "nobody waits for what was stopped";

        EXPECT_EQ(Play({.animationType = type, .waitTillEndOfAnimation = true}), 0) << "there is nothing to do";
        // An object without anything to animate mustn't hold up the steps either.
        EXPECT_EQ(Play({.animationType = type, .animationObject = &stage["Nobody"], .startAnimation = true}), 0);
    }
}

TEST_F(AnimationStepTest, WhatIsHiddenKeepsNobodyWaiting) {
    for (const AnimationTypes type : {Spline, Skeleton, Animator}) {
        SCOPED_TRACE(Engine::NameOf(type));
        // The step runs on the world and not on Bob, so hiding him doesn't end it by itself; it
        // has to notice that what it waits for is gone.
        const auto waiting = Begin({.animationType = type, .startAnimation = true, .waitTillEndOfAnimation = true});
        stage.Play(0.2);
        stage["Bob"].SetActive(false);
        stage.Frame();
        EXPECT_FALSE(waiting.IsRunning());
        stage["Bob"].SetActive(true);
    }
}

TEST_F(AnimationStepTest, AnAnimatorWithoutAControllerGoesOnAfterTheMenu) {
    // At double speed Open takes half a second, so 0.2 before the pause and 0.4 after it are
    // enough. At a speed of 1 it would still be playing, which shows that the pause must give back
    // the old speed.
    stage.Get<Engine::Animator>("Bob").speed = 2;
    const auto waiting = Begin({.animationType = Animator, .startAnimation = true, .waitTillEndOfAnimation = true});
    stage.Play(0.2);
    auto& pause = stage.world.services->Get<PauseService>();
    pause.OnGamePaused();
    stage.Frame();
    EXPECT_TRUE(waiting.IsRunning());
    pause.OnGameResumed();
    EXPECT_EQ(stage.Get<Engine::Animator>("Bob").speed, 2);
    stage.Play(0.4);
    EXPECT_FALSE(waiting.IsRunning());
}

TEST_F(AnimationStepTest, WhatAnEventHasStartedIsPlayedToItsEndWhenItGoesOn) {
    // Wave has half of its 9 seconds' last second left when it is paused. The step that resumes
    // names "Open", but must wait for what is really playing.
    stage.Get<Engine::Animator>("Bob").Play("Wave");
    stage.Play(8.5);
    Play({.animationType = Animator, .pauseAnimation = true});
    stage.Play(1);
    EXPECT_NEAR(Play({.animationType = Animator, .resumeAnimation = true, .waitTillEndOfAnimation = true}), 0.5,
                frames);
}

TEST_F(AnimationStepTest, APauseOfTheGameHoldsCharactersAndAnimatorsAtTheirSpeed) {
    auto& pause = stage.world.services->Get<PauseService>();
    auto& animator = stage.Get<Engine::Animator>("Bob");
    // The speed is set before the controller is added and the game paused, and has to come back as
    // 0.5, not as 1.
    animator.speed = 0.5f;
    stage["Bob"].Add<UnityAnimatorController>([&](auto& made) { made.animator = &animator; });
    Play({.animationType = Animator, .startAnimation = true});
    pause.OnGamePaused();
    EXPECT_EQ(animator.speed, 0);
    EXPECT_EQ(stage.Get<Engine::Skeleton>("Bob").timeScale, 0);
    stage.Play(2);
    // At half speed, 2 seconds would have shown Open once completely, so hardly any of it may have
    // been played.
    EXPECT_LT(animator.PassesShown("Open"), 0.1);
    pause.OnGameResumed();
    EXPECT_EQ(animator.speed, 0.5f);
    EXPECT_EQ(stage.Get<Engine::Skeleton>("Bob").timeScale, 1);
}

TEST_F(AnimationStepTest, AWayAlongASplineIsTakenAsOftenAsItShallBe) {
    using enum Engine::LoopKind;
    auto& bob = stage.Get<CurvyMovementController>("Bob");
    const auto start = [&] {
        return Play({.animationType = Spline, .startAnimation = true, .waitTillEndOfAnimation = true});
    };
    bob.delay = 0.5f;
    // The delay is added to the way: 0.5 + 1. With three rounds it counts once, which gives 0.5 +
    // 3 = 3.5.
    EXPECT_NEAR(start(), 1.5, frames);
    bob.loopType = {.loopType = Loop, .totalAnimations = 3};
    EXPECT_NEAR(start(), 3.5, frames);
    // One round of PingPong is the way there and back, so it takes 2 seconds and ends at 0.
    bob.loopType = {.loopType = PingPong, .totalAnimations = 1};
    bob.delay = 0;
    EXPECT_NEAR(start(), 2, frames);
    EXPECT_NEAR(bob.object->transform.Position().x, 0, 0.01);

    // Neither a stop nor a pause makes it forget that it is on its way back.
    bob.StartAnimation();
    // After 1.5 seconds Bob has been at the end and is half of the way back. A new start after the
    // stop must take just the 0.5 seconds that remain, not the full 2.
    stage.Play(1.5);
    Play({.animationType = Spline, .stopAnimation = true});
    EXPECT_NEAR(start(), 0.5, frames);
    bob.StartAnimation();
    stage.Play(1.5);
    bob.Pause();
    stage.Play(1);
    EXPECT_NEAR(Play({.animationType = Spline, .resumeAnimation = true, .waitTillEndOfAnimation = true}), 0.5, frames);

    // Half a second brings Bob to 1.5 of the 3 units, and Stop leaves him there even with this
    // flag set.
    bob.resetOnStop = true;
    bob.StartAnimation();
    stage.Play(0.5);
    bob.Stop();
    EXPECT_GT(bob.object->transform.Position().x, 1) << "it was stopped on the way";

    // The total of 1 is still set, which would end the movement after 2 seconds; unlimited loops
    // override it.
    bob.loopType.unlimitedLoops = true;
    bob.StartAnimation();
    stage.Play(5);
    EXPECT_TRUE(bob.IsPlaying());
}

} // namespace
} // namespace Quillo::Games
