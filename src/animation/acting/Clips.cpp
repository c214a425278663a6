#include "animation/acting/Clips.h"

#include "engine/scene/GamePause.h"
#include "engine/scene/World.h"

namespace Quillo::Games {

using namespace Engine;

void StartClip(AudioSource& player, const Recording& clip) {
    if (!clip) Log::Warning("{} has no clip to play", player.Describe());
    player.Stop();
    player.clip = clip;
    player.Play();
}

Routine PlayOn(AudioSource& player, Recording clip, bool toWait) {
    StartClip(player, clip);
    co_await NextFrame();
    if (toWait) co_await Until([&] { return IsSilent(&player); });
    co_await NextFrame();
}

Routine PlayForItsLength(AudioSource& player, Recording clip, bool toWait) {
    StartClip(player, clip);
    const GamePause& pause = player.world.System<GamePause>();
    for (float rest = toWait ? LengthOf(clip) : 0; rest > 0;) {
        co_await NextFrame();
        if (!pause.Holds(player)) rest -= player.world.clock.FrameSeconds();
    }
    co_await NextFrame();
}

float LengthOf(const Recording& clip) { return clip ? clip->Length() : 0; }

bool IsSilent(const Ref<AudioSource>& player) { return !player || (!player->IsPlaying() && !player->IsPaused()); }

} // namespace Quillo::Games
