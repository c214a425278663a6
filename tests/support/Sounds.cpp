#include "support/Sounds.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

using namespace Engine;

float Wave(double second) { return static_cast<float>(0.5 * std::sin(2 * std::numbers::pi * 440 * second)); }

std::shared_ptr<Samples> Tone(double seconds, int rate, int channels) {
    auto samples = std::make_shared<Samples>(rate, channels, static_cast<std::size_t>(std::lround(seconds * rate)));
    for (std::size_t i = 0; i < samples->frames; ++i) {
        const auto value = static_cast<std::int16_t>(std::lround(Wave(static_cast<double>(i) / rate) * 32768));
        std::fill_n(samples->Frame(i), channels, value);
    }
    samples->SetWritten(samples->frames);
    return samples;
}

Asset<AudioClip> ToneClip(double seconds, std::string name) {
    return std::make_shared<AudioClip>(Tone(seconds, 8000), std::move(name));
}

std::string WavOf(const Samples& samples) {
    std::string file;
    const auto number = [&](std::size_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) file += static_cast<char>(value >> (8 * i));
    };
    const int frame = 2 * samples.channels;
    const std::size_t size = samples.frames * frame;
    file += "RIFF", number(size + 36, 4), file += "WAVEfmt ", number(16, 4), number(1, 2), number(samples.channels, 2);
    number(samples.rate, 4), number(samples.rate * frame, 4), number(frame, 2), number(16, 2);
    file += "data", number(size, 4);
    return file.append(reinterpret_cast<const char*>(samples.Frame(0)), size);
}

float Loudness(std::span<const Mixer::Frame> heard) {
    float most = 0;
    for (const Mixer::Frame& frame : heard) most = std::max({most, std::abs(frame.left), std::abs(frame.right)});
    return most;
}
