/*
 * Draws a sprite or a plain colour into the object's rectangle, cut down to the part that `fill`
 * shows. The same part is taken from the rectangle and from the picture, so a picture that is half
 * filled is cut and not squeezed. While it is listed with Input, it can also be hit by touches.
 */
#include "engine/draw/Image.h"

#include "engine/draw/Painter.h"
#include "engine/input/Input.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(Image, Graphic, FIELDS(sprite, keepAspect, fill, fillFrom, blocksInput))
COMPONENT(RoundedImage, Image, FIELDS(corner))

namespace {

// In fractions of the whole, from the lower left corner: Right with 0.25 gives 0.75 to 1 across
// and the full height.
Rect Filled(FillSide side, float amount) {
    switch (side) {
    case FillSide::Left: return {{0, 0}, {amount, 1}};
    case FillSide::Right: return {{1 - amount, 0}, {1, 1}};
    case FillSide::Bottom: return {{0, 0}, {1, amount}};
    default: return {{0, 1 - amount}, {1, 1}};
    }
}

} // namespace

void Image::EnterLists() { world.System<Input>().AddTarget(*this); }

void Image::LeaveLists() { world.System<Input>().RemoveTarget(*this); }

void Image::Draw(Painter& painter, const Placement& place) {
    if (fill <= 0) return;
    Rect area = Area();
    // Before the cut below, or the picture would be fitted into what is left and shrink as `fill`
    // falls.
    if (keepAspect && sprite) area = area.Fitting(sprite->Size());
    const Look look{.tint = Tint(), .corner = Corner(), .part = Filled(fillFrom, fill)};
    area = {area.At(look.part.low), area.At(look.part.high)};
    if (sprite) {
        painter.Draw(*sprite, place, area, look);
    } else {
        painter.Fill(place, area, look);
    }
}

} // namespace Engine
