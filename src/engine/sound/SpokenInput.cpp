/*
 * Stands in for a microphone by reading a clip at the pace of the world's clock. Speak sets the
 * clip and the time it began; Open and then each ListenOn call Hear, which hands a listener the
 * samples since it last heard something. Only weak pointers are kept, so a listener ends when its
 * caller lets go.
 */
#include "engine/sound/SpokenInput.h"

#include <cmath>

#include "engine/scene/World.h"

namespace Engine {

SpokenInput::SpokenInput(World& world) : world(world) {
    world.Every(Step::SoundPositions, this, &SpokenInput::ListenOn);
}

void SpokenInput::Speak(Asset<AudioClip> clip) {
    spoken = std::move(clip);
    spoken->LoadAll();
    begun = world.clock.Now();
}

std::shared_ptr<void> SpokenInput::Open(const std::string&, Format format, Listener listener) {
    // Set back by one sample, so that the Hear below has exactly one to give at once.
    const auto listening =
        std::make_shared<Listening>(format, std::move(listener), world.clock.Now() - 1.0 / format.rate);
    all.push_back(listening);
    Hear(*listening);
    return listening;
}

void SpokenInput::ListenOn(float) {
    std::erase_if(all, [](const auto& each) { return each.expired(); });
    // Goes over a copy, since a listener may call Open and so add to the list.
    for (const auto& each : std::vector(all)) {
        if (const auto listening = each.lock()) Hear(*listening);
    }
}

void SpokenInput::Hear(Listening& listening) {
    const auto [rate, channels] = listening.format;
    const auto count = static_cast<std::size_t>(std::lround((world.clock.Now() - listening.heard) * rate));
    const auto sound = spoken ? spoken->Sound() : nullptr;
    std::vector<float> values(count * channels);
    for (std::size_t i = 0; sound && i < count; ++i) {
        const double second = listening.heard + static_cast<double>(i) / rate - begun;
        const auto frame = std::lround(second * sound->rate);
        if (frame < 0 || static_cast<std::size_t>(frame) >= sound->frames) continue;
        for (int c = 0; c < channels; ++c) {
            // A channel the clip lacks repeats its last one: a mono clip fills both sides of a
            // stereo format.
            values[i * channels + c] =
                static_cast<float>(sound->Frame(frame)[std::min(c, sound->channels - 1)]) / 32768;
        }
    }
    // Moves on by the samples given, not to the present time, so what was rounded off is made up
    // for at the next call.
    listening.heard += static_cast<double>(count) / rate;
    listening.listener(values);
}

} // namespace Engine
