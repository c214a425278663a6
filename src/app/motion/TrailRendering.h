#pragma once

#include "engine/draw/TrailRenderer.h"

namespace Quillo::Functions {

// Gives a trail its colour, and has it lie over the game.
class TrailRendering : public Engine::Component {
public:
    Engine::Ref<Engine::TrailRenderer> trail;
    Engine::Colour color;

    void SetColor(Engine::Colour value);

protected:
    void OnStart() override;
};

} // namespace Quillo::Functions
