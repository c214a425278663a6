/*
 * Runs command blocks that start tweens or change their aims, and measures how long each block
 * takes on the stage's clock. A controller plays a list of steps one by one, the multiple one
 * plays them side by side, and other blocks rewrite the tweens of an owl. Load builds the scene
 * from a common part and the blocks of the test, and has to come before Run or Place.
 */
#include <fmt/core.h>
#include <gmock/gmock.h>

#include "animation/movement/TweenMovement.h"
#include "framework/core/Block.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

using testing::Each;
using testing::HasSubstr;

// Two birds, which need a second and two for their ways, and blocks.
class AnimationBlocksTest : public testing::Test {
protected:
    // The text is pasted into the list of objects after a comma, so it must hold at least one
    // object and no brackets around them. At a speed of 1, the birds' ways to 1 and 2 take as many
    // seconds. The pause service is bound before the objects are loaded.
    void Load(const std::string& blocks) {
        stage.world.services->Bind<PauseService>();
        stage.Load(R"({"templates": {
            "bird": {"TweenMoveTo": {"travelType": {"speed": 1}, "pathType": {"vPaths": [["{way}", 0]]}}}},
            "objects": [{"template": "bird", "name": "Wren", "with": {"way": 1}},
                        {"template": "bird", "name": "Robin", "with": {"way": 2}},
                        {"name": "Broken", "UnityAnimatorController": {}}, )" +
                   blocks + "]}");
    }
    float Place(const char* bird) { return stage[bird].transform.Position().x; }
    // How many seconds the block takes.
    double Run(const char* name) {
        // The clock moves by whole frames, so a result can differ from the exact duration by some
        // of them.
        const double start = stage.world.clock.Now();
        auto& block = stage.Get<Zorbel::CommandBlock>(name);
        block.Run();
        stage.PlayUntil([&] { return !block.IsRunning(); });
        return stage.world.clock.Now() - start;
    }

    // The tolerance leaves room for a few frames lost between steps.
    static constexpr double frames = 4.0 / 60;
    Stage stage;
};

// Besides the two birds there is an empty step and one whose object has no animator. Neither may
// hold up the list; the latter just leaves a message.
constexpr auto steps = R"([{"animationObject": "Wren", "startAnimation": true, "waitTillEndOfAnimation": true}, {},
    {"animationObject": "Broken", "animationType": "Animator", "animationId": "Open", "resumeAnimation": true},
    {"animationObject": "Robin", "startAnimation": true, "waitTillEndOfAnimation": true}])";

TEST_F(AnimationBlocksTest, StepsArePlayedOneAfterTheOtherOrTogether) {
    // Braces of the JSON are doubled for the formatter, and {0} puts the same steps into both
    // blocks.
    Load(fmt::format(R"({{"name": "In turn", "AnimationController": {{"animations": {0}}}}},
                        {{"name": "Together", "AnimationMultipleController": {{"animations": {0}}}}},
                        {{"name": "None", "AnimationController": {{}}}})",
                     steps));
    // In turn the ways add up to 1 + 2 = 3 seconds; together the longer one decides, which gives
    // 2.
    EXPECT_NEAR(Run("In turn"), 3, frames);
    // The birds have arrived, so they are put back to have their full ways before them again.
    stage["Wren"].transform.SetPosition({0, 0, 0});
    stage["Robin"].transform.SetPosition({0, 0, 0});
    EXPECT_NEAR(Run("Together"), 2, frames);
    EXPECT_EQ(Run("None"), 0);
    EXPECT_THAT(stage.TakeLog(), Each(HasSubstr("Animator object is null when resuming animation")));
}

TEST_F(AnimationBlocksTest, NoStepBeginsWhileTheGameIsPaused) {
    Load(fmt::format(R"({{"name": "Steps", "AnimationController": {{"animations": {}}}}})", steps));
    auto& pause = stage.world.services->Get<PauseService>();
    stage.Get<Zorbel::CommandBlock>("Steps").Run();
    stage.Play(0.9);
    pause.OnGamePaused();
    // Wren had 0.1 seconds left. Without it the step has nothing to wait for, but Robin must stay
    // at 0 until the game goes on, and then gets to 1 in a second.
    Engine::Destroy(&stage["Wren"]); // its step is over
    stage.Play(1);
    EXPECT_EQ(Place("Robin"), 0);
    pause.OnGameResumed();
    stage.Play(1);
    EXPECT_NEAR(Place("Robin"), 1, frames);
    stage.TakeLog();
}

TEST_F(AnimationBlocksTest, TweensGetOtherAims) {
    Load(
        R"({"name": "Owl", "position": [1, 2], "SpriteRenderer": {}, "TweenFadeTo": {}, "TweenScaleTo": {}, "TweenRotateTo": {},
             "TweenMoveTo": [{"id": "home"}, {"id": "out"}]},
        {"name": "Fade", "SetTweenFadeToProperties": {"tweenFadeToObject": "Owl", "alpha": 0.5}},
        {"name": "Scale", "TweenChangeScaleValue": {"tweenScaleObject": "Owl", "scaleValue": [3, 3, 1]}},
        {"name": "Turn", "TweenChangeRotationValue": {"tweenRotateToObject": "Owl", "rotationValue": [0, 0, 90]}},
        {"name": "First", "SetTweenMoveToPath": {"tweenMoveToObject": "Owl", "paths": [[5, 5], [6, 6]], "keepYInTweenObject": true}},
        {"name": "Out", "SetTweenMoveToPath": {"tweenMoveToObject": "Owl", "animationId": "out", "paths": [[5, 5], [6, 6]],
                                               "keepYInTweenObject": true, "setCurrentPositionAsFirstPosition": true}},
        {"name": "Lost", "SetTweenMoveToPath": {"tweenMoveToObject": "Owl", "animationId": "away"}})");
    // Each of these blocks changes its tween and is done within a frame.
    for (const char* block : {"Fade", "Scale", "Turn", "First", "Out"}) EXPECT_NEAR(Run(block), 1.0 / 60, 0.001);
    EXPECT_EQ(stage.Get<TweenFadeTo>("Owl").alpha, 0.5f);
    EXPECT_EQ(stage.Get<TweenScaleTo>("Owl").scaleValues.x, 3);
    EXPECT_EQ(stage.Get<TweenRotateTo>("Owl").rotationValues.z, 90);
    const auto path = [&](const char* id) { return FindTween<TweenMoveTo>(stage["Owl"], id)->pathType.vPaths; };
    // Without an id the first tween is meant. Keeping the height replaces the y of each point by
    // the owl's 2, so 5, 5 and 6, 6 become 5, 2 and 6, 2.
    EXPECT_EQ(path("home"), (std::vector<glm::vec3>{{5, 2, 0}, {6, 2, 0}}));
    // Here the owl's place, 1, 2, also takes the position of the first point; the number of points
    // stays the same.
    EXPECT_EQ(path("out"), (std::vector<glm::vec3>{{1, 2, 0}, {6, 2, 0}}));

    Run("Lost");
    EXPECT_EQ(stage.TakeLog(),
              std::vector<std::string>{"SetTweenMoveToPath of Lost: Animation not found on gameobject"});
}

} // namespace
} // namespace Quillo::Games
