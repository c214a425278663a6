#include "framework/audio/AudioSourceController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Zorbel {

using namespace Engine;

RECORD(AudioSourceSettingsProperty, FIELDS(blockForPlayCount, loopForEver, loopTimes, loopDelay, preDelay, postDelay))
COMPONENT(AudioSourceController, Component, FIELDS(source) OPERATIONS(Stop))

void AudioSourceController::Play(const AudioSourceSettingsProperty& settings) {
    Stop();
    isBlocking = true;
    playing = StartRoutine(PlayAudio(settings));
}

void AudioSourceController::Stop() {
    playing.Stop();
    source->Stop();
}

void AudioSourceController::Pause() {
    isPaused = true;
    if (IsPlaying()) source->Pause();
}

// Also when it was stopped during the pause: the source would hold up the next sequence.
void AudioSourceController::Resume() {
    isPaused = false;
    source->Resume();
}

Routine AudioSourceController::Wait() {
    co_await Until([this] { return !isBlocking || !IsPlaying(); });
}

Routine AudioSourceController::PlayAudio(AudioSourceSettingsProperty settings) {
    if (settings.preDelay > 0) co_await Seconds(settings.preDelay);
    const int blocking = settings.BlockingPlayCount();
    for (int played = 0;; ++played) {
        if (played == blocking) isBlocking = false;
        // In the background there is a frame at least between two plays, so that an endless one can't hang.
        if (played > blocking || (played > 0 && settings.loopDelay > 0)) co_await Seconds(settings.loopDelay);
        if (!settings.loopForEver && played == settings.PlayCount()) co_return;
        co_await Until([this] { return !isPaused; }); // blocks may go on in a paused game, but nobody speaks
        source->Play();
        co_await source->Wait();
    }
}

} // namespace Quillo::Zorbel
