/*
 * Makes sine tones for the sound tests and measures the peak of what was heard. Wave gives the
 * exact value at any second, so a test can compare a mixer's output with the formula behind the
 * samples.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>
#include <span>

#include "engine/sound/Mixer.h"

namespace Engine {

inline float Wave(double second, double pitch = 440) {
    return static_cast<float>(0.5 * std::sin(2 * std::numbers::pi * pitch * second));
}

// A sine wave of half the greatest loudness.
inline std::shared_ptr<Samples> Tone(double seconds, int rate = Mixer::rate, int channels = 1) {
    auto samples = std::make_shared<Samples>(rate, channels, static_cast<std::size_t>(seconds * rate));
    for (std::size_t i = 0; i < samples->frames; ++i) {
        for (int c = 0; c < channels; ++c) {
            // The peak of 0.5 becomes 16384, well within 16 bits.
            samples->Frame(i)[c] = static_cast<std::int16_t>(std::lround(Wave(static_cast<double>(i) / rate) * 32768));
        }
    }
    // Comes last, when all the frames hold their values.
    samples->SetWritten(samples->frames);
    return samples;
}

// The highest peak of either channel, not an average; 0 if there are no frames.
inline float Loudness(std::span<const Mixer::Frame> heard) {
    float most = 0;
    for (const Mixer::Frame& frame : heard) most = std::max({most, std::abs(frame.left), std::abs(frame.right)});
    return most;
}

} // namespace Engine
