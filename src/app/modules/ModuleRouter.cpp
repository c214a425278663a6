/*
 * Unloads the current module and tells the host how it ended.
 */
#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

using namespace Engine;

void ModuleRouter::Exit(bool didComplete) {
    // Emptied before the unloading starts, so a second exit can't unload the module again. The
    // host is called without waiting for the scene to close.
    if (CurrentModule) std::exchange(CurrentModule, nullptr)->Unload();
    const Json record = Json::Members{{"didComplete", didComplete}};
    try {
        world.System<Device>().platform->CallHost(
            {"MainUnityActivity", "instance", "showMainActivity", record.Write()});
    } catch (const std::exception& error) {
        // A failed call to the host is only logged; the module is unloaded all the same.
        Log::Error("{}", error.what());
    }
}

} // namespace Quillo::Modules
