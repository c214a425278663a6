/*
 * Reports a module's scene to the loader that is opening it, once the scene is ready to be shown.
 */
#include "app/modules/ModuleRunner.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"

namespace Quillo::ModuleLoading {

COMPONENT(ModuleRunner, Component, FIELDS(config, keepActive))

void ModuleRunner::OnStart() {
    // In a scene that the loader isn't opening, nothing is hidden or registered.
    if (!loader->IsOpening(object->InScene().name)) return;
    if (config.useModuleView) {
        // Keeps the runner's own object active if it is a root; roots not in the list are switched
        // off.
        keepActive.push_back(object);
        for (const Ref<SceneObject>& root : object->InScene().Roots()) {
            if (std::ranges::find(keepActive, root) == keepActive.end()) root->SetActive(false);
        }
    }
    loader->Register(*this);
}

} // namespace Quillo::ModuleLoading
