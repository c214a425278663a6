#pragma once

#include "app/modules/ModuleRunner.h"
#include "engine/base/Guid.h"

namespace Quillo::ModuleLoading {

// Opens the scenes of modules, and shows them in the module view or on their own.
class ModuleLoadingService : public Engine::Object {
public:
    ModuleLoadingService(Engine::World& world, SceneLoading::SceneNavigator& navigator,
                         ModuleViewController::Loader& viewLoader, ModuleRunner::Loader& runnerLoader)
        : world(world), navigator(navigator), viewLoader(viewLoader), runnerLoader(runnerLoader) {}

    Engine::Routine Load(std::string sceneName);
    Engine::Routine Unload(std::string sceneName);

    // While a module loads its game, the view takes no touches.
    void Enable();
    void Disable();

private:
    static constexpr auto moduleViewSceneName = "scene_module_view";
    const std::string id = Engine::NewGuid(); // tells it from others in the log

    Engine::World& world;
    SceneLoading::SceneNavigator& navigator;
    ModuleViewController::Loader& viewLoader;
    ModuleRunner::Loader& runnerLoader;
    Ref<ModuleViewController> controller;
};

} // namespace Quillo::ModuleLoading
