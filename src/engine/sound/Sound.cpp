/*
 * Keeps the list of sources that play and takes them through two steps of the world: MoveSources
 * drops those that are over, then Play tunes the rest. With a device the mixer is handed to it;
 * without one, Play itself mixes as much sound as the time that has passed.
 */
#include "engine/sound/Sound.h"

#include <algorithm>
#include <iterator>
#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioDevice.h"
#include "engine/sound/AudioSource.h"

namespace Engine {

Sound::Sound(World& world) {
    world.Every(Step::SoundPositions, this, &Sound::MoveSources);
    world.Every(Step::Sound, this, &Sound::Play);
}

Sound::~Sound() = default;

void Sound::OpenDevice() {
    try {
        // If this throws, device stays empty and Play goes on mixing into heard.
        device = std::make_unique<AudioDevice>(mixer);
        heard.clear();
    } catch (const std::runtime_error& error) {
        Log::Warning("Nothing will be heard: {}", error.what());
    }
}

std::vector<Asset<AudioClip>> Sound::Playing() const {
    std::vector<Asset<AudioClip>> playing;
    for (const Ref<AudioSource>& source : sources) {
        if (!source) continue;
        if (source->IsPlaying() && !source->voice->paused) playing.push_back(source->clip);
        for (const auto& each : source->onTop) {
            if (!each.voice->paused) playing.push_back(each.clip);
        }
    }
    return playing;
}

void Sound::Add(AudioSource& source, AudioClip& clip) {
    if (!device) clip.LoadAll(); // what tests hear doesn't depend on threads
    // A source that begins again moves to the end, so it is listed once and the order of beginning
    // holds.
    std::erase(sources, Ref(&source));
    sources.emplace_back(&source);
}

void Sound::MoveSources(float seconds) {
    // During a pause no source is moved, and none is taken off the list.
    if (mixer.paused) return;
    std::erase_if(sources, [&](const Ref<AudioSource>& source) { return !source || !source->Move(seconds); });
}

void Sound::Play(float seconds) {
    for (const Ref<AudioSource>& source : sources) {
        if (source) source->Tune();
    }
    if (device) return;

    // The fraction is carried over: steps of 480.48 frames give 480, 480 and then 481.
    unheard += static_cast<double>(seconds) * Mixer::rate;
    const auto count = static_cast<std::size_t>(unheard);
    unheard -= static_cast<double>(count);
    heard.resize(count);
    mixer.Mix(heard);
}

} // namespace Engine
