#pragma once

#include "app/scenes/SceneNavigator.h"
#include "gamescene/graph/GameSceneApp.h"

namespace Quillo::Games {

// The scenes that a graph game is played in. They share the services of the game, stay open until it leaves, and are
// shown one at a time.
class GameScenes : public Engine::Object {
public:
    GameScenes(Engine::World& world, SceneLoading::SceneNavigator& scenes) : world(world), scenes(scenes) {}

    // One after the other; the first is shown. Fails when the game has others already.
    Routine Open(std::vector<std::string> names);
    void Close();

    void Show(const std::string& name);
    Ref<GameSceneApp> Current() const { return current; }

    // Fails for a scene that the game doesn't have, as `Show` does.
    GameSceneApp& Get(const std::string& name) const;
    const std::vector<Ref<GameSceneApp>>& All() const { return apps; }

private:
    Engine::World& world;
    SceneLoading::SceneNavigator& scenes;
    std::vector<std::string> opened;
    std::vector<Ref<GameSceneApp>> apps;
    Ref<GameSceneApp> current;
};

} // namespace Quillo::Games
