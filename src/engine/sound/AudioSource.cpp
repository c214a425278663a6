#include "engine/sound/AudioSource.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/sound/Sound.h"

namespace Engine {

COMPONENT(AudioSource, Component, FIELDS(clip, volume, loop) OPERATIONS(Play, Pause, UnPause, Stop))

AudioSource::~AudioSource() { StopVoice(); }

void AudioSource::Play() {
    if (IsPaused()) return UnPause();
    Stop();
    if (!clip || !IsEnabled() || !object->IsActiveInScene() || !clip->Sound(this)) return;
    playedClip = clip;
    state = State::Playing;
    world.System<Sound>().Add(*this);
    StartVoice();
}

void AudioSource::Pause() {
    if (!IsPlaying()) return;
    state = State::Paused;
    voice->paused = true;
}

void AudioSource::UnPause() {
    if (!IsPaused()) return;
    state = State::Playing;
    voice->paused = false;
}

void AudioSource::Stop() {
    StopVoice();
    state = State::Stopped;
    position = 0;
}

float AudioSource::Position() const { return HasItsClip() ? static_cast<float>(position) : 0; }

void AudioSource::SetPosition(float seconds) {
    if (!IsPlaying() && !IsPaused()) return;
    position = std::clamp(seconds, 0.0f, clip->Length());
    StopVoice();
    StartVoice();
}

bool AudioSource::Move(double seconds) {
    if (!HasItsClip() || !object->IsActiveInScene()) Stop();
    if (state != State::Playing) return state == State::Paused;

    position += seconds;
    const double length = clip->Length();
    if (position < length - Clock::tolerance) return true;
    if (loop) {
        position = std::fmod(position, length);
        return true;
    }
    voice.reset(); // what has not reached the device yet is still heard
    Stop();
    return false;
}

void AudioSource::Tune() {
    if (!HasItsClip()) Stop();
    if (!voice) return;
    voice->volume = volume;
    voice->loop = loop;
}

void AudioSource::StartVoice() {
    voice = std::make_shared<Voice>(clip->Sound(), position);
    voice->paused = state == State::Paused;
    Tune();
    world.System<Sound>().mixer.Play(voice);
}

void AudioSource::StopVoice() {
    if (voice) voice->stopped = true;
    voice.reset();
}

} // namespace Engine
