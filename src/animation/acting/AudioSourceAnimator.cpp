#include "engine/scene/ClassTable.h"
#include "engine/sound/AudioSource.h"

namespace Quillo::Games {

using namespace Engine;

// Lets the events of a scene play a clip.
class AudioSourceAnimator : public Component {
public:
    Ref<AudioSource> source;

    void Play() {
        Log::Info("play");
        source->Play();
    }
    void Pause() {
        Log::Info("pause");
        source->Pause();
    }
    void Stop() { source->Stop(); }
    void PlayFromBeginning() {
        Log::Info("Play from beginning");
        source->Stop();
        source->Play();
    }
    void SetClip(Asset<AudioClip> clip) {
        source->Stop();
        Log::Info("set clip");
        source->clip = std::move(clip);
    }
};

COMPONENT(AudioSourceAnimator, Component, FIELDS(source) OPERATIONS(Play, Pause, Stop, PlayFromBeginning, SetClip))

} // namespace Quillo::Games
