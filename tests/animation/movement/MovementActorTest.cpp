#include "animation/movement/MovementActor.h"

#include <gtest/gtest.h>

#include "animation/Frames.h"

namespace Quillo::Games {
namespace {

struct MovementActorTest : testing::Test {
    Stage stage{R"({ "objects": [
        { "name": "Mover", "MovementActor": {} }, { "name": "End", "position": [10, 0] },
        { "name": "Canvas", "scale": [0.01, 0.01], "children": [{ "name": "Picture" }] },
        { "name": "Curtain", "Rectangle": { "size": [300, 470] } }] })"};
    MovementActor& movement = stage.Get<MovementActor>();
    Ref<Engine::Rectangle> curtain = &stage.Get<Engine::Rectangle>("Curtain");
};

TEST_F(MovementActorTest, GoesToTheEndOrNearIt) {
    const Ref<SceneObject> mover = &stage["Mover"], end = &stage["End"];
    EXPECT_NEAR(Frames(stage, movement, movement.MoveObjectNearEndPosition(mover, end, 4, 3)), 106, 1);
    EXPECT_NEAR(mover->transform.Position().x, 7, 0.1);
    EXPECT_NEAR(Frames(stage, movement, movement.MoveObjectToEndPosition(mover, end, 4, true)), 38, 1);
    EXPECT_EQ(mover->transform.Position(), end->transform.Position());
    end->transform.SetPosition({0.1f, 1.9f, 0}); // rounding keeps the picture beside it
    EXPECT_NEAR(Frames(stage, movement, movement.MoveObjectNearEndPosition(&stage["Picture"], end, 4, 0)), 29, 1);
}

TEST_F(MovementActorTest, StretchesToTheExactHeight) {
    const auto rising = movement.StartRoutine(movement.MoveObjectHeightToEndPosition(curtain, 85, 8, true));
    movement.Pause();
    stage.Play(1);
    EXPECT_EQ(curtain->size.y, 462);
    movement.Resume();
    for (int step = 2; step <= 49; ++step) stage.Frame();
    EXPECT_EQ(curtain->size.y, 78);
    stage.Frame();
    EXPECT_EQ(curtain->size, glm::vec2(300, 85));
    EXPECT_FALSE(rising.IsRunning());

    EXPECT_EQ(Frames(stage, movement, movement.MoveObjectHeightToEndPosition(curtain, 100, 10, false)), 2);
    EXPECT_EQ(curtain->size.y, 100);
}

TEST_F(MovementActorTest, TurnsUntilTheAngleIsReached) {
    const struct {
        float start, end, step, reached;
    } cases[] = {{126, 60, 5, 56}, {126, 149, 2, 150}, {350, 10, 30, 350}};
    movement.Pause(); // it turns all the same
    for (const auto& [start, end, step, reached] : cases) {
        curtain->object->transform.SetLocalRotation({0, 0, start});
        Frames(stage, movement, movement.MoveObjectRotationZ(curtain, start, end, step));
        EXPECT_EQ(curtain->object->transform.LocalRotation().z, reached) << start;
    }
}

} // namespace
} // namespace Quillo::Games
