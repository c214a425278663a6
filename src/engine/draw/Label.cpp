/*
 * Measures and draws a text at the size its rectangle allows. Draw tries the wrapped picture
 * first, and the one on a single line only if the wrapped one has to shrink. A width of 0 in Style
 * means that nothing is wrapped.
 */
#include "engine/draw/Label.h"

#include <algorithm>

#include "engine/draw/Drawing.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Label, Graphic, FIELDS(text, fontSize, alignment, language))

TextPicture::Style Label::Style(float width) const {
    return {.size = fontSize,
            .width = width,
            .alignment = alignment.x,
            .language = language.empty() ? world.System<Drawing>().language : language};
}

float Label::PreferredWidth() const { return MakePicture(0).Size().x; }

float Label::PreferredHeight() const {
    const Ref<Rectangle> rectangle = object->Get<Rectangle>();
    return MakePicture(rectangle ? rectangle->Width() : 0).Size().y;
}

void Label::Draw(Painter& painter, const Placement& place) {
    const Rect area = Area();
    const auto fit = [&](const TextPicture& shown) {
        const glm::vec2 room = area.Size() / shown.Size();
        return std::min({1.0f, room.x, room.y});
    };
    TextPicture* picture = &wrapped.For(text, Style(area.Size().x));
    // An empty text has no width, and `fit` would divide by it.
    if (picture->Size().x <= 0) return;
    if (fit(*picture) < 1) {
        TextPicture& line = oneLine.For(text, Style(0));
        // In a room of 200 by 50, a wrapped text of 200 by 100 shrinks to 0.5, but a line of 300
        // by 40 only to 0.67, so the line is taken.
        if (fit(line) > fit(*picture)) picture = &line;
    }
    const glm::vec2 size = picture->Size() * fit(*picture);
    const glm::vec2 corner = area.low + (area.Size() - size) * alignment;
    painter.Draw(*picture, place, {corner, corner + size}, {.tint = Tint(), .sharp = true});
}

} // namespace Engine
