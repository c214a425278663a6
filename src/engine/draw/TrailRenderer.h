#pragma once

#include "engine/draw/Visual.h"

namespace Engine {

// A trail behind a moving object. It is not drawn yet.
class TrailRenderer final : public Renderer {
public:
    float time = 5; // in seconds, until a piece of it fades

    void Clear() {}
    void Draw(Painter&, const Placement&) override {}
};

} // namespace Engine
