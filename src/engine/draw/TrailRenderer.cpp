#include "engine/draw/TrailRenderer.h"

#include <glm/geometric.hpp>

#include "engine/draw/Painter.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(TrailRenderer, Renderer, FIELDS(time, width) OPERATIONS(SetTime, Clear))

void TrailRenderer::OnFrame() {
    const double now = world.clock.Now();
    const glm::vec2 here = object->transform.Position();
    while (!points.empty() && now - points.front().when >= time) points.pop_front();
    if (points.empty() || glm::distance(points.back().place, here) > width / 4) points.push_back({here, now});
}

void TrailRenderer::Draw(Painter& painter, const Placement&) {
    const double now = world.clock.Now();
    std::vector<RibbonPoint> ribbon;
    const auto add = [&](glm::vec2 place, double when) {
        const float rest = 1 - static_cast<float>((now - when) / time);
        const Colour tint = colour * material.colour;
        ribbon.push_back({place, width * rest, tint.WithAlpha(tint.alpha * rest)});
    };
    for (const auto& [place, when] : points) add(place, when);
    add(object->transform.Position(), now);
    painter.DrawRibbon(View(), ribbon);
}

} // namespace Engine
