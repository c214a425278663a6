#pragma once

#include "app/lesson/PauseService.h"
#include "engine/sound/AudioSource.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

// Plays a single clip, such as music or the child's own voice, and holds still with the game.
class SimpleAudioSourceController : public Engine::Component {
public:
    Engine::Ref<Engine::AudioSource> source;

    void Construct(PauseService& pause) { pause.AddFollower(this); }

    // From the beginning. It ends with the clip, or when stopped if the source loops.
    void Play();
    void Stop() { source->Stop(); }
    void Pause() { source->Pause(); }
    void Resume() { source->UnPause(); }
    bool IsFinished() const { return !source->IsPlaying() && !source->IsPaused(); }

    // A missing one changes nothing.
    void LoadClip(Engine::Asset<Engine::AudioClip> clip);
};

template <>
inline constexpr std::string_view missing<SimpleAudioSourceController> =
    "Could not fetch the audio sourcef from the property. Please check the property in the inspector.";
using SimpleAudioSourceControllerProperty = SerializableObjectProperty<SimpleAudioSourceController>;

} // namespace Quillo::Zorbel
