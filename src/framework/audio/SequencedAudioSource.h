#pragma once

#include "engine/sound/AudioSource.h"
#include "framework/audio/AudioSequence.h"
#include "framework/core/Properties.h"
#include "framework/core/StoreComponent.h"

namespace Quillo::Zorbel {

class LoggingController;

// Plays a sequence of clips and silences on an audio source.
class SequencedAudioSource : public StoreComponent {
public:
    Engine::Ref<Engine::AudioSource> source; // left out, the one on the same object
    bool logAudio = false;                   // what has been heard to its end
    SerializableObjectProperty<LoggingController> loggingConfig;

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
    void LogAudio() const;

    AudioSequence current;
    Engine::RoutineHandle pass;
    bool isPaused = false;
};

} // namespace Quillo::Zorbel
