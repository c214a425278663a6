#pragma once

#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Engine {

// How something stands on what carries it.
struct Pose {
    glm::vec2 position{0};
    float turn = 0; // degrees
    glm::vec2 scale{1};
    float alpha = 1;

    bool operator==(const Pose&) const = default;
};

Pose Blend(const Pose& from, const Pose& to, float part);

// A movement by key frames: lists of a time and the values for it, which go softly from one to the next. They are
// added to position and turn, multiply the scale and replace the alpha.
struct Motion {
    std::vector<glm::vec3> position;
    std::vector<glm::vec2> turn;
    std::vector<glm::vec3> scale;
    std::vector<glm::vec2> alpha;

    void Apply(float time, Pose& pose) const;
    // The time of the last key.
    float End() const;
};

} // namespace Engine
