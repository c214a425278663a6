#pragma once

#include <string>

#include "engine/sound/AudioClip.h"

namespace Engine {

// The clip as the contents of a WAV file, with 16 bits a sample.
std::string WavFileOf(AudioClip& clip);

} // namespace Engine
