#pragma once

#include <vector>

#include <glm/vec2.hpp>

#include "engine/scene/Component.h"

namespace Engine {

// A smooth path through its points, which lie on its object.
class Spline : public Component {
public:
    std::vector<glm::vec2> points; // read when the path is first used
    bool isClosed = false;         // goes on from the last point to the first

    // In the object's own units.
    float Length();
    glm::vec2 PointAt(float distance);

private:
    // Places close enough together that the path is straight between them.
    struct Step {
        float distance; // from the beginning
        glm::vec2 point;
    };

    void Measure();

    std::vector<Step> steps;
};

} // namespace Engine
