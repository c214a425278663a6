#include "engine/sound/Samples.h"

#include <algorithm>

namespace Engine {

Samples::Samples(int rate, int channels, std::size_t frames)
    : rate(rate), channels(channels), frames(frames), values((before + frames + behind) * channels) {}

void Samples::SetWritten(std::size_t written) {
    if (written < frames) {
        ready.store(written - std::min(written, behind), std::memory_order_release);
        return;
    }
    // The beginning follows the end, as it does in a loop.
    std::copy_n(Frame(0), std::min(behind, frames) * channels, Frame(frames));
    ready.store(frames, std::memory_order_release);
}

} // namespace Engine
