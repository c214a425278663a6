#pragma once

#include <glm/mat2x2.hpp>
#include <glm/mat3x2.hpp>
#include <glm/matrix.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "engine/scene/Transform.h"

namespace Engine {

// Takes points to the screen: where a shape's x and y axes point to, and where its (0, 0) lies.
// The screen is measured in pixels from its lower left corner.
struct Place {
    glm::vec2 right{1, 0};
    glm::vec2 up{0, 1};
    glm::vec2 origin{0};

    glm::vec2 operator*(glm::vec2 point) const { return right * point.x + up * point.y + origin; }
    Place operator*(const Placement& inner) const {
        const Place unmoved{right, up};
        return {unmoved * glm::vec2(inner.axes[0]), unmoved * glm::vec2(inner.axes[1]),
                *this * glm::vec2(inner.origin)};
    }
    // From the screen back to the shape.
    glm::vec2 Back(glm::vec2 pixels) const { return glm::inverse(glm::mat2(right, up)) * (pixels - origin); }
};

} // namespace Engine
