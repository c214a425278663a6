#include "animation/rewards/StickerActor.h"

#include <gmock/gmock.h>

#include "animation/Frames.h"
#include "engine/scene/SceneFile.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

using testing::Contains;
using testing::ElementsAre;

constexpr auto scene = R"({
    "templates": {
        "star": { "name": "{name}", "active": false, "StarActor": { "middleTarget": "{middle}", "endTarget": "End", "speed": 4 } }
    },
    "objects": [
        { "name": "Dog", "NounPackage": { "token": "Dog", "firstLanguage": ".", "color": "#102030", "nounImage": "pictures/words/dog.svg" },
          "LocalisedNounPackage": {} },
        { "name": "Words", "NounAssetManager": {}, "AtomicUnitAssetManager": { "nounAssets": "." } },
        { "name": "Reward", "AudioSource": {}, "CuratedAudioSource": { "source": "." },
          "StickerActor": { "stickerContainer": "Card", "sticker": "Card", "stars": ["a", "b"], "starTextCounter": "Counter",
                            "audioPlayer": ".", "unitAssets": "Words" },
          "children": [
              { "name": "Card", "active": false, "Image": {} },
              { "name": "Counter", "Label": { "text": "7" } },
              { "template": "star", "with": { "name": "a", "middle": "Middle" } },
              { "template": "star", "with": { "name": "b", "middle": "Near" } }] },
        { "name": "Near", "position": [0.9, 0] }, { "name": "Middle", "position": [0, 4] }, { "name": "End", "position": [6, 4] }
    ] })";

struct StickerActorTest : testing::Test {
    Stage stage{scene};
    StickerActor& reward = stage.Get<StickerActor>();
    const Unit dog = Noun(Nouns::Dog);

    StickerActorTest() {
        stage["Dog"].SetParent(&stage["Words"]);
        stage.Get<LocalisedNounPackage>("Dog").wordClip = ToneClip(0.5, "dog");
        reward.stickerSound = ToneClip(0.5, "pling");
        reward.sparkleSound = ToneClip(0.5, "sparkle");
        reward.popSound = ToneClip(0.1, "pop");
        stage.Frame();
    }
    float Filled() { return stage.Get<Engine::Image>("Card").fill; }
};

TEST_F(StickerActorTest, ShowsSaysAndRewardsAWord) {
    for (int round = 0; round < 2; ++round) {
        const auto showing = reward.StartRoutine(reward.Animate(dog, false));
        stage.Play(0.2);
        EXPECT_NEAR(Filled(), 0.6, 0.1);
        EXPECT_THAT(stage.Playing(), ElementsAre("pling"));
        stage.Play(0.9);
        EXPECT_THAT(stage.Playing(), ElementsAre("dog"));
        EXPECT_FALSE(stage["a"].IsActive());
        stage.Play(0.5);
        EXPECT_THAT(stage.Playing(), ElementsAre("sparkle"));
        EXPECT_TRUE(stage["a"].IsActive());
        EXPECT_EQ(stage["a"].transform.Position().x, 0) << "flies by way of the middle";
        EXPECT_GT(stage["b"].transform.Position().x, 0) << "is there from the start";

        stage.Play(0.4);
        reward.Pause();
        const glm::vec3 place = stage["a"].transform.Position();
        stage.Play(1);
        EXPECT_EQ(stage["a"].transform.Position(), place);
        reward.Resume();

        stage.PlayUntil([&] { return !showing.IsRunning(); });
        EXPECT_FALSE(stage["Card"].IsActive() || stage["a"].IsActive());
        EXPECT_EQ(stage["a"].transform.Position(), glm::vec3(0));
    }
}

TEST_F(StickerActorTest, TintsTheStickerWhenToldTo) {
    const auto colour = [&](bool useColor) {
        reward.StartRoutine(reward.Animate(dog, useColor));
        return stage.Get<Engine::Image>("Card").colour;
    };
    EXPECT_EQ(colour(false), Engine::Colour());
    reward.copyStickerColor = true;
    EXPECT_EQ(colour(false), Engine::Colour::Bytes(16, 32, 48));
}

TEST_F(StickerActorTest, EndsWhateverIsMissing) {
    Frames(stage, reward, reward.Animate(dog, false));
    reward.stars.clear();
    reward.stickerSound = nullptr;
    EXPECT_GT(Frames(stage, reward, reward.Animate(Noun(Nouns::Cow), false)), 30);
    EXPECT_THAT(stage.TakeLog(), Contains("StickerActor of Reward has no picture of \"Cow\""));
    EXPECT_FALSE(stage.Get<Engine::Image>("Card").IsEnabled()) << "it would show the dog";
    EXPECT_FALSE(stage["Card"].IsActive());

    reward.sticker = nullptr;
    Frames(stage, reward, reward.Animate(dog, false));
    EXPECT_THAT(stage.TakeLog(), Contains("StickerActor of Reward: StickerActor.sticker of Reward is absent"));
    EXPECT_FALSE(stage["Card"].IsActive());
}

TEST_F(StickerActorTest, CountsTheStarsOfTheChild) {
    std::string& text = stage.Get<Engine::Label>("Counter").text;
    for (const auto& [before, after] : {std::pair("7", "8"), std::pair("", "1"), std::pair("3 stars", "1")}) {
        text = before;
        Frames(stage, reward, reward.IncrementStarTextCounter());
        EXPECT_EQ(text, after);
    }
}

TEST(SharedReward, PlaysInAnyScene) {
    Stage stage;
    stage.world.scenes.Define("game", Engine::ReadScene(R"({ "use": ["shared/reward.json"], "objects": [
        { "name": "Words", "AtomicUnitAssetManager": {} }, { "name": "Canvas", "scale": [0.01, 0.01], "Rectangle": {}, "Canvas": {},
          "children": [{ "template": "reward", "with": { "words": "Words" } }] }] })",
                                                        "content/scenes/game.json"));
    stage.world.scenes.Load("game");
    auto& reward = stage.Get<StickerActor>();
    reward.stickerSound = reward.sparkleSound = reward.popSound = ToneClip(0.1);
    const auto showing = reward.StartRoutine(reward.Animate(Noun(Nouns::Dog), false));
    EXPECT_TRUE(stage["Card"].IsActive());
    stage.PlayUntil([&] { return stage["Star 5"].IsActive(); });
    stage.PlayUntil([&] { return !showing.IsRunning(); });
    Frames(stage, reward, reward.IncrementStarTextCounter());
    EXPECT_EQ(stage.Get<Engine::Label>("Stars").text, "1");
}

} // namespace
} // namespace Quillo::Games
