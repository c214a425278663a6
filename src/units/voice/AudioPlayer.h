#pragma once

#include <glm/vec3.hpp>

#include "engine/input/HitTarget.h"
#include "engine/scene/SceneEvent.h"
#include "engine/sound/AudioSource.h"
#include "units/words/PackagedClips.h"

namespace Quillo {

// Plays one recording at a time on the audio source of its object, and tells the scene about it.
class AudioPlayer : public Engine::Component {
public:
    Engine::SceneEvent<> OnPlaybackStart;
    Engine::SceneEvent<bool> OnPlaybackEnd; // true when the recording was heard to its end

    bool IsPlaying() const { return sourcePlayback && sourcePlayback->IsPlaying(); }
    // False without a recording.
    bool StartPlaying(Recording clip);
    void StopPlaying();

protected:
    void OnWake() override;

private:
    Engine::Routine Play(Recording clip);

    Engine::Ref<Engine::AudioSource> sourcePlayback;
    Engine::RoutineHandle routinePlayback;
};

// Plays the sound of its object when the object is tapped, but not when it is dragged away.
class OnClickPlayAudioFromSprite : public Engine::Component, public Engine::IPointerListener {
public:
    void OnPointerPressed() override;
    void OnPointerReleased() override;

private:
    glm::vec3 startPosition{0};
};

} // namespace Quillo
