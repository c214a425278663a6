/*
 * Drives one skeleton through the different classes that can own its animations: Bob, a spine
 * actor, an avatar and a walking figure. The skeleton comes from a small file written by the
 * fixture, whose markers call the reactions that the test classes return from AtMarkers. Since the
 * tests share the holder called character, a pause or time scale set there decides when markers
 * are reached and when waiting routines end.
 */
#include <gmock/gmock.h>

#include "animation/Frames.h"
#include "animation/characters/BobActor.h"
#include "animation/characters/SpineActor.h"
#include "animation/characters/SpineAvatar.h"
#include "animation/characters/WalkingFigure.h"
#include "support/AssetsFolder.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

// The times in the tests follow from these: throw_bob lasts 2 seconds, and its End marker comes at
// 1.5, before the animation itself is over.
constexpr auto skeleton = R"({
    "parts": [{ "name": "hand" }],
    "animations": {
        "idle_side_bob": { "seconds": 1, "markers": [{ "time": 0.5, "name": "Blink" }] },
        "throw_bob": { "seconds": 2, "markers": [{ "time": 0.5, "name": "Release" }, { "time": 1.5, "name": "End" }] }
    } })";

// Each reaction names an animation, a marker and what to do there. The trailing spaces make the
// order and number of calls comparable as one string.
class ThrowingBob : public BobActor {
public:
    std::string done;

private:
    Reactions AtMarkers() override {
        return {{"throw_bob", "Release", [this] { done += "release "; }},
                {"idle_side_bob", "Blink", [this] { done += "blink "; }}};
    }
};

class Frog : public SpineActor {
    Reactions AtMarkers() override {
        return {{"throw_bob", "End", [this] { animating = false; }}};
    }
};

struct CharactersTest : testing::Test {
    AssetsFolder assets;
    Stage stage;
    // This setup already writes to assets while the fixture is being constructed, so assets and
    // stage have to be declared before character.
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
        made.idle = "idle_side_bob";
    });
    bob.Idle();
    // Blink is at 0.5, so it is passed once in 1.2 seconds; a second round would reach it at 1.5.
    stage.Play(1.2);
    EXPECT_EQ(bob.done, "blink ");

    const auto throwing = bob.StartRoutine(bob.Act("throw_bob"));
    // Release is at 0.5. Bob gets to 0.3, stands still for 3 seconds, and passes it at 0.6 after
    // the holder resumes. Another 1.5 seconds bring him to 2.1, past the end of the throw.
    stage.Play(0.3);
    character.Pause();
    stage.Play(3);
    EXPECT_EQ(bob.done, "blink ");
    character.Resume();
    stage.Play(0.3);
    EXPECT_EQ(bob.done, "blink release ");
    EXPECT_TRUE(throwing.IsRunning());
    stage.Play(1.5);
    EXPECT_FALSE(throwing.IsRunning());

    // Nobody waits for what doesn't come to its end.
    const auto interrupted = bob.StartRoutine(bob.Act("throw_bob"));
    stage.Play(0.1);
    EXPECT_TRUE(interrupted.IsRunning());
    // Idling takes the place of the throw after 0.1 seconds, and the waiting routine needs a frame
    // to notice it.
    bob.Idle();
    stage.Frame();
    EXPECT_FALSE(interrupted.IsRunning());
    const auto unknown = bob.StartRoutine(bob.Act("fly_bob"));
    EXPECT_FALSE(unknown.IsRunning());
    EXPECT_EQ(stage.TakeLog().size(), 1);
}

TEST_F(CharactersTest, ItsMarkersTellWhenItHasDoneItsPart) {
    auto& frog = stage.Add<Frog>("Frog", [&](Frog& made) {
        made.spineActor = &character;
        made.soundActor = &stage.Add<SoundActor>("Sound", [&](SoundActor& sound) { sound.player = &source; });
    });
    frog.InitialiseSpineActor();
    EXPECT_FALSE(frog.object->IsActive());

    frog.ActivateSpineCharacter("throw_bob", false, true);
    // The flag is set by hand after the start; the End reaction clears it at 1.5, so it still
    // holds at 0.5 and is gone at 1.6.
    frog.animating = true;
    stage.Play(0.5);
    EXPECT_TRUE(frog.animating);
    stage.Play(1.1);
    EXPECT_FALSE(frog.animating);
}

TEST_F(CharactersTest, AQueuedAnimationWaitsForAPausedCharacter) {
    character.Skeleton().timeScale = 0.5f;
    character.Pause();
    EXPECT_EQ(character.AddAnimation("throw_bob", false, 0)->seconds, 2);
    stage.Play(1);
    EXPECT_EQ(character.Skeleton().animation, "");
    character.Resume();
    // Resuming sets the speed to 1 and doesn't bring back the 0.5 from before the pause.
    EXPECT_EQ(character.Skeleton().timeScale, 1);
    stage.Frame();
    EXPECT_EQ(character.Skeleton().animation, "throw_bob");

    character.Pause();
    // Unlike a queued animation, one that is started directly lifts the pause.
    character.StartAnimation("idle_side_bob", true);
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
    EXPECT_EQ(character.Skeleton().animation, "");
    // From 0 to 1 and from 1 to 2 the figure has moved, so it walks. The third step stays at 2, so
    // it stands. Until the first move no animation is chosen.
    const std::pair<float, const char*> steps[] = {{1, "throw_bob"}, {2, "throw_bob"}, {2, "idle_side_bob"}};
    for (const auto& [x, animation] : steps) {
        figure.transform.SetPosition({x, 0, 0});
        stage.Frame();
        EXPECT_EQ(character.Skeleton().animation, animation);
    }
}

} // namespace
} // namespace Quillo::Games
