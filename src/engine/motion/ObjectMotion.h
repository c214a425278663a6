#pragma once

#include "engine/motion/Motion.h"
#include "engine/scene/Ref.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

// A movement of an object of the scene, from the place that it had there.
struct ObjectMotion : Motion {
    Ref<SceneObject> object; // absent: nothing moves

    void TakeStart();
    void MoveStart(glm::vec2 by) { start.position += by; }
    void Show(float time) const;

private:
    Pose start;
};

} // namespace Engine
