#include "animation/BobActor.h"

#include "animation/Clips.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(BobActor, GameActor, FIELDS(bobHolder, bobPlayer, bob))

void BobActor::InitialiseBob() {
    InitialiseBobEvents();
    ActivateBob(BobIdle, true);
}

Routine BobActor::BobIsAnimating() {
    co_await Until([this] { return !animating; });
}

Routine BobActor::AttachClipAndPlayAndWait(Ref<AudioSource> player, Recording clip, bool toWait, float volume) {
    player->volume = volume;
    co_await PlayForItsLength(*player, clip, toWait);
}

void BobActor::Pause() {
    GameActor::Pause();
    bob->Pause();
}

void BobActor::Resume() {
    GameActor::Resume();
    bob->Resume();
}

} // namespace Quillo::Games
