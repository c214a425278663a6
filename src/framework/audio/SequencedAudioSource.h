#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/AudioSource.h"
#include "framework/audio/AudioSequence.h"

namespace Quillo::Zorbel {

// Plays a sequence of clips and silences on an audio source.
class SequencedAudioSource : public Engine::Component {
public:
    Engine::Ref<Engine::AudioSource> source; // left out, the one on the same object

    void SetClip(AudioSequence sequence) { current = std::move(sequence); }

    // From the beginning.
    void Play();
    void Stop();
    void Pause();
    void Resume();

    bool IsFinished() const { return !pass.IsRunning(); }
    bool IsPaused() const { return isPaused; }
    // Ends when the sequence has been heard or was stopped, but never during a pause.
    Engine::Routine Wait();

private:
    Engine::AudioSource& Source();
    Engine::Routine PlaySequence();
    Engine::Routine PlayPart(ZorbelAudioClip clip);
    Engine::Routine PlayPart(Silence silence);

    AudioSequence current;
    Engine::RoutineHandle pass;
    bool isPaused = false;
};

} // namespace Quillo::Zorbel
