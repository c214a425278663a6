#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "engine/sound/Samples.h"

namespace Engine {

// One clip as it is heard. The game may change it at any time while the mixer plays it.
class Voice {
public:
    explicit Voice(std::shared_ptr<const Samples> samples, double fromSecond = 0);

    std::atomic<float> volume = 1;
    std::atomic<bool> loop = false;
    std::atomic<bool> paused = false;
    std::atomic<bool> stopped = false; // for good
    std::atomic<float> pitch = 1;
    std::atomic<float> pieceLength = 2048; // in samples, of what another pitch is made from

private:
    friend class Mixer;

    const std::shared_ptr<const Samples> samples;
    std::uint64_t position; // in frames, with 32 binary digits behind the point
    float gain = 0;         // with which it was heard last
};

// Turns all voices into one stereo sound, a stretch at a time, for whoever asks: a device's thread or a test.
class Mixer {
public:
    static constexpr int rate = 48000; // frames a second
    struct Frame {
        float left = 0, right = 0;
    };

    void Play(std::shared_ptr<Voice> voice);
    void Mix(std::span<Frame> out);

    // For all voices together.
    std::atomic<float> volume = 1;
    std::atomic<bool> paused = false;

private:
    // False when the voice has ended.
    bool Add(Voice& voice, std::span<Frame> out) const;

    std::mutex mutex;
    std::vector<std::shared_ptr<Voice>> voices;
};

} // namespace Engine
