#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/scene/Event.h"
#include "engine/scene/Routine.h"
#include "engine/sound/AudioClip.h"

namespace Engine {
class AudioSource;
}

namespace Quillo {

using Recording = Engine::Asset<Engine::AudioClip>;

class PackagedClip;
using PackagedClipPtr = std::shared_ptr<PackagedClip>; // null where there is nothing to say
using PackagedClips = std::vector<PackagedClipPtr>;

// Something to be heard: a recording, a silence, or several of them one after the other. It plays itself on an audio
// source. Whoever pauses it pauses the source as well.
class PackagedClip : public Engine::Object {
public:
    // Each time it has played to its end or was quit. A failure of those who are told is logged, and ends nothing else.
    Engine::Event<PackagedClip&> OnFinished;
    // Only the next time.
    void AddCallback(std::function<void()> callback) { callbacks.push_back(std::move(callback)); }

    virtual Engine::Routine Play(Engine::Ref<Engine::AudioSource> source) = 0;
    bool IsFinished() const { return finished; }
    // Whoever plays it again rewinds it first.
    virtual void Reset() { finished = false; }
    // Its routine ends at its next step.
    virtual void Quit() { finished = true; }
    virtual void Pause() { isPaused = true; }
    virtual void Resume() { isPaused = false; }

    // What is heard one after the other.
    virtual std::vector<Recording> Recordings() const { return {}; }

    // A fresh clip of the same content, that nobody listens to.
    virtual PackagedClipPtr Clone() const = 0;
    // Quits, and gives a copy that tells everybody who listened to this one.
    PackagedClipPtr Restart();

protected:
    void Finished();

    bool finished = false;
    bool isPaused = false;

private:
    std::vector<std::function<void()>> callbacks;
};

// One recording. A missing one is over at once.
class PackagedClipSingle : public PackagedClip {
public:
    explicit PackagedClipSingle(Recording clip) : clip(std::move(clip)) {}

    Engine::Routine Play(Engine::Ref<Engine::AudioSource> source) override;
    std::vector<Recording> Recordings() const override { return {clip}; }
    PackagedClipPtr Clone() const override;

private:
    Recording clip;
};

// Seconds of real time, however fast the game goes.
class SilentPackagedClip : public PackagedClip {
public:
    explicit SilentPackagedClip(float silence) : silentSeconds(silence) {}

    Engine::Routine Play(Engine::Ref<Engine::AudioSource> source) override;
    PackagedClipPtr Clone() const override;

private:
    float silentSeconds;
};

// One after the other; empty entries are passed over.
class PackagedClipList : public PackagedClip {
public:
    explicit PackagedClipList(PackagedClips clips = {}) : clips(std::move(clips)) {}
    explicit PackagedClipList(const std::vector<Recording>& recordings);

    Engine::Routine Play(Engine::Ref<Engine::AudioSource> source) override;
    std::vector<Recording> Recordings() const override;
    void Reset() override;
    void Quit() override;
    void Pause() override;
    void Resume() override;
    PackagedClipPtr Clone() const override;

private:
    PackagedClipPtr Current() const { return clipIndex < clips.size() ? clips[clipIndex] : nullptr; }

    PackagedClips clips;
    std::size_t clipIndex = 0; // of the one that plays
};

} // namespace Quillo
