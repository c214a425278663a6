/*
 * Plays clips and silences one after the other in a routine that Play starts and Stop ends. Each
 * part waits for its own end, which a pause puts off. The source is looked up on the same object
 * at first use if none was given.
 */
#include "framework/audio/SequencedAudioSource.h"

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "framework/logging/LoggingController.h"

namespace Quillo::Zorbel {

using namespace Engine;

COMPONENT(SequencedAudioSource, StoreComponent,
          FIELDS(source, logAudio, loggingConfig) OPERATIONS(Play, Stop, Pause, Resume))

AudioSource& SequencedAudioSource::Source() {
    if (!source) source = object->Get<AudioSource>();
    return *source;
}

void SequencedAudioSource::Play() {
    pass.Stop();
    pass = StartRoutine(PlaySequence());
}

void SequencedAudioSource::Stop() {
    // The routine goes first, or it could take the stopped source for the end of a clip and start
    // the next part.
    pass.Stop();
    Source().Stop();
}

void SequencedAudioSource::Pause() {
    isPaused = true;
    Source().Pause();
}

void SequencedAudioSource::Resume() {
    isPaused = false;
    Source().UnPause();
}

Routine SequencedAudioSource::Wait() {
    co_await Until([this] { return IsFinished() && !isPaused; });
}

Routine SequencedAudioSource::PlaySequence() {
    for (std::size_t i = 0; i < current.size(); ++i) {
        // A copy, since SetClip may replace the sequence while this part is playing.
        const auto part = current[i];
        co_await std::visit([this](const auto& clipOrSilence) { return PlayPart(clipOrSilence); }, part);
    }
    if (logAudio) LogAudio();
}

// The ids of each clip; a silence has none.
void SequencedAudioSource::LogAudio() const {
    std::vector<IdList> ids;
    for (const auto& part : current) {
        const auto* clip = std::get_if<ZorbelAudioClip>(&part);
        ids.push_back(clip ? clip->ids : IdList());
    }
    loggingConfig.Fetch(store)->AddAudioPlayed(ids);
}

Routine SequencedAudioSource::PlayPart(ZorbelAudioClip clip) {
    Source().clip = clip.audioClip;
    Source().loop = false; // a loop has no end to wait for
    Source().Play();
    // A paused source may not count as playing, and that must not end the clip.
    co_await Until([this] { return !isPaused && !source->IsPlaying(); });
}

// It runs on through a pause, but does not end in it.
Routine SequencedAudioSource::PlayPart(Silence silence) {
    // Fixed at the start: a silence of 2 seconds that begins at 10 and is paused from 11 to 15
    // ends at 15.
    const double end = world.clock.Now() + silence.duration;
    co_await Until([=, this] { return !isPaused && world.clock.Now() >= end - Clock::tolerance; });
}

} // namespace Quillo::Zorbel
