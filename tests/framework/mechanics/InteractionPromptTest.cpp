/*
 * Checks the pointer that shows a child how to press or drag. It starts at the hand, moves to its
 * target, presses by shrinking the finger, draws a trail to the drop target, lets go there, and
 * hides again. Time is played in small steps, and the places are read between them.
 */
#include <gtest/gtest.h>

#include "app/lesson/PauseService.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"

namespace Quillo::Zorbel {
namespace {

class InteractionPrompt : public testing::Test {
protected:
    InteractionPrompt() {
        stage.Load(R"({"objects": [
            {"name": "Hand", "position": [8, 0], "InteractionPromptController": {
                "prompt": "Pointer", "spriteToShrink": "Finger", "dragIndicator": "Trail", "moveSpeed": 8},
             "children": [{"name": "Pointer", "active": false, "children": [{"name": "Finger"}, {"name": "Trail", "active": false}]}]},
            {"name": "Ball"}, {"name": "Box", "position": [0, 4]},
            {"name": "Drag", "InvokeUnityEventBlock": {"eventsToInvoke":
                [{"Hand.SetTarget": "Ball"}, {"Hand.SetDropTarget": "Box"}, "Hand.Drag"]}},
            {"name": "Press", "InvokeUnityEventBlock": {"eventsToInvoke": "Hand.Press"}}]})");
    }
    void Run(const char* block) { stage.Get<CommandBlock>(block).Run(); }
    glm::vec3 Place(const char* object) { return stage[object].transform.Position(); }
    // The finger is loaded at scale 1, so anything smaller means that it is pressed down.
    bool IsPressing() { return stage["Finger"].transform.LocalScale().y < 1; }

    ActivityStage stage;
};

TEST_F(InteractionPrompt, ShowsHowToDrag) {
    Run("Drag");
    stage.Play(0.5);
    EXPECT_TRUE(stage["Pointer"].IsActive());
    // From 8 to 0 at speed 8 takes one second, so after half of it the pointer is near 4.
    EXPECT_NEAR(Place("Pointer").x, 4, 0.2);
    stage["Ball"].transform.SetPosition({1, 0, 0}); // it follows
    stage.Play(0.6);
    EXPECT_TRUE(IsPressing());
    stage.PlayUntil([&] { return !IsPressing(); });
    EXPECT_EQ(Place("Pointer"), Place("Box"));
    EXPECT_TRUE(stage["Trail"].IsActive());
    stage.Play(1.1);
    EXPECT_FALSE(stage["Pointer"].IsActive() || stage["Trail"].IsActive());
    EXPECT_EQ(Place("Pointer"), Place("Hand"));
}

TEST_F(InteractionPrompt, LandsOnWhatRunsAwayFromIt) {
    Run("Drag");
    const float way = 8; // in a second
    // The ball flees at the pointer's own speed, so a chase at constant speed would never close
    // the gap. The way still takes about the second that the first distance of 8 calls for: after
    // 58 frames of a sixtieth the finger is not down yet, and a tenth later it is, right on the
    // ball.
    for (int frame = 0; frame < 58; ++frame) {
        stage.Frame();
        stage["Ball"].transform.SetPosition(Place("Ball") - glm::vec3(way / 60, 0, 0));
    }
    EXPECT_FALSE(IsPressing());
    stage.Play(0.1);
    EXPECT_TRUE(IsPressing());
    EXPECT_TRUE(Engine::NearlyEqual(Place("Pointer"), Place("Ball")));
}

TEST_F(InteractionPrompt, BeginsWhereItIsSeenAlready) {
    stage["Pointer"].SetActive(true);
    stage["Finger"].transform.SetLocalScale({2, 2, 1});
    Run("Press");
    // No frame is played, so this is the state at the very start: the pointer is in place and the
    // finger keeps its own scale of 2.
    EXPECT_EQ(Place("Pointer"), Place("Hand"));
    EXPECT_EQ(stage["Finger"].transform.LocalScale().x, 2);
}

TEST_F(InteractionPrompt, HoldsStillInAPauseAndBeginsAnewWhenTold) {
    Run("Drag");
    stage.Play(0.5);
    // The drag is half done, and the new order sends the pointer straight back to the hand.
    Run("Press");
    EXPECT_EQ(Place("Pointer"), Place("Hand"));
    auto& pause = stage.Service<PauseService>();
    pause.OnGamePaused();
    // A press ends within the 0.4 seconds played after the pause, so two seconds would have ended
    // it if time had counted.
    stage.Play(2);
    EXPECT_TRUE(IsPressing());
    pause.OnGameResumed();
    stage.Play(0.4);
    EXPECT_FALSE(IsPressing());
}

} // namespace
} // namespace Quillo::Zorbel
