#include "engine/motion/Animator.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/draw/Visual.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

RECORD(Animator::ObjectMotion, FIELDS(object, position, turn, scale, alpha))
RECORD(Animator::State, FIELDS(seconds, motions))
COMPONENT(Animator, Component, FIELDS(layers) OPERATIONS(Play))

void Animator::OnWake() {
    world.Every(Step::Animators, this, &Animator::Advance);
    for (auto& layer : layers) {
        for (auto& [name, state] : layer) {
            for (ObjectMotion& motion : state.motions) {
                if (!motion.object) continue;
                const Transform& transform = motion.object->transform;
                motion.start = {transform.LocalPosition(), transform.LocalRotation().z, transform.LocalScale()};
            }
        }
    }
}

void Animator::Play(const std::string& state) {
    playing.resize(layers.size());
    for (std::size_t i = 0; i < layers.size(); ++i) {
        if (const State* found = layers[i].Find(state)) {
            playing[i] = {found};
            return;
        }
    }
    Log::Error("{} has no state \"{}\"", Describe(), state);
}

bool Animator::Has(const std::string& state) const {
    return std::ranges::any_of(layers, [&](const auto& layer) { return layer.Find(state) != nullptr; });
}

void Animator::ObjectMotion::Show(float time) const {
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

void Animator::Advance(float seconds) {
    if (!IsLive()) return;
    for (Playing& layer : playing) {
        if (!layer.state) continue;
        layer.time += seconds;
        for (const ObjectMotion& motion : layer.state->motions) {
            if (motion.object) motion.Show(std::min(layer.time, layer.state->seconds));
        }
        if (layer.time >= layer.state->seconds) layer.state = nullptr;
    }
}

} // namespace Engine
