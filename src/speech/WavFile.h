#pragma once

#include <string>

#include "engine/sound/AudioClip.h"

namespace Quillo::Speech {

// The clip as the contents of a WAV file, with 16 bits a sample.
std::string WavFileOf(Engine::AudioClip& clip);

} // namespace Quillo::Speech
