#pragma once

#include "app/scenes/SceneNavigator.h"

namespace Quillo::ModuleRouting {

// Stands in the first scene, which only shows that something is coming, and opens the next.
class InitManager : public Engine::Component {
public:
    void Construct(SceneLoading::SceneNavigator& navigator) { scenes = &navigator; }

protected:
    void OnStart() override;

private:
    Engine::Routine OpenModuleView();

    Engine::Ref<SceneLoading::SceneNavigator> scenes;
};

} // namespace Quillo::ModuleRouting
