#include "engine/motion/ObjectMotion.h"

#include "engine/draw/Visual.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

RECORD(ObjectMotion, FIELDS(object, position, turn, scale, alpha))

Pose PoseOf(const SceneObject& object) {
    const Transform& transform = object.transform;
    return {transform.LocalPosition(), transform.LocalRotation().z, transform.LocalScale()};
}

void ObjectMotion::TakeStart() {
    if (object) start = PoseOf(*object);
}

void ObjectMotion::MoveStart(const Pose& from, const Pose& to) {
    if (to.position != from.position) start.position = to.position;
    if (to.turn != from.turn) start.turn = to.turn;
    if (to.scale != from.scale) start.scale = to.scale;
}

void ObjectMotion::Show(float time) const {
    if (!object) return;
    Pose pose = start;
    Apply(time, pose);
    Transform& transform = object->transform;
    const glm::vec3 place = transform.LocalPosition(), turned = transform.LocalRotation();
    if (!position.empty()) transform.SetLocalPosition({pose.position, place.z});
    if (!turn.empty()) transform.SetLocalRotation({turned.x, turned.y, pose.turn});
    if (!scale.empty()) transform.SetLocalScale({pose.scale, transform.LocalScale().z});
    if (alpha.empty()) return;
    for (const Ref<Visual>& visual : object->GetAll<Visual>()) visual->colour.alpha = pose.alpha;
}

} // namespace Engine
