#pragma once

#include <memory>

#include "engine/draw/SpriteRenderer.h"

namespace Engine {

// A glowing outline around the sprite on its object, in a colour of its own.
class OutlineGlow final : public Visual {
public:
    int outlineWidth = 4;        // in the sprite's pixels; 0: none
    float alphaThreshold = 0.1f; // what is more transparent lies outside

    void SetOutlineWidth(float width) { outlineWidth = static_cast<int>(width); } // as sliders tell it

    DrawingOrder Order() const override;
    void Draw(Painter& painter, const Placement& place) override;

private:
    // Kept until the sprite or the outline changes.
    std::shared_ptr<class OutlinePicture> picture;
};

} // namespace Engine
