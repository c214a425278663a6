#pragma once

#include <list>

#include "engine/assets/Asset.h"
#include "engine/scene/Object.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/SoundInput.h"

namespace Engine {

class World;

// A microphone for tests and for computers without one. The program speaks to it; it listens by the world's clock, and
// what is heard comes from the main thread, the first sample at once.
class SpokenInput : public Object, public ISoundInput {
public:
    explicit SpokenInput(World& world);

    // Begins now. Before and after it there is silence.
    void Speak(Asset<AudioClip> clip);

    std::vector<std::string> devices{"Microphone"};
    Rates rates;

    std::vector<std::string> Devices() override { return devices; }
    Rates RatesOf(const std::string&) override { return rates; }
    std::shared_ptr<void> Open(const std::string& device, Format format, Listener listener) override;

private:
    struct Listening {
        Format format;
        Listener listener;
        double heard; // until when
    };

    void ListenOn(float);
    void Hear(Listening& listening);

    World& world;
    Asset<AudioClip> spoken;
    double begun = 0;
    std::vector<std::weak_ptr<Listening>> all;
};

} // namespace Engine
