#include <gtest/gtest.h>

#include "engine/draw/SpriteRenderer.h"
#include "support/Stage.h"

namespace Quillo::Speech {
namespace {

TEST(SpeechPrompter, IsGreenWhileTheChildMaySpeak) {
    Stage stage(R"({"objects": [
        { "name": "Button", "active": false, "Director": { "playWhenShown": true, "seconds": 0.1,
              "stopped": ["Prompter.ResetUI", { "Prompter.SetupUI": { "unitSprite": "pictures/words/cat.svg" } }, "Prompter.Animate"] } },
        { "name": "Prompter", "SpeechPrompter": {
              "unit": "Word", "speechBubble": "Bubble", "speechMarks": "Marks", "lineFill": "Line", "fillCornerLeft": "Left",
              "fillCornerRight": "Right", "countdownAnimation": "Line", "flashingAnimation": "Marks" },
          "children": [
              { "name": "Word", "SpriteRenderer": {} }, { "name": "Bubble", "SpriteRenderer": {} },
              { "name": "Marks", "SpriteRenderer": {},
                "TweenScaleTo": { "scaleValues": [1, 1, 1], "travelType": { "travelType": "Time", "time": 0.3 }, "loopType": { "loopType": "PingPong", "unlimitedLoops": true } } },
              { "name": "Line", "TweenScaleTo": { "scaleValues": [0, 1, 1], "travelType": { "travelType": "Time", "time": 2 } } },
              { "name": "Left" }, { "name": "Right" }
          ] }
    ]})");
    const auto bubble = [&] { return stage.Get<Engine::SpriteRenderer>("Bubble").colour.green; };
    const auto line = [&] { return stage["Line"].transform.LocalScale().x; };
    stage["Button"].SetActive(true);
    stage.Play(0.15);
    EXPECT_TRUE(stage["Line"].IsActive() && stage["Left"].IsActive());
    EXPECT_TRUE(stage.Get<Engine::SpriteRenderer>("Word").sprite);
    EXPECT_FLOAT_EQ(line(), 7.96f);
    stage.Play(1.1);
    EXPECT_FALSE(stage["Left"].IsActive());
    EXPECT_NEAR(line(), 4, 0.3);
    EXPECT_NEAR(bubble(), 0.69, 0.01);
    stage.Play(1.2);
    EXPECT_NEAR(bubble(), 0.85, 0.01);
    const float marks = stage["Marks"].transform.LocalScale().x;
    stage.Play(0.1);
    EXPECT_EQ(stage["Marks"].transform.LocalScale().x, marks) << "They flash no more";
}

} // namespace
} // namespace Quillo::Speech
