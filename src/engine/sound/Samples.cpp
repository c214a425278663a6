/*
 * Holds 16-bit frames that one thread fills while another may already read them, without a lock.
 * Write has to come before the SetWritten that covers its frames: the release there pairs with the
 * acquire in Ready.
 */
#include "engine/sound/Samples.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// All values start as 0, so the spare frame in front of the first is silent.
Samples::Samples(int rate, int channels, std::size_t frames)
    : rate(rate), channels(channels), frames(frames), values((before + frames + behind) * channels) {}

void Samples::Write(std::size_t frame, std::span<const float> interleaved, int channelsGiven) {
    for (std::size_t from = 0; from < interleaved.size(); from += channelsGiven) {
        std::int16_t* to = Frame(frame++);
        for (int c = 0; c < channels; ++c) {
            const float value = std::clamp(interleaved[from + c] * 32768, -32768.0f, 32767.0f);
            to[c] = static_cast<std::int16_t>(value + std::copysign(0.5f, value)); // rounds, faster than std::lround
        }
    }
}

void Samples::SetWritten(std::size_t written) {
    if (written < frames) {
        // The newest frames are held back because the curve reads two ahead: 1000 written make 998
        // ready, and 1 makes 0.
        ready.store(written - std::min(written, behind), std::memory_order_release);
        return;
    }
    // The beginning follows the end, as it does in a loop.
    std::copy_n(Frame(0), std::min(behind, frames) * channels, Frame(frames));
    ready.store(frames, std::memory_order_release);
}

} // namespace Engine
