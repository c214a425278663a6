#include "animation/rewards/AnimateStar.h"

#include <gtest/gtest.h>

#include "engine/draw/Label.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

TEST(AnimateStar, AStarFliesToItsHolderAndIsCountedThere) {
    Stage stage(R"({"objects": [
        {"name": "Launcher", "AnimateStar": {"starHolder": "Holder", "star": "Star"}},
        {"name": "Star", "active": false, "position": [0, -4], "CircleCollider": {"isTrigger": true},
         "MoveTowards": {}},
        {"name": "star", "CircleCollider": {"isTrigger": true}},
        {"name": "Stars", "CircleCollider": {"isTrigger": true}},
        {"name": "Holder", "CircleCollider": {"isTrigger": true},
         "OnStarEndedEvent": {"StarAnimationEnded": {"Lamp.SetActive": true}},
         "OnTriggerIncrementStarCounter": {"animateStar": "Launcher"},
         "OnTriggerResetStar": {"animateStar": "Launcher"},
         "children": [
             {"name": "Count", "Rectangle": {}, "Label": {"text": "0"}}, {"name": "Lamp", "active": false}]}]})");
    const auto& count = stage.Get<Engine::Label>("Count");
    stage.Frame();
    EXPECT_EQ(count.text, "0");

    const Engine::Transform& star = stage["Star"].transform;
    for (const char* flights : {"1", "2"}) {
        auto& launcher = stage.Get<AnimateStar>();
        launcher.StartRoutine(launcher.StarController());
        stage.Play(0.45);
        EXPECT_TRUE(stage["Star"].IsActive());
        EXPECT_EQ(star.Position().y, -4);
        stage.Play(0.55);
        EXPECT_NEAR(star.Position().y, -2, 0.2);
        stage.Play(0.5);
        EXPECT_FALSE(stage["Star"].IsActive());
        EXPECT_EQ(star.Position().y, -4);
        EXPECT_EQ(count.text, flights);
        EXPECT_TRUE(stage["Lamp"].IsActive());
    }
}

TEST(PulsateStar, PulsatesOnceEachTimeItIsShown) {
    Stage stage(R"({"objects": [{"name": "Star", "scale": [2, 2], "PulsateStar": {}}]})");
    const auto scaleAfter = [&](int frames) {
        while (frames-- > 0) stage.Frame();
        return stage["Star"].transform.LocalScale().x;
    };
    for (int shown = 0; shown < 2; ++shown) {
        scaleAfter(1);
        float scale = 2;
        while (scale == 2) scale = scaleAfter(1);
        EXPECT_NEAR(scale, 2.01, 1e-4);
        EXPECT_NEAR(scaleAfter(9), 2.10, 1e-4);
        EXPECT_NEAR(scaleAfter(20), 1.90, 1e-4);
        EXPECT_EQ(scaleAfter(10), 2);
        EXPECT_EQ(scaleAfter(60), 2);
        stage["Star"].SetActive(false);
        stage["Star"].SetActive(true);
    }
}

} // namespace
} // namespace Quillo::Games
