/*
 * Plays an animation by name, with the track, repetition and speed stored beforehand. Set those
 * first; they stay in force for later calls until they are changed.
 */
#include "animation/characters/SpineAvatar.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(SpineAvatar, Component,
          FIELDS(source, nextAnimationToRepeat, nextAnimationTimeScale, nextAnimationTrack)
              OPERATIONS(SetNextAnimationTrack, SwitchAnimation))

void SpineAvatar::SwitchAnimation(std::string animationName) {
    Engine::Log::Info("{}", animationName);
    source->Set(nextAnimationTrack, std::move(animationName), nextAnimationToRepeat);
    source->timeScale = nextAnimationTimeScale;
}

} // namespace Quillo::Games
