/*
 * Plays the recordings of a scene's voice, one for each moment of a turn, through one player.
 */
#include "animation/characters/NarratorActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(NarratorActor, GameActor, FIELDS(narratorPlayer, setAction, correctAction, incorrectAction, finishedAction))

Routine NarratorActor::PlayOnFinish(bool toWait, float secondsToWait) {
    co_await AttachClipAndPlay(finishedAction, toWait);
    // Counts from when the call above returns, so `toWait` decides whether that is after the clip.
    co_await Seconds(secondsToWait);
}

Routine NarratorActor::AttachClipAndPlay(Recording clip, bool toWait) {
    co_await PlayOn(*narratorPlayer, clip, toWait);
}

} // namespace Quillo::Games
