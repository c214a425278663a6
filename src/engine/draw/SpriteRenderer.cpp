#include "engine/draw/SpriteRenderer.h"

#include <algorithm>

#include <glm/common.hpp>

#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(SpriteRenderer, Renderer, FIELDS(sprite, coversScreen))

Rect SpriteRenderer::Bounds() const { return sprite ? sprite->Bounds() : Rect{}; }

Rect SpriteRenderer::ScreenBounds(const Placement& place) const {
    constexpr float softEdge = 1; // of the picture, in pixels
    const Rect seen{place.Back(glm::vec2(-softEdge)), place.Back(world.System<Drawing>().screenSize + softEdge)};
    const glm::vec2 size = sprite->Size(), room = glm::abs(seen.Size());
    const glm::vec2 half = size * std::max(room.x / size.x, room.y / size.y) * 0.5f;
    return {seen.Centre() - half, seen.Centre() + half};
}

void SpriteRenderer::Draw(Painter& painter, const Placement& place) {
    if (!sprite) return;
    const Rect bounds = coversScreen ? ScreenBounds(place) : Bounds();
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
