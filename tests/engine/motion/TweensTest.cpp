/*
 * Starts tweens on a component of a small test stage, runs the world in steps of 0.1 seconds and
 * compares the transform or colour with values worked out by hand. The component that a tween is
 * started on is also the one told, by the operation's name, that a pass has ended, so its counter
 * shows how many passes were finished and when. The fixture's Start puts that name into the tween
 * before it hands it on.
 */
#include "engine/motion/Tweens.h"

#include <gmock/gmock.h>

#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "support/Stage.h"

using namespace Engine;

namespace TweensTest {

class Mover : public Component {
public:
    int passes = 0;
    // Does nothing by default, so PassEnded can call it without a check; an empty std::function
    // would throw.
    std::function<void()> then = [] {};

    void PassEnded() {
        ++passes;
        then();
    }
};
// PassEnded is listed here because a tween names it by a string.
COMPONENT(Mover, Component, OPERATIONS(PassEnded))

class TweensTest : public testing::Test {
protected:
    Stage stage;
    Tweens& tweens = stage.world.System<Tweens>();
    Mover& mover = stage.Add<Mover>("Cube");
    Transform& transform = mover.object->transform;

    void Start(Mover& of, Tween tween) {
        tween.passEnded = "PassEnded";
        tweens.Start(of, std::move(tween));
    }
    void Frames(int count) {
        while (count-- > 0) stage.world.Frame(0.1f);
    }
};

TEST_F(TweensTest, MovesAlongAPathWithSpeedAfterADelay) {
    transform.SetPosition({1, 0, 0});
    // The path is 2 + 4 = 6 long, which at speed 2 takes 3 seconds, 3.5 with the delay. After 1
    // second it has gone 1, to x = 2; after 2.5 seconds 4, so it has turned the corner and is at y
    // = 2; frame 35 ends the pass.
    Start(mover, {.aim = Tween::Move{.points = {{3, 0, 0}, {3, 4, 0}}}, .delay = 0.5f, .speed = 2});
    Frames(5);
    EXPECT_EQ(transform.Position(), glm::vec3(1, 0, 0));
    Frames(5);
    EXPECT_NEAR(transform.Position().x, 2, 0.001f);
    Frames(15);
    EXPECT_NEAR(transform.Position().y, 2, 0.001f);
    EXPECT_EQ(mover.passes, 0);
    Frames(10);
    EXPECT_EQ(transform.Position(), glm::vec3(3, 4, 0));
    EXPECT_EQ(mover.passes, 1);
    Frames(10);
    EXPECT_EQ(mover.passes, 1);
}

TEST_F(TweensTest, LoopsAndReturns) {
    Start(mover, {.aim = Tween::Scale{glm::vec3(2)}, .time = 1, .loop = LoopKind::PingPong});
    Frames(10);
    EXPECT_EQ(transform.LocalScale(), glm::vec3(2));
    Frames(5);
    EXPECT_NEAR(transform.LocalScale().x, 1.5f, 0.001f);
    // That makes 2.1 seconds: one pass up, one back, and a tenth of the third.
    Frames(6);
    EXPECT_EQ(mover.passes, 2);
    EXPECT_NEAR(transform.LocalScale().x, 1.1f, 0.001f);

    transform.SetLocalScale(glm::vec3(1));
    // The ping-pong is still running here. Starting on the same component replaces it: 11 frames
    // of 0.3 seconds are 3.3 seconds, so 3 passes join the 2 from before, and the time left over
    // counts for the next pass.
    Start(mover, {.aim = Tween::Scale{glm::vec3(2)}, .time = 1, .loop = LoopKind::Loop});
    stage.world.Frame(0.3f);
    for (int i = 0; i < 10; ++i) stage.world.Frame(0.3f);
    EXPECT_EQ(mover.passes, 5);
    EXPECT_NEAR(transform.LocalScale().x, 1.3f, 0.001f);
}

TEST_F(TweensTest, TurnsTheShortWayAndOnceMoreForAFullTurn) {
    // From 350 to 10 it goes 20 degrees through 0. A target a full turn away isn't taken as
    // standing still, and 350 to 370 has to be at 180 halfway, not at 0.
    const struct {
        float from, to, halfway;
    } turns[] = {{350, 10, 0}, {10, 350, 0}, {0, 360, 180}, {0, -360, 180}, {350, 370, 180}, {90, 180, 135}};
    for (const auto& [from, to, halfway] : turns) {
        SCOPED_TRACE(to);
        transform.SetLocalRotation({0, 0, from});
        Start(mover, {.aim = Tween::Turn{{0, 0, to}}, .time = 1, .isLocal = true});
        Frames(5);
        // The remainder lies between -180 and 180, so 359.99 and 0 count as near each other.
        EXPECT_NEAR(std::remainder(transform.LocalRotation().z - halfway, 360), 0, 0.01f);
        Frames(5);
        EXPECT_NEAR(std::remainder(transform.LocalRotation().z - to, 360), 0, 0.01f);
    }
}

TEST_F(TweensTest, FadesAndTintsSideBySide) {
    SpriteRenderer& sprite = mover.object->Add<SpriteRenderer>();
    // A second component on the same object, since a second tween on the first one would replace
    // the tint.
    Mover& fader = mover.object->Add<Mover>();
    Start(mover, {.aim = Tween::Tint{{0, 1, 0.5f}}, .time = 1});
    Start(fader, {.aim = Tween::Fade{0}, .speed = 1});
    Frames(5);
    EXPECT_NEAR(sprite.colour.red, 0.5f, 0.001f);
    EXPECT_NEAR(sprite.colour.alpha, 0.5f, 0.001f);
    Frames(5);
    // The tint leaves alpha alone and the fade leaves the other three alone.
    EXPECT_EQ(sprite.colour, (Colour{0, 1, 0.5f, 0}));
    EXPECT_EQ(mover.passes + fader.passes, 2);
}

TEST_F(TweensTest, StopsByNameOrObjectAndPausesAll) {
    Mover& other = stage.Add<Mover>("Ball");
    const auto startBoth = [&] {
        for (Mover* each : {&mover, &other}) {
            Start(*each, {.aim = Tween::Scale{glm::vec3(2)}, .name = each->object->name, .time = 1});
        }
        Frames(5);
    };
    startBoth();
    tweens.PauseAll();
    Frames(50);
    EXPECT_EQ(mover.passes + other.passes, 0);
    tweens.ResumeAll();
    // An inactive object's tween still runs to its end and tells of it.
    mover.object->SetActive(false);
    Frames(5);
    EXPECT_EQ(mover.passes + other.passes, 2);

    startBoth();
    tweens.Stop("Cube");
    Frames(5);
    EXPECT_EQ(mover.passes, 1);
    EXPECT_EQ(other.passes, 2);

    startBoth();
    tweens.StopAll(*other.object);
    Frames(5);
    EXPECT_EQ(mover.passes, 2);
    EXPECT_EQ(other.passes, 2);
}

TEST_F(TweensTest, WhoIsToldMayStartAnewOrFail) {
    const auto start = [&](float scale) {
        Start(mover, {.aim = Tween::Scale{glm::vec3(scale)}, .time = 1, .loop = LoopKind::Loop});
    };
    // The new tween is started from within the call that ends a pass of the old one, which must
    // not write its own start value afterwards: the scale stays at 2 and goes from there to 4.
    mover.then = [&] { start(4); };
    start(2);
    Frames(10);
    EXPECT_EQ(transform.LocalScale(), glm::vec3(2));
    mover.then = [] { throw std::runtime_error("tired"); };
    Frames(5);
    EXPECT_NEAR(transform.LocalScale().x, 3, 0.001f);
    // Both passes that end in these 2 seconds throw. The failures are logged and the loop goes on.
    Frames(15);
    EXPECT_EQ(mover.passes, 3);
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("Mover of Cube: tired", "Mover of Cube: tired"));
}

TEST_F(TweensTest, ALoopOnTheSpotEndsOnceAFrame) {
    // The way is so short that thousands of passes would fit into a frame, yet one is told per
    // frame.
    Start(mover, {.aim = Tween::Scale{glm::vec3(1 + 1e-6f)}, .speed = 1, .loop = LoopKind::Loop});
    Frames(5);
    EXPECT_EQ(mover.passes, 5);
}

} // namespace TweensTest
