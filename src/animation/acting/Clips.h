#pragma once

#include "engine/sound/AudioSource.h"
#include "units/words/PackagedClips.h"

// How actors play their clips.
namespace Quillo::Games {

// From the beginning, instead of what is heard.
void StartClip(Engine::AudioSource& player, const Recording& clip);

// Starts the clip. Ends one frame after its end, or after two frames when nobody waits for that.
Engine::Routine PlayOn(Engine::AudioSource& player, Recording clip, bool toWait);

// Ends one frame after the time that the clip takes, also when nobody can hear it, or after one frame when nobody waits
// for that. A pause of the game doesn't count.
Engine::Routine PlayForItsLength(Engine::AudioSource& player, Recording clip, bool toWait);

// In seconds; 0 without a clip.
float LengthOf(const Recording& clip);

// Neither playing nor paused.
bool IsSilent(const Engine::Ref<Engine::AudioSource>& player);

} // namespace Quillo::Games
