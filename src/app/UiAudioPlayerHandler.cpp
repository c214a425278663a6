/*
 * Plays interface sounds and music from two sources on one kept object, so a click doesn't cut off
 * the music.
 */
#include "app/UiAudioPlayerHandler.h"

#include "engine/scene/World.h"

namespace Quillo::Handlers {

using namespace Engine;

UiAudioPlayerHandler::UiAudioPlayerHandler(World& world) {
    SceneObject& object = world.scenes.Active().Add("Interface sounds");
    // Without this the object would go with the scene it was added to.
    world.scenes.Keep(object);
    UIPlayer = &object.Add<AudioSource>();
    backgroundPlayer = &object.Add<AudioSource>();
}

void UiAudioPlayerHandler::OnClickPlayAudioClip(const AudioClip& clip) {
    UIPlayer->clip = clip;
    UIPlayer->Play();
}

} // namespace Quillo::Handlers
