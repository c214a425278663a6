#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Mixer.h"

namespace Engine {

class AudioDevice;
class AudioSource;
class World;

// Moves the audio sources of a world and lets them be heard.
class Sound : public Object {
public:
    explicit Sound(World& world);
    ~Sound() override;

    // Volume and pause of everything that is heard.
    Mixer mixer;

    // Without a loudspeaker everything else is the same.
    void OpenDevice();

    // The clips that play now, in the order in which their sources began.
    std::vector<Asset<AudioClip>> Playing() const;

    // Without a loudspeaker: what it would have played in the last frame.
    std::span<const Mixer::Frame> Heard() const { return heard; }

private:
    friend class AudioSource;

    void Add(AudioSource& source, AudioClip& clip);
    void MoveSources(float seconds);
    void Play(float seconds);

    std::vector<Ref<AudioSource>> sources; // that play or are paused
    std::unique_ptr<AudioDevice> device;
    std::vector<Mixer::Frame> heard;
    double unheard = 0; // part of a frame of sound
};

} // namespace Engine
