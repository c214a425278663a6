#include "animation/rewards/AnimateSticker.h"

#include <gmock/gmock.h>

#include "support/Sounds.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class AnimateStickerTest : public testing::Test {
protected:
    void Load(const std::string& sticker, const std::string& stars = "\"Stars\"") {
        stage.Load(R"({"templates": {"image": {"Rectangle": {}, "Image": {}}}, "objects": [
            {"name": "Canvas", "Canvas": {}, "Rectangle": {}, "children": [
                {"name": "Sticker", "active": false, "children": [
                    {"name": "inner", "template": "image"}, {"name": "outer", "template": "image"},
                    {"name": "picture", "template": "image"}]},
                {"name": "Stars", "children": [{"name": "a", "active": false}, {"name": "b", "active": false}]},
                {"name": "Counter", "Rectangle": {}, "Label": {}}]},
            {"name": "shown", "AudioSource": {}}, {"name": "sparkle", "AudioSource": {}},
            {"name": "pop", "AudioSource": {}},
            {"name": "word", "AudioSource": {}, "CuratedAudioSource": {"source": "."}},
            {"name": "Over", "active": false},
            {"name": "Reward", ")" +
                   sticker + R"(": {
                "stickerContainer": "Sticker", "stickerInnerBorder": "inner", "stickerOuterBorder": "outer",
                "stickerObject": "picture",
                "stickerSound": "shown", "sparkleSound": "sparkle", "popSound": "pop", "wordSource": "word",
                "starTextCounter": "Counter", "OnFinished": {"Over.SetActive": true}, "stars": )" +
                   stars + "}}]}");
        for (const char* name : {"shown", "sparkle", "pop", "word"}) {
            stage.Get<Engine::AudioSource>(name).clip = ToneClip(name == std::string("word") ? 1 : 0.3, name);
        }
        stage.Frame();
    }
    float Fill() { return stage.Get<Engine::Image>("picture").fill; }

    Stage stage;
};

TEST_F(AnimateStickerTest, FillsInSpeaksAndCountsItsStars) {
    Load("AnimateSticker");
    auto& reward = stage.Get<AnimateSticker>();
    for (const char* rewards : {"1", "2"}) {
        reward.StickerController();
        stage.Play(10.0 / 60);
        EXPECT_NEAR(Fill(), 0.55, 0.051);
        EXPECT_THAT(stage.Playing(), ElementsAre("shown"));
        stage.Play(0.75);
        EXPECT_EQ(Fill(), 1);
        EXPECT_THAT(stage.Playing(), ElementsAre("word"));
        EXPECT_FALSE(stage["Stars/a"].IsActive());
        stage.Play(1);
        EXPECT_THAT(stage.Playing(), ElementsAre("sparkle"));
        EXPECT_TRUE(stage["Stars/a"].IsActive());

        reward.IncrementStarCount();
        EXPECT_TRUE(stage["Sticker"].IsActive());
        reward.IncrementStarCount();
        EXPECT_FALSE(stage["Sticker"].IsActive());
        EXPECT_FALSE(stage["Stars/a"].IsActive());
        EXPECT_TRUE(stage["Over"].IsActive());
        EXPECT_EQ(stage.Get<Engine::Label>("Counter").text, rewards);
        EXPECT_EQ(Fill(), 0);
        stage.Play(1);
    }
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Star Count: 0", "Star Count: 0", "Star Count: 1", "Star Count: 1"));
}

TEST_F(AnimateStickerTest, EndsByItselfWithoutStars) {
    Load("AnimateSticker", "null");
    stage.Get<AnimateSticker>().StickerController();
    stage.Play(2);
    EXPECT_FALSE(stage["Over"].IsActive());
    stage.Play(0.5);
    EXPECT_TRUE(stage["Over"].IsActive());
    EXPECT_FALSE(stage["Sticker"].IsActive());
}

TEST_F(AnimateStickerTest, TheVoiceOfTheGameCanSayTheWord) {
    Load("AnimateStickerPrefab");
    auto& voice = stage.Get<CuratedAudioSource>();
    stage.Get<AnimateStickerPrefab>().CuratedSource = &voice;
    voice.PlayNow(ToneClip(1, "apple"), false);
    voice.Pause();
    stage.Get<AnimateSticker>().StickerController();
    stage.Play(0.95);
    EXPECT_THAT(stage.Playing(), ElementsAre("apple"));
    stage.Play(1);
    EXPECT_TRUE(stage["Stars/a"].IsActive());
}

} // namespace
} // namespace Quillo::Games
