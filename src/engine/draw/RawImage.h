#pragma once

#include <memory>

#include "engine/draw/Image.h"

namespace Engine {

// An image that can show any picture, such as what a camera sees, and any part of it.
class RawImage final : public Image {
public:
    std::shared_ptr<Picture> picture; // without one, the sprite
    // In parts of its width and height; mirrored when the second corner lies before the first.
    glm::vec2 partFrom{0};
    glm::vec2 partTo{1};

    void Draw(Painter& painter, const Placement& place) override;

protected:
    glm::vec2 NaturalSize() const override { return picture ? picture->Size() : Image::NaturalSize(); }
};

} // namespace Engine
