#pragma once

#include "engine/assets/Asset.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"

namespace Engine {

// The shape of a sprite, of which nothing is seen but its effect on all that is visible only inside or outside of
// masks. Several masks make one shape.
class SpriteMask final : public Component {
public:
    Asset<Sprite> sprite;
};

} // namespace Engine
