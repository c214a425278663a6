#pragma once

#include <array>
#include <cstddef>
#include <span>
#include <vector>

#include <glm/vec2.hpp>

namespace Engine {

// A convex shape: all that lies within `radius` of the area between the corners. Two corners make a line.
struct Outline {
    std::array<glm::vec2, 8> corners;
    std::size_t count = 0;
    float radius = 0;
};

bool Touching(const Outline& one, const Outline& other);
bool Touching(const std::vector<Outline>& one, const std::vector<Outline>& other);

// Cuts an area with any number of corners into convex ones. Its border must not cross itself.
std::vector<Outline> ConvexParts(std::span<const glm::vec2> corners);

} // namespace Engine
