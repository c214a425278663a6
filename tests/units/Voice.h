#pragma once

#include <gtest/gtest.h>

#include <string>

#include "support/Sounds.h"
#include "support/Stage.h"
#include "units/voice/CuratedAudioSource.h"

namespace Quillo {

// A stage with a voice.
class Voice : public Stage {
public:
    CuratedAudioSource& voice = Add<CuratedAudioSource>(
        "Narrator", [](auto& made) { made.source = &made.object->template Add<Engine::AudioSource>(); });

    // What plays in the next tenths of a second, one by one: "a a . b" is two tenths of a, one of silence and b.
    std::string Hear(int tenths) {
        std::string heard;
        for (; tenths > 0; --tenths) {
            const auto playing = Playing();
            heard += (heard.empty() ? "" : " ") + (playing.empty() ? "." : playing.front());
            world.Frame(0.1f);
        }
        return heard;
    }
};

} // namespace Quillo
