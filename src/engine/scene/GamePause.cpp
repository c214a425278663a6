/*
 * Holds a component back during a pause only if its scene's services differ from the world's own.
 */
#include "engine/scene/GamePause.h"

#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace Engine {

bool GamePause::Holds(const Component& component) const {
    return isOn && component.object->InScene().services != component.world.services;
}

} // namespace Engine
