#include "animation/characters/SpineActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(SpineActor, GameActor, FIELDS(soundActor, spineActor))

void SpineActor::InitialiseSpineActor() {
    InitialiseSpineEvents();
    object->SetActive(false);
}

void SpineActor::ActivateSpineCharacter(std::string animationName, bool toRepeat, bool resetAnimation) {
    if (resetAnimation) spineActor->Reset();
    spineActor->SwitchAnimation(std::move(animationName), toRepeat);
}

Routine SpineActor::SpineCharacterIsAnimating() {
    co_await Until([this] { return !animating; });
}

void SpineActor::Pause() {
    GameActor::Pause();
    if (animating) spineActor->Pause();
}

void SpineActor::Resume() {
    GameActor::Resume();
    if (animating) spineActor->Resume();
}

} // namespace Quillo::Games
