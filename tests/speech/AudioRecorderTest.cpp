/*
 * Checks how much sound an AudioRecorder keeps, which state it is in meanwhile and at what rate it
 * samples. A test lets time pass with stage.Play, has stage.child speak, and then calls Stop(),
 * which returns the clip's length and leaves the clip itself in speech for a closer look. The last
 * test needs no recorder and compares the bytes of a WAV file.
 */
#include "speech/AudioRecorder.h"

#include <gtest/gtest.h>

#include "engine/sound/AudioSource.h"
#include "engine/sound/Sound.h"
#include "engine/sound/WavFile.h"
#include "speech/SpeechStage.h"
#include "support/Sounds.h"

namespace Quillo::Speech {
namespace {

using namespace Engine;

class AudioRecorderTest : public testing::Test {
protected:
    // Gives the seconds that were kept, or -1 when no recording has ended.
    float Stop() {
        // Stays -1 if StopRecording raises no event, while 0 means that the event came without a
        // clip or with an empty one. The event must come before StopRecording returns, as seconds
        // is read right after it.
        float seconds = -1;
        const Connection end = recorder.OnRecordingEnd.Connect([&](const Asset<AudioClip>& clip) {
            seconds = clip ? clip->Length() : 0;
            speech = clip;
        });
        recorder.StopRecording();
        return seconds;
    }

    // Members are set up from top to bottom, so stage must stand before source, and source before
    // recorder.
    SpeechStage stage;
    AudioSource& source = stage.Add<AudioSource>("Recorder");
    AudioRecorder& recorder = source.object->Add<AudioRecorder>();
    Asset<AudioClip> speech;
};

TEST_F(AudioRecorderTest, KeepsWhatTheChildSaysFromShortlyBeforeItsFirstWord) {
    ASSERT_TRUE(recorder.StartRecording());
    stage.Play(2);
    EXPECT_EQ(recorder.State(), RecordingState::Sleep);
    stage.child.Speak(ToneClip(1));
    stage.Play(2.5);
    EXPECT_EQ(recorder.State(), RecordingState::Record);
    // Of the 2.5 s since the first word, 1.5 s are kept: the tone of 1 s and 0.5 s of quiet. The
    // other 0.2 s come from before the word.
    EXPECT_NEAR(Stop(), 0.2 + 1.5, 0.05);
    EXPECT_EQ(recorder.State(), RecordingState::Stop);
    const auto isLoud = [](float value) { return std::abs(value) > 0.01f; };
    const std::vector<float> values = speech->Read(0, 2 * 16000);
    EXPECT_NEAR(static_cast<double>(std::ranges::find_if(values, isLoud) - values.begin()), 0.2 * 16000, 800);
    EXPECT_NEAR(static_cast<double>(std::ranges::count_if(values, isLoud)), 16000, 400);

    recorder.StartRecording();
    stage.Play(3);
    EXPECT_NEAR(Stop(), 2, 0.05) << "A quiet recording is kept from its own beginning";
    recorder.StartRecording();
    stage.Play(0.9);
    EXPECT_EQ(Stop(), 0) << "It is too short";
}

TEST_F(AudioRecorderTest, LetsTheMicrophoneGoWhenItIsHidden) {
    recorder.StartRecording();
    stage["Recorder"].SetActive(false);
    EXPECT_EQ(stage.world.System<Microphone>().Position("Microphone"), 0);
    EXPECT_EQ(recorder.State(), RecordingState::Stop);
}

TEST_F(AudioRecorderTest, LeavesOutWhatIsSaidWhileTheAppIsHidden) {
    std::atomic<bool>& isSilent = stage.world.System<Sound>().mixer.paused;
    recorder.StartRecording();
    stage.Play(1);
    // The assignment sets the mixer's flag and hands the same value to PauseApplication, so the
    // two can't disagree.
    stage.world.PauseApplication(isSilent = true);
    stage.child.Speak(ToneClip(1));
    stage.Play(2);
    stage.world.PauseApplication(isSilent = false);
    stage.Play(1.5);
    // Only the time after the return counts: 1.5 s, not 2.5 s with the first second or 4.5 s with
    // the break.
    EXPECT_NEAR(Stop(), 1.5, 0.05);
    EXPECT_EQ(std::ranges::max(speech->Read(0, 24000)), 0);
}

TEST_F(AudioRecorderTest, DoesWithoutAMicrophone) {
    stage.child.devices.clear();
    EXPECT_FALSE(recorder.StartRecording());
    // Without a device the end is still announced, with nothing in it; with the microphone
    // disabled below, no end is announced at all.
    EXPECT_EQ(Stop(), 0);
    stage.child.devices = {"Microphone"};
    stage.record.enableMicrophone = false;
    EXPECT_FALSE(recorder.StartRecording());
    EXPECT_EQ(Stop(), -1);
    EXPECT_EQ(stage.world.System<Microphone>().Position("Microphone"), 0);
}

TEST_F(AudioRecorderTest, RecordsAtARateThatTheDeviceCan) {
    const struct {
        int wanted, lowest, used;
    } cases[] = {{44100, 8000, 16000}, {16000, 22050, 22050}, {4000, 8000, 8000}, {11025, 0, 11025}};
    for (const auto& [wanted, lowest, used] : cases) {
        stage.child.rates = {lowest, 48000};
        recorder.frequency = wanted;
        recorder.StartRecording();
        stage.Play(1.5);
        Stop();
        EXPECT_EQ(speech->Sound()->rate, used) << wanted;
    }
}

TEST(WavFile, HoldsTheSamplesOfAClip) {
    for (const int channels : {1, 2}) {
        const auto samples = Tone(1, 16000, channels);
        AudioClip clip(samples, "tone");
        EXPECT_EQ(WavFileOf(clip), WavOf(*samples));
        // A header of 44 bytes, then 16000 samples of 2 bytes for each channel: 32044 bytes for
        // mono, 64044 for stereo.
        EXPECT_EQ(WavFileOf(clip).size(), 44 + 32000 * channels);
    }
}

} // namespace
} // namespace Quillo::Speech
