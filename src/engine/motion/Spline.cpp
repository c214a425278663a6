#include "engine/motion/Spline.h"

#include <algorithm>

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(Spline, Component, FIELDS(points, isClosed))

namespace {

// Catmull-Rom: from `a` to `b`, in the direction that its neighbours give it.
glm::vec2 Between(glm::vec2 before, glm::vec2 a, glm::vec2 b, glm::vec2 after, float part) {
    const glm::vec2 linear = b - before, square = 2.0f * before - 5.0f * a + 4.0f * b - after,
                    cube = 3.0f * (a - b) + after - before;
    return a + 0.5f * part * (linear + part * (square + part * cube));
}

} // namespace

void Spline::Measure() {
    constexpr int stepsBetweenPoints = 32;
    if (!steps.empty()) return;
    if (points.empty()) points.emplace_back(0);
    const int count = static_cast<int>(points.size());
    const auto point = [&](int index) {
        return points[isClosed ? (index + count) % count : std::clamp(index, 0, count - 1)];
    };
    steps.push_back({0, points.front()});
    for (int i = 0; i < (isClosed ? count : count - 1); ++i) {
        for (int step = 1; step <= stepsBetweenPoints; ++step) {
            const float part = static_cast<float>(step) / stepsBetweenPoints;
            const glm::vec2 next = Between(point(i - 1), point(i), point(i + 1), point(i + 2), part);
            steps.push_back({steps.back().distance + glm::distance(steps.back().point, next), next});
        }
    }
}

float Spline::Length() {
    Measure();
    return steps.back().distance;
}

glm::vec2 Spline::PointAt(float distance) {
    Measure();
    const auto next = std::ranges::upper_bound(steps, distance, {}, &Step::distance);
    if (next == steps.begin()) return steps.front().point;
    if (next == steps.end()) return steps.back().point;
    const Step& last = *std::prev(next);
    return glm::mix(last.point, next->point, (distance - last.distance) / (next->distance - last.distance));
}

} // namespace Engine
