#pragma once

#include <algorithm>

#include "app/lesson/PauseService.h"
#include "framework/audio/SequencedAudioSource.h"

namespace Quillo::Zorbel {

// How often a sequence is played. Those who start it wait for the first plays; the others go on in the background.
struct AudioSourceSettingsProperty {
    int blockForPlayCount = 0;
    bool loopForEver = false; // until stopped
    int loopTimes = 0;        // plays after the first
    float loopDelay = 0;      // seconds between two plays
    float preDelay = 0;       // seconds before the first
    float postDelay = 0;      // seconds after the last, for which nobody waits

    int PlayCount() const { return std::max(loopTimes, 0) + 1; }
    int BlockingPlayCount() const { return loopForEver ? blockForPlayCount : std::min(blockForPlayCount, PlayCount()); }
};

// Plays the prompts, instructions and songs of an activity, and holds still with it.
class AudioSourceController : public Engine::Component {
public:
    Engine::Ref<SequencedAudioSource> source;

    void Construct(PauseService& pause) { pause.AddFollower(this); }

    void LoadClip(ZorbelAudioClip clip) { source->SetClip({std::move(clip)}); }
    void LoadClip(const std::vector<ZorbelAudioClip>& clips) { source->SetClip({clips.begin(), clips.end()}); }

    // Whatever it played before ends.
    void Play(const AudioSourceSettingsProperty& settings);
    void Stop();
    void Pause();
    void Resume();

    bool IsPlaying() const { return playing.IsRunning(); }
    // Ends after the plays to wait for, or when stopped.
    Engine::Routine Wait();

private:
    Engine::Routine PlayAudio(AudioSourceSettingsProperty settings);

    Engine::RoutineHandle playing;
    bool isBlocking = false;
    bool isPaused = false;
};

} // namespace Quillo::Zorbel
