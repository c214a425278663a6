#pragma once

#include "engine/sound/AudioSource.h"

namespace Quillo::Games {

// Lets the events of a scene play a clip.
class AudioSourceAnimator : public Engine::Component {
public:
    Engine::Ref<Engine::AudioSource> source;

    void Play();
    void Pause();
    void Stop() { source->Stop(); }
    void PlayFromBeginning();
    void SetClip(Engine::Asset<Engine::AudioClip> clip);
};

} // namespace Quillo::Games
