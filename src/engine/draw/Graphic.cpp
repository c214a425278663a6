#include "engine/draw/Graphic.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Graphic, Visual)

void Graphic::FadeTo(float alpha, float seconds) { fade = {DrawnAlpha(), alpha, world.clock.Now(), seconds}; }

float Graphic::DrawnAlpha() const {
    const double passed = world.clock.Now() - fade.start;
    return passed >= fade.seconds ? fade.to : Blend(fade.from, fade.to, static_cast<float>(passed) / fade.seconds);
}

Rect Graphic::Area() const {
    if (const Ref<Rectangle> rectangle = object->Get<Rectangle>()) return rectangle->Area();
    const glm::vec2 half = NaturalSize() * 0.5f;
    return {-half, half};
}

Rect Graphic::AreaOnScreen() const {
    const Placement place = View() * object->transform.World();
    const Rect area = Area();
    const glm::vec2 one = place * area.low, other = place * area.high;
    return {glm::min(one, other), glm::max(one, other)};
}

DrawingOrder Graphic::Order() const {
    const Ref<Canvas> canvas = object->GetAbove<Canvas>();
    return canvas ? canvas->Order() : DrawingOrder{};
}

Placement Graphic::View() const {
    const Ref<Canvas> canvas = object->GetAbove<Canvas>();
    return canvas ? canvas->View() : Visual::View();
}

glm::vec2 Graphic::ToOwn(glm::vec2 pixels) const {
    return object->transform.ToLocal({View().Back(pixels), object->transform.Position().z});
}

} // namespace Engine
