/*
 * Tells whether shapes touch, and cuts polygons into convex parts. The distance test of Box2D
 * works on convex corners with a radius around them, so a border that goes inwards must pass
 * through ConvexParts first. Lists of outlines touch as soon as one pair does.
 */
#include "engine/physics/Outline.h"

#include <algorithm>

#include <box2d/b2_distance.h>

namespace Engine {

namespace {

// Above 0 when the way from one over the next to the last turns left.
float Turn(glm::vec2 one, glm::vec2 next, glm::vec2 last) {
    const glm::vec2 there = next - one;
    const glm::vec2 on = last - next;
    return there.x * on.y - there.y * on.x;
}

// The proxy keeps a pointer to the corners, not a copy, so the outline must outlive it.
b2DistanceProxy ProxyOf(const Outline& outline) {
    b2DistanceProxy proxy;
    static_assert(sizeof(b2Vec2) == sizeof(glm::vec2));
    proxy.Set(reinterpret_cast<const b2Vec2*>(outline.corners.data()), static_cast<int>(outline.count), outline.radius);
    return proxy;
}

} // namespace

bool Touching(const Outline& one, const Outline& other) {
    b2DistanceInput input;
    input.proxyA = ProxyOf(one);
    input.proxyB = ProxyOf(other);
    // The corners of both already lie in the same space, so neither is moved.
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    // Takes the radii off the distance: centres 2 apart with radii 1 and 0.5 leave 0.5, which is
    // no touch.
    input.useRadii = true;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    constexpr float rounding = 1e-5f; // also in the middle of a large shape
    return output.distance <= rounding;
}

bool Touching(const std::vector<Outline>& one, const std::vector<Outline>& other) {
    return std::ranges::any_of(one, [&](const Outline& part) {
        return std::ranges::any_of(other, [&](const Outline& otherPart) { return Touching(part, otherPart); });
    });
}

// Cuts off one triangle after the other, each where the border turns and nothing else lies inside.
std::vector<Outline> ConvexParts(std::span<const glm::vec2> corners) {
    std::vector<glm::vec2> rest(corners.begin(), corners.end());
    const auto corner = [&](std::size_t index) { return rest[index % rest.size()]; };
    float area = 0;
    // Adds up to twice the area, above 0 when the corners run anticlockwise; a unit square gives
    // 2. The others are reversed, so that below a left turn is an outward corner.
    for (std::size_t i = 0; i < rest.size(); ++i) area += Turn({0, 0}, corner(i), corner(i + 1));
    if (area < 0) std::ranges::reverse(rest);

    const auto isEar = [&](std::size_t i) {
        const glm::vec2 a = corner(i);
        const glm::vec2 b = corner(i + 1);
        const glm::vec2 c = corner(i + 2);
        return Turn(a, b, c) > 0 && std::ranges::none_of(rest, [&](glm::vec2 point) {
                   return point != a && point != b && point != c && Turn(a, b, point) >= 0 && Turn(b, c, point) >= 0 &&
                          Turn(c, a, point) >= 0;
               });
    };
    const auto isConvex = [&] {
        for (std::size_t i = 0; i < rest.size(); ++i) {
            if (Turn(corner(i), corner(i + 1), corner(i + 2)) < 0) return false;
        }
        // A convex rest with more corners than one outline can hold is cut further as well.
        return rest.size() <= Outline{}.corners.size();
    };

    std::vector<Outline> parts;
    while (rest.size() >= 3) {
        if (isConvex()) {
            Outline& last = parts.emplace_back();
            last.count = rest.size();
            std::ranges::copy(rest, last.corners.begin());
            break;
        }
        // Without an ear the search stops at the last index, which is cut all the same: each round
        // loses a corner, so the loop ends.
        std::size_t ear = 0;
        while (ear + 1 < rest.size() && !isEar(ear)) ++ear;
        parts.push_back({{corner(ear), corner(ear + 1), corner(ear + 2)}, 3, 0});
        // Only the middle corner goes, and its neighbours are joined. With five corners and ear 4
        // the triangle is 4, 0, 1, and corner 0 is removed.
        rest.erase(rest.begin() + static_cast<std::ptrdiff_t>((ear + 1) % rest.size()));
    }
    return parts;
}

} // namespace Engine
