#include "engine/motion/Motion.h"

#include <algorithm>

#include <glm/common.hpp>

#include "engine/base/Records.h"

namespace Engine {

RECORD(Motion, FIELDS(position, turn, scale, alpha))

namespace {

float ValueOf(glm::vec2 key) { return key.y; }
glm::vec2 ValueOf(glm::vec3 key) { return {key.y, key.z}; }

// The keys must not be empty.
template <class Key>
auto ValueAt(const std::vector<Key>& keys, float time) {
    const auto next = std::ranges::find_if(keys, [&](const Key& key) { return key.x > time; });
    if (next == keys.begin()) return ValueOf(*next);
    const Key& last = *std::prev(next);
    if (next == keys.end()) return ValueOf(last);
    return glm::mix(ValueOf(last), ValueOf(*next), glm::smoothstep(last.x, next->x, time));
}

} // namespace

Pose Blend(const Pose& from, const Pose& to, float part) {
    return {glm::mix(from.position, to.position, part), glm::mix(from.turn, to.turn, part),
            glm::mix(from.scale, to.scale, part), glm::mix(from.alpha, to.alpha, part)};
}

void Motion::Apply(float time, Pose& pose) const {
    if (!position.empty()) pose.position += ValueAt(position, time);
    if (!turn.empty()) pose.turn += ValueAt(turn, time);
    if (!scale.empty()) pose.scale *= ValueAt(scale, time);
    if (!alpha.empty()) pose.alpha = ValueAt(alpha, time);
}

float Motion::End() const {
    const auto endOf = [](const auto& keys) { return keys.empty() ? 0 : keys.back().x; };
    return std::max({endOf(position), endOf(turn), endOf(scale), endOf(alpha)});
}

} // namespace Engine
