#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/LivePicture.h"

namespace Engine {

// A picture that is painted on with smooth, round strokes. Points are pixels from its lower left corner.
class Painting final : public LivePicture {
public:
    explicit Painting(glm::ivec2 size);

    // A dot, from which the stroke goes on.
    void Begin(glm::vec2 point, Colour colour, float width);
    // Rounds the corners between the points, and so stays half a step behind.
    void Continue(glm::vec2 point);
    // Without a new point, the stroke ends at the last one.
    void End();

private:
    void DrawLine(glm::vec2 from, glm::vec2 to);

    Pixels before;                      // the stroke
    std::vector<std::uint8_t> coverage; // by the stroke: what it crosses twice is not painted twice
    Rect stroke;                        // around it, in columns and rows
    Colour colour;
    float radius = 0;
    glm::vec2 last{0}; // point
    glm::vec2 end{0};  // of what is painted
};

} // namespace Engine
