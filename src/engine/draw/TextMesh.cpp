#include "engine/draw/TextMesh.h"

#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(TextMesh, Renderer, FIELDS(text, size, language) OPERATIONS(SetText))

void TextMesh::Draw(Painter& painter, const Placement& place) {
    const std::string& spoken = language.empty() ? world.System<Drawing>().language : language;
    TextPicture& picture = shown.For(text, {.size = size, .alignment = 0.5f, .language = spoken});
    const glm::vec2 half = picture.Size() * 0.5f;
    painter.Draw(picture, place, {-half, half}, {.tint = colour * material.colour});
}

} // namespace Engine
