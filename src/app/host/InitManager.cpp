#include "app/host/InitManager.h"

#include "engine/device/Device.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::ModuleRouting {

using namespace Engine;

COMPONENT(InitManager, Component)

namespace {

constexpr int smallInverted = 3;

} // namespace

void InitManager::OnStart() {
    Log::Info("UNITY INIT");
    StartRoutine(OpenModuleView());
}

Routine InitManager::OpenModuleView() {
    Device& device = world.System<Device>();
    device.activityIndicator = {.style = smallInverted, .isShown = true};
    device.sleepSeconds = -1;
    co_await Seconds(0);
    co_await scenes->GoToScene("scene_module_view", false);
}

} // namespace Quillo::ModuleRouting
