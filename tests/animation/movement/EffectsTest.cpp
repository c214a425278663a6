#include <gtest/gtest.h>

#include "animation/movement/AnimationExtensions.h"
#include "animation/movement/MoveBeltLine.h"
#include "engine/draw/SpriteRenderer.h"
#include "framework/core/Block.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

// A ball with effects, and events that set them going.
class EffectsTest : public testing::Test {
protected:
    void Tell(const char* event) { stage.Get<Zorbel::CommandBlock>(event).Run(); }
    float Place() { return stage["Ball"].transform.Position().x; }

    Stage stage{R"({
        "templates": {"event": {"name": "{name}", "InvokeUnityEventBlock": {"eventsToInvoke": "{does}"}}},
        "objects": [
            {"name": "Ball", "scale": [2, 2], "SpriteRenderer": {"sortingOrder": -3},
             "TransformLinearMoveEffect": {"endPosition": [10, 0], "speed": 5, "onFinish": {"Star.SetActive": true}},
             "TransformLinearScaleEffect": {"startFromCurrent": true, "endScale": [4, 2, 1], "speed": 1},
             "ColorSpriteEffect": {"sprite": ".", "baseColor": "#00ff00", "colors": {"hot": "#ff0000"}},
             "LayerOrderSpriteEffect": {"sprite": ".", "layers": {"front": 5, "back": -9}}},
            {"name": "Star", "active": false},
            {"template": "event", "with": {"name": "move", "does": "Ball.TransformLinearMoveEffect.StartAnimation"}},
            {"template": "event", "with": {"name": "stop", "does": "Ball.TransformLinearMoveEffect.Stop"}},
            {"template": "event", "with": {"name": "pause", "does": "Ball.TransformLinearMoveEffect.Pause"}},
            {"template": "event", "with": {"name": "resume", "does": "Ball.TransformLinearMoveEffect.Resume"}},
            {"template": "event", "with": {"name": "grow", "does": "Ball.TransformLinearScaleEffect.StartAnimation"}},
            {"template": "event", "with": {"name": "hot", "does": {"Ball.SetToColor": "hot"}}},
            {"template": "event", "with": {"name": "cold", "does": {"Ball.SetToColor": "cold"}}},
            {"template": "event", "with": {"name": "base", "does": "Ball.SetToBaseColor"}},
            {"template": "event", "with": {"name": "front", "does": {"Ball.SetToOrder": "front"}}},
            {"template": "event", "with": {"name": "back", "does": {"Ball.SetToOrder": "back"}}},
            {"template": "event", "with": {"name": "aside", "does": {"Ball.SetToOrder": "aside"}}},
            {"template": "event", "with": {"name": "revert", "does": "Ball.RevertToOriginalOrder"}}]})"};
};

TEST_F(EffectsTest, ObjectsMoveAndGrowSteadily) {
    Tell("move");
    stage.Play(1);
    EXPECT_NEAR(Place(), 5, 0.2);
    Tell("pause");
    stage.Play(1);
    Tell("resume");
    EXPECT_NEAR(Place(), 5, 0.2);
    Tell("stop");
    stage.Play(2);
    EXPECT_NEAR(Place(), 5, 0.2);

    Tell("move");
    stage.Play(0.5);
    Tell("move"); // in place of the first
    Tell("grow");
    stage.Play(1.9);
    EXPECT_FALSE(stage["Star"].IsActive());
    EXPECT_NEAR(stage["Ball"].transform.LocalScale().x, 3.9, 0.05);
    stage.Play(0.2);
    EXPECT_TRUE(stage["Star"].IsActive());
    EXPECT_EQ(Place(), 10);
    EXPECT_EQ(stage["Ball"].transform.LocalScale().x, 4);
}

TEST_F(EffectsTest, ObjectsPopUpAndTravelInATime) {
    using namespace AnimationExtensions;
    const Engine::Transform& ball = stage["Ball"].transform;
    stage["Ball"].SetActive(false);
    auto run = stage.world.StartRoutine(AnimateGrowth(&stage["Ball"], 0.3f, {0, 0, 1}, {2.4f, 2.4f, 1}, 0.1f, true));
    EXPECT_TRUE(stage["Ball"].IsActive());
    stage.Play(0.15);
    EXPECT_NEAR(ball.LocalScale().x, 1.2, 0.2);
    stage.Play(0.2);
    EXPECT_NEAR(ball.LocalScale().x, 2.4, 0.01);
    stage.Play(0.15);
    EXPECT_EQ(ball.LocalScale().x, 2);

    run = stage.world.StartRoutine(MoveAndScale(&stage["Ball"], 1, {1, 1, 1}, {4, 0, 0}, false));
    stage.Play(0.5);
    EXPECT_NEAR(Place(), 2, 0.1);
    EXPECT_NEAR(ball.LocalScale().x, 1.5, 0.05);
    stage.PlayUntil([&] { return !run.IsRunning(); });
    EXPECT_EQ(ball.Position(), glm::vec3(4, 0, 0));
    EXPECT_EQ(ball.LocalScale(), glm::vec3(1));
}

TEST_F(EffectsTest, SpritesTakeTheLooksThatTheirSceneHasPrepared) {
    auto& sprite = stage.Get<Engine::SpriteRenderer>("Ball");
    Tell("hot");
    EXPECT_EQ(sprite.colour.red, 1);
    EXPECT_ANY_THROW(Tell("cold"));
    Tell("base");
    EXPECT_EQ(sprite.colour.red, 0);

    Tell("revert");
    EXPECT_EQ(sprite.sortingOrder, -3);
    Tell("front");
    Tell("back");
    EXPECT_EQ(sprite.sortingOrder, -9);
    EXPECT_ANY_THROW(Tell("aside"));
    Tell("revert");
    EXPECT_EQ(sprite.sortingOrder, -3);
}

TEST(MoveBeltLine, GoesRoundWhileTheBeltRuns) {
    Stage stage(R"({"objects": [{"name": "Start", "position": [-4, 0]}, {"name": "End", "position": [4, 0]},
        {"name": "Line", "MoveBeltLine": {"beltStartPosition": "Start", "beltEndPosition": "End", "beltMoving": true}}]})");
    auto& line = stage.Get<MoveBeltLine>();
    const auto place = [&] { return line.object->transform.Position().x; };
    const auto run = line.StartRoutine(line.MoveBelt());
    stage.Play(0.5);
    EXPECT_NEAR(place(), 2.5, 0.1);
    stage.Play(0.3);
    EXPECT_LT(place(), -2);
    line.beltMoving = false;
    stage.Frame();
    EXPECT_FALSE(run.IsRunning());
}

} // namespace
} // namespace Quillo::Games
