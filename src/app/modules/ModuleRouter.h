#pragma once

#include "app/modules/Module.h"

namespace Quillo::Modules {

// Leads from a module back to the host.
class ModuleRouter : public Engine::Object {
public:
    explicit ModuleRouter(Engine::World& world) : world(world) {}

    Engine::Ref<Module> CurrentModule; // is unloaded at the exit

    void Exit(bool didComplete);
    // No exit leads to another module yet.
    void Transition(const Module&, int /*exit*/) { Engine::Log::Info("Go to next module"); }

private:
    Engine::World& world;
};

} // namespace Quillo::Modules
