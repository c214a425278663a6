/*
 * Registers the small scene components and holds the bodies that need the engine's systems.
 * Preferences and the mixer belong to the world, so resetting them from one component affects
 * whatever else uses them.
 */
#include "app/scenes/SceneComponents.h"

#include "engine/device/Preferences.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/sound/Sound.h"

namespace Quillo {

using namespace Engine;

COMPONENT(StartTrigger, Component, FIELDS(started))
COMPONENT(PlayController, Component, OPERATIONS(ClickPlay))
COMPONENT(PlayerPrefFunctions, Component, OPERATIONS(DeleteAllPlayerPrefs))
COMPONENT(ResetAudioListener, Component, OPERATIONS(ResetAudioListenerSettings))
COMPONENT(GameObjectUtilities, Component, OPERATIONS(DestroyGameObject, DestroyCollider2D))
COMPONENT(AddImageBehaviour, Component, FIELDS(img))
COMPONENT(SaveVectorPositionsBehaviour, Component)

void PlayerPrefFunctions::DeleteAllPlayerPrefs() { world.System<Preferences>().DeleteAll(); }

void ResetAudioListener::ResetAudioListenerSettings() {
    // Volume and pause are separate states, so both are put back; full volume alone would not end
    // a pause.
    Mixer& mixer = world.System<Sound>().mixer;
    mixer.volume = 1;
    mixer.paused = false;
}

void SaveVectorPositionsBehaviour::OnStart() {
    // Measured from the parent, not from the world. Until this has run, the getters give zeros.
    v = world.FindObject(object->name)->transform.LocalPosition();
    // The object needs a Rectangle, as the result is used without a check.
    const Ref<Rectangle> rectangle = object->Get<Rectangle>();
    width = rectangle->Width();
    height = rectangle->Height();
}

} // namespace Quillo
