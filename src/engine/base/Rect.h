#pragma once

#include <glm/common.hpp>
#include <glm/vec2.hpp>

namespace Engine {

// An upright rectangle, from its lower left to its upper right corner.
struct Rect {
    glm::vec2 low{0};
    glm::vec2 high{0};

    glm::vec2 Size() const { return high - low; }
    glm::vec2 Centre() const { return (low + high) * 0.5f; }
    // The point at these parts of width and height: (0, 0) is the lower left corner, (1, 1) the upper right.
    glm::vec2 At(glm::vec2 parts) const { return low + (high - low) * parts; }
    bool Contains(glm::vec2 point) const {
        return point.x >= low.x && point.y >= low.y && point.x <= high.x && point.y <= high.y;
    }

    bool IsEmpty() const { return high.x <= low.x || high.y <= low.y; }
    // Empty where they don't meet.
    Rect Overlap(const Rect& other) const { return {glm::max(low, other.low), glm::min(high, other.high)}; }

    // The largest area of this shape in its middle.
    Rect Fitting(glm::vec2 shape) const {
        const glm::vec2 room = Size(), half = shape * (glm::min(room.x / shape.x, room.y / shape.y) * 0.5f);
        return {Centre() - half, Centre() + half};
    }

    friend bool operator==(const Rect&, const Rect&) = default;
};

} // namespace Engine
