#include "animation/movement/TweenMovement.h"

#include <gtest/gtest.h>

#include "animation/movement/AnimationSetup.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/Director.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

class TweenMovementTest : public testing::Test {
protected:
    TweenMovementTest() { stage.world.services->Bind<PauseService>(); }

    Stage stage;
};

TEST_F(TweenMovementTest, TellsAnotherComponentOfItsObjectThatAPassHasEnded) {
    stage.Load(R"({"objects": [{"name": "Bird", "Director": {"seconds": 9}, "TweenMoveTo": {"animateOnStart": true,
        "travelType": {"travelType": "Time", "time": 0.5}, "pathType": {"vPaths": [[4, 0]]}, "completedTween": "Resume"}},
        {"name": "Bee", "Director": {"seconds": 9}, "TweenMoveTo": {"animateOnStart": true,
        "travelType": {"travelType": "Time", "time": 0.5}, "pathType": {"vPaths": [[4, 0]]}, "completedTween": "Play"}}]})");
    stage.Play(0.6);
    EXPECT_TRUE(stage.Get<Engine::Director>("Bee").IsPlaying());
    EXPECT_FALSE(stage.Get<Engine::Director>("Bird").IsPlaying()) << "the tween can resume by itself";
}

TEST_F(TweenMovementTest, CountsItsPassesAndTurnsItsObjectAtTheEndsOfAPingPong) {
    using enum Engine::LoopKind;
    const struct {
        TweenLoopType loop;
        int passes; // 0: it goes on for ever
        float turned;
    } cases[] = {
        {{}, 1, 0},
        {{.loopType = Loop, .totalAnimations = 3}, 3, 0},
        {{.loopType = Loop, .totalAnimations = 0}, 0, 0},
        {{.loopType = Loop, .unlimitedLoops = true, .totalAnimations = 3}, 0, 0},
        {{.loopType = PingPong, .totalAnimations = 1, .onPingPongFlipY = true}, 2, 180},
        {{.loopType = PingPong, .totalAnimations = 2, .onPingPongFlipY = true}, 4, 3 * 180},
        {{.loopType = PingPong, .unlimitedLoops = true, .totalAnimations = 2, .onPingPongFlipY = true}, 0, 0},
    };
    for (const auto& [loop, passes, turned] : cases) {
        SCOPED_TRACE(testing::Message() << Engine::NameOf(loop.loopType) << ", passes: " << passes);
        auto& movement = stage.Add<TweenMoveTo>("Bird", [&](TweenMoveTo& made) {
            made.animateOnStart = true;
            made.travelType = {.travelType = TravelType::Time, .time = 0.5f};
            made.pathType.vPaths = {{4, 0, 0}};
            made.loopType = loop;
        });
        const Engine::Transform& bird = movement.object->transform;
        stage.Play(passes ? passes * 0.5 - 0.1 : 6);
        EXPECT_TRUE(movement.StartedAnimation());
        stage.Play(0.2);
        EXPECT_EQ(movement.FinishedAnimation(), passes > 0);
        EXPECT_NEAR(std::remainder(bird.Rotation().y - turned, 360), 0, 0.01);
        const glm::vec3 end = bird.Position();
        stage.Play(0.3);
        EXPECT_EQ(bird.Position() == end, passes > 0);
    }
}

TEST_F(TweenMovementTest, MovementsChangeWhatTheirNamesSay) {
    stage.Load(R"({"objects": [{"name": "Goal", "position": [2, 3]}, {"name": "Bird", "position": [1, 1],
        "SpriteRenderer": {},
        "TweenMoveTo": {"pathType": {"pathType": "Transform", "tPaths": ["Goal"]}, "animateOnStart": true},
        "TweenFadeTo": {"alpha": 0.5, "animateOnStart": true},
        "TweenRotateTo": {"rotationValues": [0, 0, 90], "animateOnStart": true, "localSpace": "Self"},
        "TweenScaleTo": {"scaleValues": [2, 2, 1], "animateOnStart": true, "travelType": {"speed": 1}}}]})");
    stage.Play(0.5);
    const Engine::Transform& bird = stage["Bird"].transform;
    EXPECT_EQ(bird.Position(), glm::vec3(2, 3, 0));
    EXPECT_EQ(bird.LocalRotation().z, 90);
    EXPECT_EQ(stage.Get<Engine::SpriteRenderer>().colour.alpha, 0.5f);
    EXPECT_NEAR(bird.LocalScale().x, 1 + 0.5 / std::sqrt(2), 0.03);
}

