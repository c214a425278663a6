#include "engine/motion/Track.h"
#include "framework/audio/SequencedAudioSource.h"
#include "framework/audio/SimpleAudioSourceController.h"
#include "framework/core/Block.h"

// Tracks for what an activity says and plays.
namespace Quillo::Zorbel {

using Engine::Director;

// Plays from the beginning what its source has then.
template <class Source>
struct AudioSourceClip : Engine::TrackClip {
    bool quitEarly = false; // the director goes on to the clip's end when all has been heard
    Ref<CommandBlock> onFinish;

    void Resume(Director&, const Ref<Source>& source) {
        if (!source) return;
        if (std::exchange(isPlaying, true)) {
            source->Resume();
        } else {
            Engine::Log::Info("Start");
            source->Play();
        }
    }
    void Show(Director& director, const Ref<Source>& source, float) {
        if (quitEarly && source && source->IsFinished()) director.SetTime(End());
    }
    void Halt(Director& director, const Ref<Source>& source) {
        if (!source || !isPlaying) return;
        if (director.IsPaused()) return source->Pause();
        isPlaying = false;
        source->Stop();
        source->Resume(); // or the pause would hold up what it plays next
        const bool isPast = director.Time() > at && !Covers(director.Time()); // else the director was stopped within it
        if (isPast && onFinish) onFinish->Run();
    }

private:
    bool isPlaying = false;
};
using SequencedAudioSourceClip = AudioSourceClip<SequencedAudioSource>;
using SimpleAudioSourceClip = AudioSourceClip<SimpleAudioSourceController>;
class SequencedAudioSourceTrack : public Engine::ClipTrack<SequencedAudioSource, SequencedAudioSourceClip> {};
class SimpleAudioSourceTrack : public Engine::ClipTrack<SimpleAudioSourceController, SimpleAudioSourceClip> {};

RECORD(SequencedAudioSourceClip, FIELDS(at, seconds, quitEarly, onFinish))
RECORD(SimpleAudioSourceClip, FIELDS(at, seconds, quitEarly, onFinish))
COMPONENT(SequencedAudioSourceTrack, Engine::Track, FIELDS(target, clips))
COMPONENT(SimpleAudioSourceTrack, Engine::Track, FIELDS(target, clips))

} // namespace Quillo::Zorbel
