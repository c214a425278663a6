/*
 * Tests how characters play skeleton animations, react to their markers, and pause. A small
 * skeleton written as JSON stands in for the real ones; its marker times set the playing times in
 * the tests. The fixture has one character and one audio source, and each test adds the actor,
 * avatar or walking figure that drives them.
 */
#include <gmock/gmock.h>

#include "Frames.h"
#include "animation/BobActor.h"
#include "animation/SpineActor.h"
#include "animation/SpineAvatar.h"
#include "animation/WalkingFigure.h"
#include "support/AssetsFolder.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

// The times matter to the tests: Blink comes at 0.5 s, Release at 0.5 s and End at 1.5 s of their
// animations.
constexpr auto skeleton = R"({
    "parts": [{ "name": "hand" }],
    "animations": {
        "idle_side_bob": { "seconds": 1, "markers": [{ "time": 0.5, "name": "Blink" }] },
        "throw_bob": { "seconds": 2, "markers": [{ "time": 0.5, "name": "Release" }, { "time": 1.5, "name": "End" }] }
    } })";

// Writes down the markers it reaches in `done`, so a test can see their order and number. End
// clears `animating`, which lets BobIsAnimating finish.
class ThrowingBob : public BobActor {
public:
    std::string done;

private:
    Reactions AtMarkers() override {
        return {{"throw_bob", "Release", [this] { done += "release "; }},
                {"throw_bob", "End", [this] { animating = false; }},
                {"idle_side_bob", "Blink", [this] { done += "blink "; }}};
    }
};

class Frog : public SpineActor {
    Reactions AtMarkers() override {
        return {{"throw_bob", "End", [this] { animating = false; }}};
    }
};

struct CharactersTest : testing::Test {
    // Keep this order: members are made as they are declared, and making the character already
    // uses the assets and the stage.
    AssetsFolder assets;
    Stage stage;
    SkeletonHolder& character = stage.Add<SkeletonHolder>("Character", [this](SkeletonHolder& made) {
        assets.Put("bob.json", skeleton);
        made.skeletonObject = &made.object->Add<Engine::Skeleton>();
        made.Skeleton().asset = Engine::Asset<Engine::SkeletonAsset>::Named("bob.json");
    });
    AudioSource& source = stage.Add<AudioSource>("Source");
};

TEST_F(CharactersTest, BobActsAtTheMarkersOfHisAnimations) {
    auto& bob = stage.Add<ThrowingBob>("Bob", [this](ThrowingBob& made) {
        made.bob = &character;
        made.bobPlayer = &source;
    });
    bob.InitialiseBob();
    bob.InitialiseBob(); // each marker counts once all the same
    // Long enough for the Blink at 0.5 s, but too short for a second one at 1.5 s when the idle
    // animation repeats.
    stage.Play(1.2);
    EXPECT_EQ(bob.done, "blink ");

    bob.animating = true;
    bob.ActivateBob("throw_bob", false);
    const auto waiting = bob.StartRoutine(bob.BobIsAnimating());
    // Stops at 0.3 s, before Release. The 3 seconds of pause would carry the animation past both
    // markers if it went on.
    stage.Play(0.3);
    bob.Pause();
    stage.Play(3);
    EXPECT_EQ(bob.done, "blink ");
    bob.Resume();
    // 0.3 s before the pause and 0.3 s after it make 0.6 s, just past Release. One more second
    // makes 1.6 s, past End.
    stage.Play(0.3);
    EXPECT_EQ(bob.done, "blink release ");
    EXPECT_TRUE(waiting.IsRunning());
    stage.Play(1);
    EXPECT_FALSE(waiting.IsRunning());

    // One second is 60 frames, and one more passes before the routine ends.
    EXPECT_EQ(Frames(stage, bob, bob.AttachClipAndPlayAndWait(&source, ToneClip(1), true, 0.5f)), 61);
    EXPECT_EQ(source.volume, 0.5);
}

TEST_F(CharactersTest, APauseHoldsOnlyWhoIsActing) {
    auto& frog = stage.Add<Frog>("Frog", [&](Frog& made) {
        made.spineActor = &character;
        made.soundActor = &stage.Add<SoundActor>("Sound", [&](SoundActor& sound) { sound.player = &source; });
    });
    frog.InitialiseSpineActor();
    EXPECT_FALSE(frog.object->IsActive());

    frog.ActivateSpineCharacter("throw_bob", false, true);
    // Playing an animation isn't enough to be held: `animating` is still false here, so the speed
    // stays at 1.
    frog.Pause();
    EXPECT_EQ(character.Skeleton().timeScale, 1);
    frog.animating = true;
    frog.Pause();
    EXPECT_EQ(character.Skeleton().timeScale, 0);
    frog.Resume();
    stage.Play(1.6);
    EXPECT_FALSE(frog.animating);
}

TEST_F(CharactersTest, AQueuedAnimationWaitsForAPausedCharacter) {
    character.Skeleton().timeScale = 0.5f;
    character.Pause();
    EXPECT_EQ(character.AddAnimation("throw_bob", false, 0)->seconds, 2);
    stage.Play(1);
    // The animation is queued without a delay, yet it doesn't start during the pause.
    EXPECT_EQ(character.Skeleton().animation, "");
    character.Resume();
    // Resuming sets the normal speed and doesn't bring back the 0.5 from before the pause.
    EXPECT_EQ(character.Skeleton().timeScale, 1);
    stage.Frame();
    EXPECT_EQ(character.Skeleton().animation, "throw_bob");

    character.Pause();
    character.StartAnimation("idle_side_bob", true);
    // Starting an animation directly ends the pause, unlike queueing one.
    EXPECT_EQ(character.Skeleton().timeScale, 1);
}

TEST_F(CharactersTest, ASceneChoosesAnimationAndSpeed) {
    auto& avatar = stage.Add<SpineAvatar>("Avatar", [&](SpineAvatar& made) {
        made.source = character.skeletonObject;
        made.nextAnimationTimeScale = 2;
    });
    avatar.SwitchAnimation("throw_bob");
    EXPECT_EQ(character.Skeleton().animation, "throw_bob");
    EXPECT_EQ(character.Skeleton().timeScale, 2);
}

TEST_F(CharactersTest, AFigureWalksWhileItIsMoved) {
    SceneObject& figure = *character.Skeleton().object;
    figure.Add<WalkingFigure>([](WalkingFigure& made) {
        made.walking = "throw_bob";
        made.standing = "idle_side_bob";
    });
    stage.Play(0.1);
    // A figure that hasn't moved yet is left alone; the standing animation comes only after a
    // walk.
    EXPECT_EQ(character.Skeleton().animation, "");
    // The second step to 2 doesn't move the figure, so it has to stand.
    const std::pair<float, const char*> steps[] = {{1, "throw_bob"}, {2, "throw_bob"}, {2, "idle_side_bob"}};
    for (const auto& [x, animation] : steps) {
        figure.transform.SetPosition({x, 0, 0});
        stage.Frame();
        EXPECT_EQ(character.Skeleton().animation, animation);
    }
}

} // namespace
} // namespace Quillo::Games
