#pragma once

#include <deque>

#include "engine/scene/Component.h"
#include "engine/sound/AudioSource.h"
#include "units/words/PackagedClips.h"

namespace Quillo {

// Between two sentences, in seconds. Without it, "four" and "Here is four" would be one.
constexpr float breath = 0.5f;

// The voice of a game: says one clip after the other, and interrupts itself for what is more urgent.
//
// It plays copies, so that one clip can be said any number of times.
class CuratedAudioSource : public Engine::Component {
public:
    Engine::Ref<Engine::AudioSource> source;
    bool isLooping = false; // the whole chain, until something else is played

    // Puts a clip at the end of the chain. The callback runs once, when it has been said.
    void Add(const PackagedClipPtr& clip, std::function<void()> callback = nullptr);
    void SetClip(const PackagedClipPtr& clip);

    // From the beginning of the clip whose turn it is, or was last.
    void Play();
    void PlayNow(const PackagedClipPtr& clip, bool loop);
    void PlayNow(Recording clip, bool loop) { PlayNow(Engine::Make<PackagedClipSingle>(std::move(clip)), loop); }
    // Again and again, with so many seconds of silence in between.
    void PlayNowRepeatedly(const PackagedClipPtr& clip, float timeToLoop);
    void Stop();
    // What is being said is heard to its end.
    void Clear();
    void Pause();
    void Resume();

    // These end when nothing is left to say.
    Engine::Routine PlayAndWait();
    Engine::Routine Wait();
    Engine::Routine PlayNowAndWait(PackagedClipPtr clip);
    Engine::Routine PlayNowAndWait(Recording clip) {
        return PlayNowAndWait(Engine::Make<PackagedClipSingle>(std::move(clip)));
    }
    // Takes a breath after what was said before, and ends when the question has been heard. It is then said again and
    // again, after so many seconds of silence.
    Engine::Routine Ask(PackagedClipPtr question, float silence);
    // The same, beginning with the silence.
    void AskLater(const PackagedClipPtr& question, float silence);

protected:
    // Hidden, it says nothing more; nobody shall wait for it.
    void OnDisabled() override {
        if (!chain.empty()) Clear();
    }

private:
    Engine::Routine PlayChain();

    std::deque<PackagedClipPtr> chain; // the first one plays; the last one stays, to be played again
    bool isFinished = false;           // what was played or stopped is over
    double lastHeard = -1;             // when something had been said to its end
};

} // namespace Quillo
