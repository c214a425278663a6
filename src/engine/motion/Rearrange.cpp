#include "engine/motion/Rearrange.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tracks.h"
#include "engine/scene/World.h"

namespace Engine {

void Rearrange(SceneObject& object, const std::function<void(Transform& transform)>& change) {
    const Pose before = PoseOf(object);
    change(object.transform);
    const Pose after = PoseOf(object);
    if (after == before) return;
    const auto move = [&](std::vector<ObjectMotion>& motions) {
        for (ObjectMotion& motion : motions) {
            if (motion.object.Get() == &object) motion.MoveStart(before, after);
        }
    };
    for (const Ref<Animator>& animator : object.world.FindAll<Animator>(SceneObject::Which::All)) {
        for (auto& layer : animator->layers) {
            for (auto& [name, state] : layer) move(state.motions);
        }
    }
    for (const Ref<MotionTrack>& track : object.world.FindAll<MotionTrack>(SceneObject::Which::All)) {
        move(track->motions);
    }
}

} // namespace Engine
