#pragma once

#include <string>

#include "engine/scene/World.h"

namespace Quillo::SceneLoading {

// Opens and closes scenes, at once or in the course of some frames. Each game has its own, whose scenes share the
// game's services.
class SceneNavigator : public Engine::Object {
public:
    SceneNavigator(Engine::World& world, Engine::Container& services) : scenes(world.scenes), services(services) {}

    bool IsSceneOpen(const std::string& sceneName) const { return scenes.IsLoaded(sceneName); }

    // A forced reload of an open scene opens a second copy.
    void OpenSceneSync(const std::string& sceneName, bool forceReload);
    void CloseSceneSync(const std::string& sceneName) { scenes.Unload(sceneName); }

    // A forced reload closes the open scene first. When the routine is stopped, the scene does not open any more.
    Engine::Routine OpenScene(std::string sceneName, bool forceReload);
    // Leaves no other scene open.
    Engine::Routine GoToScene(std::string sceneName, bool forceReload);
    Engine::Routine CloseScene(std::string sceneName);

private:
    using Load = Engine::SceneOperation (Engine::Scenes::*)(std::string, std::shared_ptr<Engine::Container>);
    Engine::Routine Open(std::string sceneName, bool forceReload, Load load);

    Engine::Scenes& scenes;
    Engine::Container& services;
};

} // namespace Quillo::SceneLoading
