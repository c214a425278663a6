/*
 * Connects a character to the reactions of its subclass and switches its animations. The class
 * itself neither raises nor clears `animating`; that is left to its users.
 */
#include "animation/characters/SpineActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(SpineActor, GameActor, FIELDS(soundActor, spineActor))

void SpineActor::InitialiseSpineActor() {
    InitialiseSpineEvents();
    object->SetActive(false);
}

void SpineActor::ActivateSpineCharacter(std::string animationName, bool toRepeat, bool resetAnimation) {
    // Comes before the switch, so that it doesn't undo the new animation.
    if (resetAnimation) spineActor->Reset();
    spineActor->SwitchAnimation(std::move(animationName), toRepeat);
}

Routine SpineActor::SpineCharacterIsAnimating() {
    co_await Until([this] { return !animating; });
}

} // namespace Quillo::Games
