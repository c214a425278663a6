/*
 * Taps through the microphone test scene and reads its labels to follow recorder and player:
 * hearing the recording stops the recorder, and the end of playback sets it listening again.
 */
#include <gtest/gtest.h>

#include "engine/draw/Label.h"
#include "engine/sound/AudioMixer.h"
#include "speech/SpeechStage.h"
#include "support/Sounds.h"

namespace Quillo::Speech {
namespace {

TEST(AudioSceneManager, PlaysBackWhatWasSaidAndListensAgain) {
    SpeechStage stage;
    stage.Load("microphone_test");
    const auto shows = [&](const char* label) { return stage.Get<Engine::Label>(label).text; };
    stage.Tap("Start");
    stage.child.Speak(ToneClip(1));
    stage.Play(2);
    EXPECT_EQ(shows("Recording"), "Record");
    stage.Tap("Hear");
    stage.Play(0.3);
    EXPECT_EQ(shows("Recording"), "Stop");
    EXPECT_EQ(shows("Playing"), "True");
    // Together with the 0.3 s before, this outlasts the playback, so the recorder is back in
    // Sleep, waiting for a voice.
    stage.Play(2);
    EXPECT_EQ(shows("Playing"), "False");
    EXPECT_EQ(shows("Recording"), "Sleep");

    stage.Tap("Mixer");
    EXPECT_EQ(*stage.Get<Engine::AudioMixer>("Player").Find(Engine::AudioMixer::pitch), 1) << "as recorded";
    stage.Tap("Stop");
    stage.Play(0.1);
    EXPECT_EQ(shows("Recording"), "Stop");
}

} // namespace
} // namespace Quillo::Speech
