#pragma once

#include <cstdint>

#include "engine/sound/Mixer.h"

namespace Engine {

// The loudspeaker. Its own thread asks the mixer for sound, whatever the game is busy with.
class AudioDevice {
public:
    // Throws when there is none. One that is unplugged later goes silent.
    explicit AudioDevice(Mixer& mixer);
    ~AudioDevice();
    AudioDevice(const AudioDevice&) = delete;
    AudioDevice& operator=(const AudioDevice&) = delete;

private:
    std::uint32_t device;
};

} // namespace Engine
