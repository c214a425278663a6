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
    TextPicture& picture = shown.For(text, Style(area.Size().x));
    glm::vec2 size = picture.Size();
    if (size.x <= 0) return;
    size *= std::min({1.0f, area.Size().x / size.x, area.Size().y / size.y});
    const glm::vec2 corner = area.low + (area.Size() - size) * alignment;
    painter.Draw(picture, place, {corner, corner + size}, {.tint = Tint(), .sharp = true});
}

} // namespace Engine