// Copies of a template share their ids.
TEST_F(TweenMovementTest, TheEndOfAMovementLeavesOthersOfItsNameAlone) {
    stage.Load(R"({
        "templates": {"bird": {"TweenMoveTo": {"id": "fly", "pathType": {"vPaths": [[4, 0]]}, "animateOnStart": true}}},
        "objects": [
            {"template": "bird", "name": "Quick", "TweenMoveTo": {"travelType": {"speed": 8}}},
            {"template": "bird", "name": "Gone", "TweenMoveTo": {"travelType": {"speed": 1}}},
            {"template": "bird", "name": "Slow", "TweenMoveTo": {"travelType": {"speed": 4}}}]})");
    auto& slow = stage.Get<TweenMoveTo>("Slow");
    auto& gone = stage.Get<TweenMoveTo>("Gone");
    const auto waiting = stage.world.StartRoutine(gone.WaitForAnimationToFinish());
    stage.Play(0.7);
    EXPECT_TRUE(stage.Get<TweenMoveTo>("Quick").FinishedAnimation());
    Destroy(gone.object);
    stage.Play(0.5);
    EXPECT_TRUE(slow.FinishedAnimation());
    EXPECT_TRUE(waiting.HasFinished());

    // An explicit stop means all of that name.
    slow.object->transform.SetPosition({0, 0, 0});
    slow.StartAnimation();
    stage.Get<TweenMoveTo>("Quick").Stop();
    stage.Play(2);
    EXPECT_EQ(slow.object->transform.Position(), glm::vec3(0));
    EXPECT_FALSE(slow.FinishedAnimation());
}

TEST_F(TweenMovementTest, APauseOfTheGameHoldsUpWhatMoves) {
    stage.Load(R"({"objects": [{"name": "Bird", "TweenMoveTo": {
        "travelType": {"speed": 1}, "pathType": {"vPaths": [[4, 0]]}, "animateOnStart": true}}]})");
    auto& pause = stage.world.services->Get<PauseService>();
    stage.Play(1);
    pause.OnGamePaused();
    stage.Play(2);
    EXPECT_NEAR(stage["Bird"].transform.Position().x, 1, 0.05);
    pause.OnGameResumed();
    stage.Play(1);
    EXPECT_NEAR(stage["Bird"].transform.Position().x, 2, 0.05);
}

class AnimateTweenTest : public TweenMovementTest {
protected:
    AnimateTweenTest() {
        stage.Load(R"({"objects": [{"name": "Bird", "TweenMoveTo": [
            {"id": "up", "travelType": {"speed": 1}, "pathType": {"vPaths": [[0, 1]]}},
            {"id": "right", "travelType": {"speed": 1}, "pathType": {"vPaths": [[1, 0]]}}]}]})");
    }
    // How many seconds the step takes.
    double Play(AnimationSetup step) {
        step.animationObject = &stage["Bird"];
        const double start = stage.world.clock.Now();
        const auto run = stage.world.StartRoutine(Animate(step));
        stage.PlayUntil([&] { return !run.IsRunning(); });
        return stage.world.clock.Now() - start;
    }
    glm::vec3 Place() { return stage["Bird"].transform.Position(); }

    static constexpr double frame = 1.0 / 60;
};

TEST_F(AnimateTweenTest, AStepDoesOneThingToOneTween) {
    EXPECT_NEAR(Play({.animationId = "right", .startAnimation = true, .waitTillEndOfAnimation = true}), 1, 2 * frame);
    EXPECT_EQ(Place(), glm::vec3(1, 0, 0));
    EXPECT_EQ(Play({.animationId = "down", .startAnimation = true, .waitTillEndOfAnimation = true}), 0);
    EXPECT_EQ(stage.TakeLog(), std::vector<std::string>{"Bird has no TweenMovement \"down\" for its animation"});
    EXPECT_EQ(Play({.waitTillEndOfAnimation = true}), 0);

    stage["Bird"].transform.SetPosition({0, 0, 0});
    EXPECT_NEAR(Play({.startAnimation = true, .secondsToStartNextAnimation = 0.5f}), 0.5, 2 * frame);
    EXPECT_NEAR(Play({.pauseAnimation = true, .resumeAnimation = true}), frame, frame / 2);
    const glm::vec3 held = Place();
    EXPECT_NEAR(held.y, 0.5, 0.05);
    stage.Play(1);
    EXPECT_EQ(Place(), held);
    Play({.resumeAnimation = true, .waitTillEndOfAnimation = true});
    EXPECT_EQ(Place(), glm::vec3(0, 1, 0));

    stage["Bird"].transform.SetPosition({0, 0, 0});
    Play({.startAnimation = true});
    EXPECT_NEAR(Play({.stopAnimation = true, .startAnimation = true}), frame, frame / 2);
    stage.Play(1);
    EXPECT_LT(Place().y, 0.1);
}

} // namespace
} // namespace Quillo::Games
