/*
 * Records from a simulated microphone into clips and checks where the recording stands and what it
 * holds. Speak hands a sound to the SpokenInput, and playing the stage lets it flow into the clip,
 * so both the moment and the length of each sound are known. Positions are counted in samples at
 * 8000 a second, with some tolerance since sound arrives in stretches. One test uses SDL's dummy
 * driver instead.
 */
#include "engine/sound/Microphone.h"

#include <gmock/gmock.h>

#include "engine/sound/AudioSource.h"
#include "engine/sound/SpokenInput.h"
#include "support/Sounds.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

constexpr int rate = 8000;

// The child is the input that the microphone has at the beginning. The cast throws if that is
// another kind, and device needs child, so the order of the members matters.
class MicrophoneTest : public testing::Test {
protected:
    Stage stage;
    Microphone& microphone = stage.world.System<Microphone>();
    SpokenInput& child = dynamic_cast<SpokenInput&>(*microphone.input);
    const std::string device = child.Devices().front();
};

TEST_F(MicrophoneTest, FillsAClipThatCanBePlayedMeanwhile) {
    const Asset<AudioClip> clip = microphone.Start(device, false, 2, rate);
    // The position is 1 as soon as recording starts, before any time has passed, and 0 once it has
    // ended.
    EXPECT_EQ(microphone.Position(device), 1);
    AudioSource& source = stage.Add<AudioSource>("Recording");
    source.clip = clip;
    source.Play();
    stage.Play(0.5);
    EXPECT_EQ(std::ranges::max(source.Spectrum()), 0);

    child.Speak(ToneClip(0.5)); // 440 Hz, at half the greatest loudness
    stage.Play(0.5);
    EXPECT_NEAR(static_cast<double>(microphone.Position(device)), rate, 200);
    const auto spectrum = source.Spectrum();
    // The spectrum's entries are rate / 2048 apart, so 440 Hz lies at 112.64 and the highest entry
    // must be 112 or 113.
    EXPECT_NEAR(static_cast<double>(std::ranges::max_element(spectrum) - spectrum.begin()), 440 * 2048.0 / rate, 1);

    // Three seconds have now passed for a clip of two: without looping, the recording stays at its
    // last position, 16000.
    stage.Play(2);
    EXPECT_EQ(microphone.Position(device), 2 * rate) << "It is full";
    microphone.End(device);
    EXPECT_EQ(microphone.Position(device), 0);
    const std::vector<float> heard = clip->Read(0, 2 * rate);
    const auto isLoud = [](float value) { return std::abs(value) > 0.01f; };
    const auto begin = std::ranges::find_if(heard, isLoud);
    EXPECT_NEAR(static_cast<double>(begin - heard.begin()), rate / 2.0, 200);
    // A sine is below this limit near its zero crossings, which takes about 50 of the 4000 samples
    // away. The tolerance covers that.
    EXPECT_NEAR(static_cast<double>(std::ranges::count_if(heard, isLoud)), rate / 2.0, 200);
    EXPECT_NEAR(std::ranges::max(heard), 0.5f, 0.001f);
}

TEST_F(MicrophoneTest, BeginsTheClipAnewWhenItLoops) {
    const Asset<AudioClip> clip = microphone.Start(device, true, 1, rate);
    stage.Play(1);
    child.Speak(ToneClip(0.25));
    stage.Play(0.25);
    EXPECT_NEAR(static_cast<double>(microphone.Position(device)), rate / 4.0, 200);
    EXPECT_GT(std::ranges::max(clip->Read(0, rate / 4)), 0.4f);
    // The first round filled the clip with silence and the second has only come to a quarter of
    // it, so the later half must be untouched.
    EXPECT_EQ(std::ranges::max(clip->Read(rate / 2, rate)), 0);
}

TEST_F(MicrophoneTest, GivesEachStretchOfSoundToWhoListens) {
    std::vector<float> heard;
    child.Speak(ToneClip(1));
    auto listening = child.Open(device, {.rate = 16000, .channels = 2}, [&](std::span<const float> values) {
        heard.insert(heard.end(), values.begin(), values.end());
    });
    stage.Play(0.5);
    // Half a second at 16000 frames of two channels makes 16000 values. An even index is a left
    // value and the next one its right twin.
    EXPECT_NEAR(static_cast<double>(heard.size()), 16000, 600);
    EXPECT_EQ(heard[2000], heard[2001]);
    // Letting go of what Open returned ends the listening.
    listening.reset();
    const std::size_t before = heard.size();
    stage.Play(0.5);
    EXPECT_EQ(heard.size(), before);
}

TEST_F(MicrophoneTest, HearsARealDevice) {
    // SDL reads this when its audio starts, so it must be set before UseDevices.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    microphone.UseDevices();
    const std::vector<std::string> devices = microphone.input->Devices();
    ASSERT_THAT(devices, testing::SizeIs(1));
    microphone.Start(devices[0], false, 1, rate);
    EXPECT_GT(microphone.Position(devices[0]), 0);
    EXPECT_THROW(microphone.Start("Nobody's microphone", false, 1, rate), std::runtime_error);
}

TEST_F(MicrophoneTest, ShowsHowLoudTheChildSpeaks) {
    stage.Load("microphone");
    const auto size = [&] { return stage["Listener"].transform.LocalScale().x; };
    stage.Play(0.5);
    EXPECT_FLOAT_EQ(size(), 1.5f);
    child.Speak(ToneClip(0.5));
    // Measured 0.1 seconds before the speech ends, while the object is still large.
    stage.Play(0.4);
    EXPECT_NEAR(size(), 1.5f * 1.5f, 0.05f);
    stage.Play(2);
    EXPECT_NEAR(size(), 1.5f, 0.01f);

    stage.world.PauseApplication(true);
    child.Speak(ToneClip(0.5));
    stage.Play(0.4);
    EXPECT_NEAR(size(), 1.5f, 0.01f) << "nobody sees the game";
    stage.world.PauseApplication(false);
    child.Speak(ToneClip(0.5));
    stage.Play(0.4);
    EXPECT_NEAR(size(), 1.5f * 1.5f, 0.05f);
}

} // namespace
