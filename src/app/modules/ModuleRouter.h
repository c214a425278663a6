#pragma once

#include <stdexcept>
#include <vector>

#include "app/modules/Module.h"
#include "engine/base/TypeName.h"

namespace Quillo::Modules {

// Finds modules by their class.
class ModuleDirectory : public Engine::Object {
public:
    void Register(Module& module) { modules.push_back(&module); }

    // The first that was registered. Subclasses count.
    template <class T>
    T& Get() const {
        for (const Engine::Ref<Module>& module : modules) {
            if (T* found = dynamic_cast<T*>(module.Get())) return *found;
        }
        throw std::out_of_range("There is no module " + Engine::TypeName(typeid(T)));
    }

private:
    std::vector<Engine::Ref<Module>> modules;
};

// Leads from a module back to the host.
class ModuleRouter : public Engine::Object {
public:
    ModuleRouter(Engine::World& world, ModuleDirectory& directory) : world(world), directory(directory) {}

    Engine::Ref<Module> CurrentModule; // is unloaded at the exit

    template <class T>
    T& Get() const {
        return directory.Get<T>();
    }

    void Exit(bool didComplete);
    // Modules don't follow one another yet: each leaves through Exit.
    void Transition(Module&, int /*exitId*/) { Engine::Log::Info("Go to next module"); }

private:
    Engine::World& world;
    ModuleDirectory& directory;
};

} // namespace Quillo::Modules
