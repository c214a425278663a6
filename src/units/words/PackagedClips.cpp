/*
 * Plays recordings, silences and lists of them as routines that wait until the sound is over or
 * the clip is quit. Each routine ends in Finished, which tells the listeners in both cases. A list
 * plays its clips in turn on the same source; it passes Quit and Reset on to all of them, but
 * Pause and Resume only to the current one.
 */
#include "units/words/PackagedClips.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"

namespace Quillo {

using namespace Engine;

void PackagedClip::Finished() {
    finished = true;
    OnFinished.RaiseToAll(*this);
    // The callbacks are taken out before they run, so one that is added meanwhile waits for the
    // next end.
    for (const auto& callback : std::exchange(callbacks, {})) {
        try {
            callback();
        } catch (const std::exception& failure) {
            Log::Error("{}", failure.what());
        }
    }
}

PackagedClipPtr PackagedClip::Restart() {
    Quit();
    const PackagedClipPtr copy = Clone();
    // The listeners move to the copy, so the old clip tells none of them when its routine ends.
    copy->OnFinished = std::exchange(OnFinished, {});
    copy->callbacks = std::exchange(callbacks, {});
    return copy;
}

Routine PackagedClipSingle::Play(Ref<AudioSource> source) {
    source->clip = clip;
    source->Play();
    // A paused source may not count as playing, so a pause must not be taken for the end.
    co_await Until([&] { return finished || (!source->IsPlaying() && !isPaused); });
    Finished();
}

PackagedClipPtr PackagedClipSingle::Clone() const { return Make<PackagedClipSingle>(clip); }

Routine SilentPackagedClip::Play(Ref<AudioSource> source) {
    const Clock& clock = source->world.clock;
    double remaining = silentSeconds;
    double before = clock.RealSeconds();
    co_await Until([&] {
        const double now = clock.RealSeconds();
        if (!isPaused) remaining -= now - before;
        // Moves on during a pause too, so paused time is never subtracted: a silence of 2 seconds,
        // paused from 0.5 to 3, ends at 4.5.
        before = now;
        return finished || (remaining <= 0 && !isPaused);
    });
    Finished();
}

PackagedClipPtr SilentPackagedClip::Clone() const { return Make<SilentPackagedClip>(silentSeconds); }

PackagedClipList::PackagedClipList(const std::vector<Recording>& recordings) {
    for (const Recording& recording : recordings) clips.push_back(Make<PackagedClipSingle>(recording));
}

Routine PackagedClipList::Play(Ref<AudioSource> source) {
    // Starts at clipIndex, which only Reset takes back to 0.
    for (; clipIndex < clips.size() && !finished; ++clipIndex) {
        if (const PackagedClipPtr clip = clips[clipIndex]) co_await clip->Play(source);
    }
    Finished();
}

std::vector<Recording> PackagedClipList::Recordings() const {
    std::vector<Recording> all;
    for (const PackagedClipPtr& clip : clips) {
        if (clip) std::ranges::copy(clip->Recordings(), std::back_inserter(all));
    }
    return all;
}

void PackagedClipList::Reset() {
    PackagedClip::Reset();
    clipIndex = 0;
    for (const PackagedClipPtr& clip : clips) {
        if (clip) clip->Reset();
    }
}

void PackagedClipList::Quit() {
    PackagedClip::Quit();
    for (const PackagedClipPtr& clip : clips) {
        if (clip) clip->Quit();
    }
}

void PackagedClipList::Pause() {
    PackagedClip::Pause();
    if (const PackagedClipPtr clip = Current()) clip->Pause();
}

void PackagedClipList::Resume() {
    PackagedClip::Resume();
    if (const PackagedClipPtr clip = Current()) clip->Resume();
}

PackagedClipPtr PackagedClipList::Clone() const {
    PackagedClips copies;
    for (const PackagedClipPtr& clip : clips) copies.push_back(clip ? clip->Clone() : nullptr);
    return Make<PackagedClipList>(std::move(copies));
}

} // namespace Quillo
