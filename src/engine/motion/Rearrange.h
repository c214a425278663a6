#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"

namespace Engine {

// Puts, turns or stretches an object for good: whatever animators and timelines do with it begins there.
void Rearrange(SceneObject& object, const std::function<void(Transform& transform)>& change);

} // namespace Engine
