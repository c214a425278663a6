/*
 * Draws the chosen part of a picture, or else of the sprite, and fills the plain area with the
 * tint when there is neither.
 */
#include "engine/draw/RawImage.h"

#include "engine/draw/Painter.h"
#include "engine/scene/ClassTable.h"

namespace Engine {

COMPONENT(RawImage, Image, FIELDS(partFrom, partTo))

void RawImage::Draw(Painter& painter, const Placement& place) {
    const Look look{.tint = Tint(), .part = {partFrom, partTo}};
    if (Picture* shown = picture ? picture.get() : sprite ? &*sprite : nullptr) {
        painter.Draw(*shown, place, keepAspect ? Area().Fitting(shown->Size()) : Area(), look);
    } else {
        painter.Fill(place, Area(), look);
    }
}

} // namespace Engine
