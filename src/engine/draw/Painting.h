#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/LivePicture.h"

namespace Engine {

// A picture that is painted on with smooth, round strokes, one for each finger. Points are pixels from its lower left
// corner.
class Painting final : public LivePicture {
public:
    explicit Painting(glm::ivec2 size);

    // A dot, from which the stroke goes on.
    void Begin(glm::vec2 point, Colour colour, float width, int finger = 0);
    // Rounds the corners between the points, and so stays half a step behind.
    void Continue(glm::vec2 point, int finger = 0);
    // Without a new point, the stroke ends at the last one.
    void End(int finger = 0);

private:
    struct Stroke {
        int finger;
        Colour colour;
        float radius;
        glm::vec2 last; // point
        glm::vec2 end;  // of what is painted
    };

    void DrawLine(const Stroke& stroke, glm::vec2 to);
    void Settle();

    std::vector<Stroke> strokes;
    // Of the finger that painted last, since it began, or another one painted.
    int painter = 0;
    Pixels before;
    std::vector<std::uint8_t> coverage; // what it crosses twice is not painted twice
    Rect changed;                       // in columns and rows
};

} // namespace Engine
