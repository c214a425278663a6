/*
 * Keeps account of what a source plays and makes its voices in the shared mixer follow. Time is
 * counted from the seconds given to Move, not read back from a voice. The main clip has a state, a
 * position and a voice, while each clip on top has its own voice and position. When the clip field
 * no longer equals the clip that was started, the source counts as stopped at once, and the next
 * Move or Tune clears up.
 */
#include "engine/sound/AudioSource.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/ClassTable.h"
#include "engine/scene/GamePause.h"
#include "engine/scene/World.h"
#include "engine/sound/Sound.h"
#include "engine/sound/Spectrum.h"

namespace Engine {

COMPONENT(AudioMixer, Component, FIELDS(values))
COMPONENT(AudioSource, Component,
          FIELDS(clip, volume, loop, playWhenShown, mixer) OPERATIONS(Play, Pause, UnPause, Stop, PlayOnTop))

namespace {

bool GameHolds(const AudioSource& source) { return source.world.System<GamePause>().Holds(source); }

// The clip counts as playing, but begins when the game goes on.
bool HasToBegin(const AudioSource& source) { return source.Position() == 0 && GameHolds(source); }

} // namespace

// The mixer was handed the voices as shared pointers, so letting go of them here would not silence
// them.
AudioSource::~AudioSource() { Stop(); }

void AudioSource::OnEnabled() {
    if (playWhenShown) Play();
}

void AudioSource::Play() {
    // A paused clip goes on, unless the game's pause holds the source: then it is set to start
    // over.
    if (IsPaused() && !GameHolds(*this)) return UnPause();
    // Not Stop, which would also end the clips on top.
    StopClip();
    if (!CanPlay(clip)) return;
    playedClip = clip;
    state = State::Playing;
    world.System<Sound>().Add(*this, *clip);
    StartVoice();
}

void AudioSource::PlayOnTopAt(float loudness, Asset<AudioClip> sound) {
    if (!CanPlay(sound) || GameHolds(*this)) return; // what it belongs to has passed by then
    world.System<Sound>().Add(*this, *sound);
    const auto extra = std::make_shared<Voice>(sound->Sound());
    Tune(*extra, loudness);
    world.System<Sound>().mixer.Play(extra);
    // The loudness is kept because Tune works out the volume anew from it whenever the source's
    // own volume may have changed.
    onTop.push_back({std::move(sound), extra, loudness});
}

void AudioSource::Pause() {
    // Before the check, since clips on top may sound while the main one doesn't.
    for (const Extra& extra : onTop) extra.voice->paused = true;
    if (!IsPlaying()) return;
    state = State::Paused;
    voice->paused = true;
}

void AudioSource::UnPause() {
    for (const Extra& extra : onTop) extra.voice->paused = false;
    if (!IsPaused()) return;
    state = State::Playing;
    voice->paused = false;
}

void AudioSource::Stop() {
    for (const Extra& extra : std::exchange(onTop, {})) extra.voice->stopped = true;
    StopClip();
}

void AudioSource::StopClip() {
    StopVoice();
    state = State::Stopped;
    position = 0;
}

bool AudioSource::CanPlay(const Asset<AudioClip>& sound) const {
    // Sound loads the file if necessary and gives nothing when that fails. A clip that has started
    // therefore has samples, which other methods use without asking.
    return sound && IsEnabled() && object->IsActiveInScene() && sound->Sound(this);
}

float AudioSource::Position() const { return HasItsClip() ? static_cast<float>(position) : 0; }

void AudioSource::SetPosition(float seconds) {
    if (!IsPlaying() && !IsPaused()) return;
    position = std::clamp(seconds, 0.0f, clip->Length());
    // A voice gets its starting point when it is made, so a jump takes a new one. The state stays,
    // and a paused source remains paused at the new place.
    StopVoice();
    StartVoice();
}

int AudioSource::PositionInSamples() const {
    return HasItsClip() ? static_cast<int>(std::lround(position * clip->Sound()->rate)) : 0;
}

std::array<float, 1024> AudioSource::Spectrum() const {
    std::array<float, 2 * 1024> heard{};
    if (IsPlaying()) {
        const Samples& samples = *clip->Sound();
        // No further than the file has been read so far.
        const int end = std::min(PositionInSamples(), static_cast<int>(samples.Ready()));
        const int count = std::min(end, static_cast<int>(heard.size()));
        const std::int16_t* const first = samples.Frame(end - count);
        // Placed at the end, with silence before it: at sample 500 the 500 values go to indexes
        // 1548 to 2047. Only the first channel is used.
        float* const into = heard.data() + heard.size() - count;
        for (int i = 0; i < count; ++i) into[i] = static_cast<float>(first[i * samples.channels]) / 32768;
    }
    return SpectrumOf(heard);
}

bool AudioSource::Move(double seconds) {
    if (!object->IsActiveInScene()) Stop();
    // These clips advance even when the main one is stopped; a paused one keeps its position and
    // so stays in the list.
    std::erase_if(onTop, [&](Extra& extra) {
        if (!extra.voice->paused) extra.position += seconds;
        return extra.position >= extra.clip->Length() - Clock::tolerance;
    });
    return MoveClip(seconds) || !onTop.empty();
}

bool AudioSource::MoveClip(double seconds) {
    if (!HasItsClip()) StopClip();
    if (state != State::Playing) return state == State::Paused;
    // Position stays at 0, so the clip begins at its start once the game goes on.
    if (HasToBegin(*this)) return true;

    position += seconds;
    const double length = clip->Length();
    if (position < length - Clock::tolerance) return true;
    if (loop) {
        // Keeps what went past the end: at 4.5 seconds, a clip of 2 seconds goes on at 0.5.
        position = std::fmod(position, length);
        return true;
    }
    // Let go without being marked as stopped; StopClip then finds no voice to cut off.
    voice.reset(); // what has not reached the device yet is still heard
    StopClip();
    return false;
}

void AudioSource::Tune() {
    if (!HasItsClip()) StopClip();
    if (voice) {
        Tune(*voice);
        voice->paused = state == State::Paused || HasToBegin(*this);
    }
    for (const Extra& extra : onTop) Tune(*extra.voice, extra.loudness);
}

void AudioSource::Tune(Voice& heard, float loudness) const {
    // Without a mixer, or when it lacks the value, the given default applies.
    const auto setting = [&](const char* name, float otherwise) {
        const float* value = mixer ? mixer->Find(name) : nullptr;
        return value ? *value : otherwise;
    };
    heard.volume = volume * loudness;
    // Clips on top share this method but play once, so only the main voice may repeat.
    heard.loop = loop && &heard == voice.get();
    heard.pitch = setting(AudioMixer::pitch, 1);
    heard.pieceLength = setting(AudioMixer::pieceLength, 2048);
}

void AudioSource::StartVoice() {
    voice = std::make_shared<Voice>(clip->Sound(), position);
    // Before the mixer gets the voice, so it can't be heard with wrong volume or while it should
    // be paused.
    Tune();
    world.System<Sound>().mixer.Play(voice);
}

void AudioSource::StopVoice() {
    if (voice) voice->stopped = true;
    voice.reset();
}

} // namespace Engine
