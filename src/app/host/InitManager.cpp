/*
 * Brings the module up in two steps. Begin opens the first scene and sees to it that an
 * InitManager exists; its OnStart shows the activity indicator and starts the change to the
 * module's own scene. There a GlobalController is made if the scene brought none, as it is the one
 * that greets the host.
 */
#include "app/host/InitManager.h"

#include "app/host/GlobalController.h"
#include "engine/device/Device.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::ModuleRouting {

using namespace Engine;

COMPONENT(InitManager, Component)

namespace {

constexpr int smallInverted = 3;

// Goes on when the first scene has gone.
Routine OpenModuleView(World& world) {
    co_await Seconds(0);
    const SceneOperation opening = world.scenes.LoadOnlyLater("scene_module_view");
    co_await Until([&] { return opening.IsDone(); });
    if (!opening.Failure().empty()) Log::Error("The module's own scene can't be opened: {}", opening.Failure());
    if (!world.Find<GlobalController>()) world.scenes.Active().Add("Global").Add<GlobalController>();
}

} // namespace

void InitManager::Begin(World& world) {
    try {
        world.scenes.Load("init");
    } catch (const std::exception& error) {
        Log::Error("The first scene can't be opened: {}", error.what());
    }
    if (!world.Find<InitManager>()) world.scenes.Active().Add("Init").Add<InitManager>();
}

void InitManager::OnStart() {
    Log::Info("UNITY INIT");
    Device& device = world.System<Device>();
    device.activityIndicator = {.style = smallInverted, .isShown = true};
    device.sleepSeconds = -1;
    // Run by the world and not by this component, whose scene goes while the routine still waits.
    world.StartRoutine(OpenModuleView(world));
}

} // namespace Quillo::ModuleRouting
