#pragma once

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

// Sound in memory. A frame holds one sample for each channel.
class Samples {
public:
    Samples(int rate, int channels, std::size_t frames);

    const int rate; // frames a second
    const int channels;
    const std::size_t frames;

    float Seconds() const { return static_cast<float>(static_cast<double>(frames) / rate); }

    std::int16_t* Frame(std::size_t index) { return &values[(index + before) * channels]; }
    const std::int16_t* Frame(std::size_t index) const { return &values[(index + before) * channels]; }

    // Takes over frames of values between -1 and 1. Channels that there is no place for are left out.
    void Write(std::size_t frame, std::span<const float> interleaved, int channelsGiven);

    // The frames from the first that can be heard already; the rest is still being written.
    std::size_t Ready() const { return ready.load(std::memory_order_acquire); }
    void SetWritten(std::size_t written);

    // Frames in front of the first and behind the last that can be read as well, for a smooth curve through them all.
    static constexpr std::size_t before = 1;
    static constexpr std::size_t behind = 2;

private:
    std::vector<std::int16_t> values;
    std::atomic<std::size_t> ready = 0;
};

} // namespace Engine
