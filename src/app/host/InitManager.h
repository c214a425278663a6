#pragma once

#include "engine/scene/World.h"

namespace Quillo::ModuleRouting {

// Stands in the first scene, which only shows that something is coming, and opens the next.
class InitManager : public Engine::Component {
public:
    // Starts the module. Whatever is wrong with its first scenes, the host hears that it is ready.
    static void Begin(Engine::World& world);

protected:
    void OnStart() override;
};

} // namespace Quillo::ModuleRouting
