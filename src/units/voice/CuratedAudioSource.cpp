/*
 * Says the clips of a chain one after the other, in a routine that plays the front clip and then
 * moves on. Whatever interrupts empties or replaces the chain; the older routine notices that its
 * clip is no longer in front and ends. Callers who wait watch isFinished, which Play resets and
 * which the chain's end or Clear sets.
 */
#include "units/voice/CuratedAudioSource.h"

#include <utility>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo {

using namespace Engine;

COMPONENT(CuratedAudioSource, Component, FIELDS(source) OPERATIONS(Play, Stop, Clear, Pause, Resume))

void CuratedAudioSource::Add(const PackagedClipPtr& clip, std::function<void()> callback) {
    if (!clip) return;
    chain.push_back(clip->Clone());
    if (callback) chain.back()->AddCallback(std::move(callback));
}

void CuratedAudioSource::SetClip(const PackagedClipPtr& clip) {
    Clear();
    Add(clip);
}

void CuratedAudioSource::Play() {
    // PlayNow without a clip gets here after Stop has set isFinished, so whoever waits is released
    // at once.
    if (chain.empty()) return;
    isFinished = false;
    chain.front() = chain.front()->Restart();
    StartRoutine(PlayChain());
}

Routine CuratedAudioSource::PlayChain() {
    for (;;) {
        const PackagedClipPtr clip = chain.front();
        const auto frame = world.clock.Frame();
        // Compares the clip itself, not just whether the chain is filled: after an interruption
        // another one may be in front, and this routine must not pop it.
        const auto isCurrent = [&] { return !chain.empty() && chain.front() == clip; };
        try {
            co_await clip->Play(&*source); // a missing one is told by the name of the field
        } catch (const std::exception& failure) {
            Log::Error("{}: {}", Describe(), failure.what());
            if (isCurrent()) Clear(); // nobody shall wait for it
        }
        if (isLooping && frame == world.clock.Frame()) co_await NextFrame(); // or a loop without sound would never rest
        if (!isCurrent()) co_return;                                         // something else is being said
        if (isLooping) {
            clip->Reset();
            // Added behind before the front is popped: [a, b] becomes [b, a], and a single clip
            // never leaves the chain empty.
            chain.push_back(clip);
        } else if (chain.size() == 1) {
            break;
        }
        chain.pop_front();
    }
    isFinished = true;
    lastHeard = world.clock.Now();
}

void CuratedAudioSource::PlayNow(const PackagedClipPtr& clip, bool loop) {
    Stop();
    // Set after Stop, whose Clear would switch looping off again.
    isLooping = loop;
    Add(clip);
    Play();
}

void CuratedAudioSource::PlayNowRepeatedly(const PackagedClipPtr& clip, float timeToLoop) {
    PlayNow(Make<PackagedClipList>(PackagedClips{clip, Make<SilentPackagedClip>(timeToLoop)}), true);
}

Routine CuratedAudioSource::Ask(PackagedClipPtr question, float silence) {
    // Heard at 10.0 and asked at 10.2, 0.3 seconds of silence are left; at 10.6 there are none.
    const double left = lastHeard + breath - world.clock.Now();
    const PackagedClipPtr rest = left > 0 ? Make<SilentPackagedClip>(static_cast<float>(left)) : nullptr;
    co_await PlayNowAndWait(Make<PackagedClipList>(PackagedClips{rest, question}));
    AskLater(question, silence);
}

void CuratedAudioSource::AskLater(const PackagedClipPtr& question, float silence) {
    PlayNow(Make<PackagedClipList>(PackagedClips{Make<SilentPackagedClip>(silence), question}), true);
}

void CuratedAudioSource::Stop() {
    source->Stop();
    Clear();
}

void CuratedAudioSource::Clear() {
    // The chain is emptied before the clips quit, so clips added in response don't disturb this
    // loop.
    for (const PackagedClipPtr& clip : std::exchange(chain, {})) clip->Quit();
    isFinished = true;
    isLooping = false;
}

void CuratedAudioSource::Pause() {
    if (!chain.empty()) chain.front()->Pause();
    source->Pause();
}

void CuratedAudioSource::Resume() {
    if (!chain.empty()) chain.front()->Resume();
    source->UnPause();
}

Routine CuratedAudioSource::PlayAndWait() {
    Play();
    co_await Wait();
}

Routine CuratedAudioSource::Wait() {
    // isFinished starts out false, so a wait begun before anything was played or stopped goes on
    // until that happens.
    co_await Until([this] { return isFinished; });
}

Routine CuratedAudioSource::PlayNowAndWait(PackagedClipPtr clip) {
    PlayNow(clip, false);
    co_await Wait();
}

} // namespace Quillo
