#pragma once

#include <vector>

#include "app/modules/ModuleViewController.h"

namespace Quillo::ModuleLoading {

// Stands in the scene of a module and says how it is shown. A scene that is opened without the module loading service
// shows itself.
class ModuleRunner final : public Engine::Component {
public:
    using Loader = SceneLoading::ControllerLoader<ModuleRunner>;

    ModuleViewController::Config config;
    std::vector<Ref<SceneObject>> keepActive; // though the module view is used

    void Construct(Loader& controllerLoader) { loader = &controllerLoader; }

protected:
    void OnStart() override;

private:
    Ref<Loader> loader;
};

} // namespace Quillo::ModuleLoading
