#pragma once

#include "animation/acting/GameActor.h"
#include "units/words/PackagedClips.h"

namespace Quillo::Games {

// Plays one clip at a time.
class SoundActor : public GameActor {
public:
    Ref<AudioSource> player;

    Routine AttachClipAndPlay(Recording clip, bool toWait);
    // The volume stays for what is played later.
    Routine AttachClipAndPlayAtVolume(Recording clip, bool toWait, float volume);
    // Waits for a frame only.
    Routine AttachClipAndLoop(Recording clip, bool loop);
    void PlayClip(const Recording& clip);
    void StopPlayer();

protected:
    std::vector<Ref<AudioSource>> Players() const override { return {player}; }
};

} // namespace Quillo::Games
