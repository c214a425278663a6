#include <gtest/gtest.h>

#include "engine/draw/SpriteRenderer.h"
#include "framework/GameLog.h"
#include "units/AskingGame.h"

namespace Quillo::Zorbel {
namespace {

using Engine::Asset;
using Engine::Sprite;
using Engine::SpriteRenderer;

class WordActivities : public testing::Test {
protected:
    void Begin(const std::string& scene, const Engine::OrderedMap<std::string, std::string>& words) {
        stage.BeginGame(words);
        stage.Load(scene);
        stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
    }
    IAskingGame& Judge() { return stage.Get<IAskingGame>("Judge"); }
    bool Shows(const std::string& object, const std::string& word) {
        return stage.Get<SpriteRenderer>(object).sprite == Asset<Sprite>::Named("pictures/words/" + word + ".svg");
    }

    ActivityStage stage;
};

TEST_F(WordActivities, APlaceTakesItsOwnThingOnly) {
    Begin("ms_places", {{"word0", "dog"}, {"word1", "uid_apple"}, {"word2", "cup"}});
    EXPECT_TRUE(Shows("Thing 0", "dog") && Shows("Shadow 0", "dog") && Shows("Thing 1", "apple"));
    const glm::vec3 start = stage["Thing 0"].transform.Position();
    stage.Drag("Thing 0", "Place 1");
    stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
    EXPECT_EQ(stage["Thing 0"].transform.Position(), start);
    stage.Drag("Thing 0", "Place 0");
    EXPECT_TRUE(stage["Home 0"].IsActive());
    EXPECT_FALSE(stage["Thing 0"].IsActive());
}

TEST_F(WordActivities, WhatBelongsTogetherGoesTogether) {
    GameLog log(stage);
    Begin("ms_together", {{"pair0", "eye,ear"}, {"pair1", "cup,spoon"}, {"pair2", "cat,dog"}});
    EXPECT_TRUE(Shows("Picture 0", "eye") && Shows("Picture 1", "ear"));
    const auto tap = [&](const char* thing) {
        stage.Tap(thing);
        stage.Play(0.5);
        stage.PlayUntil([&] { return Judge().IsWaitingForInput(); });
    };
    tap("Thing 0");
    EXPECT_TRUE(stage["Glow 0"].IsActive());
    tap("Thing 2");
    EXPECT_FALSE(stage["Glow 0"].IsActive()) << "a cup is no ear";
    tap("Thing 1");
    tap("Thing 0");
    EXPECT_FALSE(stage["Thing 0"].IsActive());
    EXPECT_TRUE(stage["Thing 2"].IsActive());
    const std::vector<std::string> events = log.Events();
    ASSERT_EQ(events.size(), 4) << "two rejected, two accepted";
    EXPECT_NE(events[3].find(R"("SelectedTarget":["eye,ear"])"), std::string::npos) << events[3];
}

} // namespace
} // namespace Quillo::Zorbel
