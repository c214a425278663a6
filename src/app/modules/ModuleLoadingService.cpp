/*
 * Opens a module's scene and decides how it is shown: inside the shared module view or alone. The
 * view's scene is loaded once and its controller kept for later modules. Each module's scene gives
 * back a ModuleRunner, whose config makes the choice.
 */
#include "app/modules/ModuleLoadingService.h"

namespace Quillo::ModuleLoading {

using namespace Engine;

Routine ModuleLoadingService::Load(std::string sceneName) {
    Log::Info("{}", id);
    Log::Info("Load {}", sceneName);
    // The view is loaded even for a module that doesn't use it, so the controller is there for
    // both branches below.
    if (!controller) {
        controller = co_await viewLoader.Load(moduleViewSceneName, true);
        Log::Info("Save Controller");
    }
    const Ref<ModuleRunner> runner = co_await runnerLoader.Load(sceneName, true);

    Log::Info("Open Module In View");
    if (runner->config.useModuleView) {
        Log::Info("use module view");
        controller->Load(runner->config);
        world.scenes.SetActive(controller->object->InScene());
    } else {
        Log::Info("dont use module view");
        controller->Deactivate();
        // Without the view, the module's own scene becomes the active one.
        world.scenes.SetActive(runner->object->InScene());
    }
}

Routine ModuleLoadingService::Unload(std::string sceneName) {
    Log::Info("Unload module {}", sceneName);
    // The view's scene may be open although this service has no controller yet; then it is looked
    // up in the world.
    if (!controller && navigator.IsSceneOpen(moduleViewSceneName)) controller = world.Find<ModuleViewController>();
    if (controller) {
        controller->Unload();
    } else {
        Log::Info("ModuleViewController cannot be found, therefore will not be deactivated");
    }
    if (!navigator.IsSceneOpen(sceneName)) Log::Info("Scene [{}] is not open", sceneName);
    co_await navigator.CloseScene(sceneName);
}

// What is enabled is the state of loading, so interaction goes off here and comes back in Disable.
// Without a view neither does anything.
void ModuleLoadingService::Enable() {
    if (controller) controller->DisableInteraction();
}

void ModuleLoadingService::Disable() {
    if (controller) controller->EnableInteraction();
}

} // namespace Quillo::ModuleLoading
