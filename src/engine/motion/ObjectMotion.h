#pragma once

#include "engine/motion/Motion.h"
#include "engine/scene/Ref.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

Pose PoseOf(const SceneObject& object);

// A movement of an object of the scene, from the place that it had there.
struct ObjectMotion : Motion {
    Ref<SceneObject> object; // absent: nothing moves

    void TakeStart();
    // The object was put there: what has changed by it stays so.
    void MoveStart(const Pose& from, const Pose& to);
    void Show(float time) const;

private:
    Pose start;
};

} // namespace Engine
