#include "animation/acting/SoundActor.h"

#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(SoundActor, GameActor, FIELDS(player) OPERATIONS(PlayClip, StopPlayer))

Routine SoundActor::AttachClipAndPlay(Recording clip, bool toWait) {
    if (toWait) player->loop = false; // a loop has no end to wait for
    StartClip(*player, clip);
    co_await NextFrame();
    if (toWait) {
        co_await Seconds(0.1);
        co_await Until([this] { return IsSilent(player); });
    }
    co_await NextFrame();
}

Routine SoundActor::AttachClipAndPlayAtVolume(Recording clip, bool toWait, float volume) {
    if (toWait) player->loop = false;
    player->volume = volume;
    StartClip(*player, clip);
    co_await NextFrame();
    co_await NextFrame();
    if (!toWait) co_return;
    co_await Until([this] { return IsSilent(player); });
    co_await NextFrame();
}

Routine SoundActor::AttachClipAndLoop(Recording clip, bool loop) {
    player->loop = loop;
    StartClip(*player, clip);
    co_await NextFrame();
}

void SoundActor::PlayClip(const Recording& clip) {
    player->clip = clip;
    player->Play();
}

void SoundActor::StopPlayer() {
    player->loop = false;
    player->Stop();
}

} // namespace Quillo::Games
