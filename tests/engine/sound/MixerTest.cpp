/*
 * Checks the Mixer's output frame by frame against the sine that went in. Except in the last test
 * no device is involved: Hear asks for a stretch of sound and the mixer's time moves on by exactly
 * that, so several calls in a row hear one continuous stream. The last test lets a device's own
 * thread do the asking.
 */
#include <vector>

#include <gtest/gtest.h>

#include "engine/sound/AudioDevice.h"
#include "support/Sounds.h"

using namespace Engine;

namespace {

std::vector<Mixer::Frame> Hear(Mixer& mixer, double seconds) {
    std::vector<Mixer::Frame> heard(static_cast<std::size_t>(seconds * Mixer::rate));
    mixer.Mix(heard);
    return heard;
}

TEST(Mixer, PlaysEveryRateAtItsPitchAndLength) {
    for (int rate : {16000, 22050, 44100, 48000, 96000}) {
        for (int channels : {1, 2}) {
            SCOPED_TRACE(rate);
            Mixer mixer;
            mixer.Play(std::make_shared<Voice>(Tone(0.5, rate, channels)));
            const auto heard = Hear(mixer, 0.5);
            float error = 0;
            // The first and last ten frames are left out because the sound begins and ends there.
            // In between, both channels must follow the sine, even when the tone has only one.
            for (std::size_t i = 10; i < heard.size() - 10; ++i) {
                const float expected = Wave(static_cast<double>(i) / Mixer::rate);
                error = std::max({error, std::abs(heard[i].left - expected), std::abs(heard[i].right - expected)});
            }
            EXPECT_LT(error, 0.002f);
            EXPECT_LT(Loudness(Hear(mixer, 0.1)), 0.0001f);
        }
    }
}

TEST(Mixer, NothingThatTheGameChangesMakesAClick) {
    Mixer mixer;
    const auto voice = std::make_shared<Voice>(Tone(0.1));
    voice->loop = true; // 44 waves of 440 Hz: the end meets the beginning
    mixer.Play(voice);
    // A sine is steepest where it crosses zero, so its first step is the largest between two
    // neighbouring frames. The factor leaves some room for fades; a sudden change of volume would
    // exceed it.
    const float steepest = 1.3f * Wave(1.0 / Mixer::rate);

    // Kept from one call of expect to the next, so that the step at the very moment of a change is
    // checked too.
    Mixer::Frame last;
    const auto expect = [&](const char* what, float loudness) {
        SCOPED_TRACE(what);
        const auto heard = Hear(mixer, 0.25);
        for (const Mixer::Frame& frame : heard) {
            ASSERT_LT(std::abs(frame.left - last.left), steepest);
            last = frame;
        }
        // Only the end of the stretch is measured, when the fade is over. The volumes multiply:
        // 0.5 * 0.4 * 0.5 is 0.1.
        EXPECT_NEAR(Loudness(std::span(heard).last(4800)), loudness, 0.001f);
    };
    expect("looped", 0.5f);
    voice->volume = 0.4f;
    expect("soft", 0.2f);
    mixer.volume = 0.5f;
    expect("all soft", 0.1f);
    voice->paused = true;
    expect("paused", 0);
    voice->paused = false;
    expect("goes on", 0.1f);
    mixer.paused = true;
    expect("all paused", 0);
    mixer.paused = false;
    expect("all go on", 0.1f);
    voice->stopped = true;
    expect("stopped", 0);
}

TEST(Mixer, AddsVoicesUpWithinWhatCanBeHeard) {
    Mixer mixer;
    mixer.Play(std::make_shared<Voice>(Tone(0.2)));
    // This voice starts 0.1 seconds into its tone, which is 44 whole waves, so the two rise
    // together and add up to 1. It is over after the first Hear; then three voices would reach 1.5
    // but are held at 1.
    mixer.Play(std::make_shared<Voice>(Tone(0.2), 0.1));
    EXPECT_NEAR(Loudness(Hear(mixer, 0.1)), 1.0f, 0.001f);
    mixer.Play(std::make_shared<Voice>(Tone(0.2)));
    mixer.Play(std::make_shared<Voice>(Tone(0.2)));
    EXPECT_EQ(Loudness(Hear(mixer, 0.1)), 1.0f);
}

TEST(AudioDevice, PlaysByItself) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Mixer mixer;
    const AudioDevice device(mixer);
    // The voice alone keeps the samples once the lambda has returned. They expire when the mixer
    // lets go of the finished voice, which shows that the device's thread has played it.
    const std::weak_ptr<const Samples> sound = [&] {
        auto samples = Tone(0.02);
        mixer.Play(std::make_shared<Voice>(samples));
        return samples;
    }();
    const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!sound.expired() && std::chrono::steady_clock::now() < deadline) std::this_thread::yield();
    EXPECT_TRUE(sound.expired()) << "The device's thread has not played the sound to its end";
}

} // namespace
