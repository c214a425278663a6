#include "animation/movement/ArcActor.h"

#include <gmock/gmock.h>

#include "animation/Frames.h"

namespace Quillo::Games {
namespace {

struct ArcActorTest : testing::Test {
    Stage stage{R"({ "objects": [{ "name": "Arc", "ArcActor": {} }, { "name": "Ball" },
                                 { "name": "Pillow", "position": [100, 20] }] })"};
    ArcActor& arc = stage.Get<ArcActor>();
    Engine::Transform& ball = stage["Ball"].transform;

    ArcActorTest() { arc.StartArcMovement(&stage["Ball"], &stage["Pillow"], 150, 2); }
    // Again from the beginning; the first step is made at once.
    void Fly(int steps) {
        arc.StartArcMovement();
        for (int i = 1; i < steps; ++i) stage.Frame();
    }
};

TEST_F(ArcActorTest, FliesOverAHumpOrThroughADip) {
    for (const bool isUpperCurve : {true, false}) {
        arc.isUpperCurve = isUpperCurve;
        Fly(20);
        EXPECT_EQ(ball.LocalPosition(), glm::vec3(50, isUpperCurve ? 160 : -140, 0));
        arc.Pause();
        stage.Play(1);
        EXPECT_EQ(ball.LocalPosition().x, 50);
        arc.Resume();
        EXPECT_EQ(Frames(stage, arc, arc.WaitTillArcFinishes()), 21);
        EXPECT_EQ(ball.LocalPosition(), glm::vec3(100, 20, 0));
        arc.ResetStartObject();
        EXPECT_EQ(ball.LocalPosition(), glm::vec3(0));
    }
}

TEST_F(ArcActorTest, ANewArcReplacesTheOldOne) {
    Fly(30);
    Fly(20);
    EXPECT_EQ(ball.LocalPosition().x, 50);
}

TEST_F(ArcActorTest, EndsForEveryLengthAndWithoutItsObject) {
    for (const auto& [seconds, frames] : {std::pair(0.0f, 1), std::pair(0.17f, 3)}) {
        arc.numberOfSeconds = seconds;
        arc.StartArcMovement();
        EXPECT_EQ(Frames(stage, arc, arc.WaitTillArcFinishes()), frames);
        EXPECT_NEAR(ball.LocalPosition().x, 100, 0.01);
    }
    arc.StartArcMovement(&stage["Ball"], nullptr, 150, 2);
    EXPECT_EQ(Frames(stage, arc, arc.WaitTillArcFinishes()), 0);
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("ArcActor of Arc: SceneObject is absent"));

    arc.StartArcMovement(&stage["Ball"], &stage["Pillow"], 150, 2);
    Destroy(&stage["Ball"]);
    EXPECT_LE(Frames(stage, arc, arc.WaitTillArcFinishes()), 2);
}

} // namespace
} // namespace Quillo::Games
