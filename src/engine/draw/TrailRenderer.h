#pragma once

#include <deque>

#include "engine/draw/Visual.h"

namespace Engine {

// A trail behind a moving object. It grows thinner and fades towards its end.
class TrailRenderer final : public Renderer {
public:
    float time = 5; // in seconds, until a piece of it is gone
    float width = 0.3f;

    void SetTime(float seconds) { time = seconds; }
    void Clear() { points.clear(); }
    void Draw(Painter& painter, const Placement& place) override;

protected:
    void OnFrame() override;

private:
    void LeaveLists() override { Clear(); }

    struct Point {
        glm::vec2 place; // in the world
        double when;
    };
    std::deque<Point> points; // from the oldest on
};

} // namespace Engine
