/*
 * Takes a module through its states: Loading, Loaded, Unloading, Unloaded. The plain calls start a
 * routine and return at once, while the Async ones can be awaited. Both ways of loading end in
 * FinishLoading, which makes the module the router's current one.
 */
#include "app/modules/Module.h"

#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

using namespace Engine;

void Module::LoadAsFirst() {
    Log::Info("Started load method");
    services.world.StartRoutine(OpenAsFirst());
}

void Module::Load() {
    Log::Info("Started load method");
    services.world.StartRoutine(LoadAsync());
}

void Module::Unload() { services.world.StartRoutine(UnloadAsync()); }

Routine Module::OpenAsFirst() {
    state = States::Loading;
    // Going to this scene first closes the others, before the module's own is added.
    co_await services.navigator.GoToScene("global", false);
    co_await services.loader.Load(sceneName);
    Log::Info("next");
    services.world.System<Device>().orientation = orientation;
    FinishLoading();
}

Routine Module::LoadAsync() {
    state = States::Loading;
    HandleScreenRotation();
    co_await services.loader.Load(sceneName);
    FinishLoading();
}

Routine Module::UnloadAsync() {
    state = States::Unloading;
    co_await services.loader.Unload(sceneName);
    state = States::Unloaded;
    Unloaded.Raise();
}

void Module::FinishLoading() {
    Log::Info("Change state to loaded");
    state = States::Loaded;
    // Set before the handlers and Init run, so that an exit from within them finds this module to
    // unload.
    services.router.CurrentModule = this;
    if (Loaded.HasHandlers()) Log::Info("State has been loaded");
    Loaded.Raise();
    Init();
}

// From one landscape to another the screen stays as it is.
void Module::HandleScreenRotation() {
    ScreenOrientation& present = services.world.System<Device>().orientation;
    // Only a change between portrait and landscape counts. From portrait to LandscapeLeft the test
    // is true != false, and the screen turns; from another landscape it is false != false, and it
    // stays.
    if ((present == ScreenOrientation::Portrait) != (orientation == ScreenOrientation::Portrait)) present = orientation;
}

} // namespace Quillo::Modules
