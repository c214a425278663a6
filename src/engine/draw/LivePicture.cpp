/*
 * Holds pixels that can change, and gathers the changes in one rectangle until Painter takes them.
 */
#include "engine/draw/LivePicture.h"

namespace Engine {

std::future<Pixels> LivePicture::Make(float) const {
    std::promise<Pixels> made;
    made.set_value(pixels);
    return made.get_future();
}

void LivePicture::Replace(Pixels next) {
    pixels = std::move(next);
    // After the pixels are replaced, so that Size() is the new one.
    Change({{0, 0}, Size()});
}

Pixels& LivePicture::Change(const Rect& part) {
    // One rectangle around both, even if they lie apart.
    changed = changed.IsEmpty() ? part : Rect{glm::min(changed.low, part.low), glm::max(changed.high, part.high)};
    ++version;
    return pixels;
}

} // namespace Engine
