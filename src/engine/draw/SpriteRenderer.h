#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Rect.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Visual.h"

namespace Engine {

// Shows a sprite around its object's place.
class SpriteRenderer final : public Renderer {
public:
    Asset<Sprite> sprite;
    bool coversScreen = false; // as a background: as large as needed, wherever its object is

    // In the object's own units; nothing without a sprite.
    Rect Bounds() const;

    void Draw(Painter& painter, const Placement& place) override;

private:
    Rect ScreenBounds(const Placement& place) const;
};

} // namespace Engine
