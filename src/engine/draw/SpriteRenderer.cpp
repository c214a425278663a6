#include "engine/draw/SpriteRenderer.h"

#include <glm/common.hpp>

#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(SpriteRenderer, Renderer, FIELDS(sprite, colour))

Rect SpriteRenderer::Bounds() const {
    constexpr float pixelsPerUnit = 100;
    if (!sprite) return {};
    const glm::vec2 half = sprite->Size() / pixelsPerUnit * 0.5f;
    return {-half, half};
}

void SpriteRenderer::Draw(Painter& painter, const Place& place) {
    if (!sprite) return;
    const Rect bounds = Bounds();
    const Colour tint = colour * material.colour;
    if (material.textureOffset == glm::vec2(0)) return painter.Draw(*sprite, place, bounds, {.tint = tint});

    // What the offset pushes out on one side comes in again on the other: up to four pieces around a seam.
    const glm::vec2 offset = glm::fract(material.textureOffset), seam = 1.0f - offset;
    for (const bool right : {false, true}) {
        for (const bool upper : {false, true}) {
            const Rect piece{{right ? seam.x : 0, upper ? seam.y : 0}, {right ? 1 : seam.x, upper ? 1 : seam.y}};
            const glm::vec2 shift = offset - glm::vec2(right, upper);
            painter.Draw(*sprite, place, {bounds.At(piece.low), bounds.At(piece.high)},
                         {.tint = tint, .part = {piece.low + shift, piece.high + shift}});
        }
    }
}

} // namespace Engine
