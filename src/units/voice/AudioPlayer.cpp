/*
 * Plays a recording in a routine that loads it, starts the source and waits until it falls silent.
 * Starting anew stops the old routine first, so two never share the source.
 */
#include "units/voice/AudioPlayer.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(AudioPlayer, Component, FIELDS(OnPlaybackStart, OnPlaybackEnd) OPERATIONS(StartPlaying, StopPlaying))
COMPONENT(OnClickPlayAudioFromSprite, Component)

void AudioPlayer::OnWake() { sourcePlayback = object->Get<AudioSource>(); }

bool AudioPlayer::StartPlaying(Recording clip) {
    if (!clip) return false;
    // This raises OnPlaybackEnd with false even when nothing was playing, and does so before
    // OnPlaybackStart.
    StopPlaying();
    routinePlayback = StartRoutine(Play(std::move(clip)));
    OnPlaybackStart.Raise();
    return true;
}

void AudioPlayer::StopPlaying() {
    sourcePlayback->Stop();
    sourcePlayback->clip = nullptr;
    routinePlayback.Stop();
    OnPlaybackEnd.Raise(false);
}

Routine AudioPlayer::Play(Recording clip) {
    clip->Load(this);
    if (clip->State() == AudioClip::Data::Failed) co_return; // nothing has ended
    sourcePlayback->clip = clip;
    sourcePlayback->Play();
    while (sourcePlayback->IsPlaying()) co_await Seconds(0.1);
    sourcePlayback->clip = nullptr;
    OnPlaybackEnd.Raise(true);
}

void OnClickPlayAudioFromSprite::OnPointerPressed() { startPosition = object->transform.Position(); }

void OnClickPlayAudioFromSprite::OnPointerReleased() {
    const glm::vec3 endPosition = object->transform.Position();
    const auto isUnmoved = [](float start, float end) {
        // Allows about five percent per axis: from 100 to 104 the ratio is 0.96, a tap; to 110 it
        // is 0.91, a drag. Equality is tested first because 0 / 0 would fail both comparisons.
        return start == end || (start / end > 0.95f && start / end < 1.05f);
    };
    if (isUnmoved(startPosition.x, endPosition.x) && isUnmoved(startPosition.y, endPosition.y)) {
        object->Get<AudioSource>()->Play();
    }
}

} // namespace Quillo
