/*
 * Tests how long the sound routines keep their caller waiting, counted in frames or checked around
 * a pause.
 */
#include "animation/acting/SoundActor.h"

#include <gtest/gtest.h>

#include "animation/Frames.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

struct SoundActorTest : testing::Test {
    Stage stage{R"({ "objects": [{ "name": "Sound", "AudioSource": {}, "SoundActor": { "player": "." } }] })"};
    SoundActor& sound = stage.Get<SoundActor>();
    const Recording clip = ToneClip(2);
};

TEST_F(SoundActorTest, WaitsAsLongAsItIsToldTo) {
    // Without waiting the routine ends after a few frames, while the clip of 2 seconds plays on.
    EXPECT_EQ(Frames(stage, sound, sound.AttachClipAndPlay(clip, false)), 2);
    EXPECT_EQ(Frames(stage, sound, sound.AttachClipAndLoop(clip, true)), 1);
    // 2 seconds are 120 frames, and one more ends the routine.
    EXPECT_NEAR(Frames(stage, sound, sound.AttachClipAndPlay(clip, true)), 121, 1) << "although it was looping";
    EXPECT_EQ(Frames(stage, sound, sound.AttachClipAndPlayAtVolume(clip, false, 0.2f)), 2);
    EXPECT_NEAR(Frames(stage, sound, sound.AttachClipAndPlayAtVolume(clip, true, 0.2f)), 121, 1);
    EXPECT_EQ(sound.player->volume, 0.2f);
}

TEST_F(SoundActorTest, WaitsThroughAPause) {
    const auto playing = sound.StartRoutine(sound.AttachClipAndPlay(clip, true));
    stage.Play(1);
    sound.Pause();
    stage.Play(5);
    sound.Resume();
    // The 5 paused seconds don't count: 1.9 of the 2 seconds have played here, and 2.1 after the
    // next step.
    stage.Play(0.9);
    EXPECT_TRUE(playing.IsRunning());
    stage.Play(0.2);
    EXPECT_FALSE(playing.IsRunning());
}

} // namespace
} // namespace Quillo::Games
