#pragma once

#include "app/scenes/SceneNavigator.h"
#include "gamescene/graph/GameSceneApp.h"

namespace Quillo::Games {

// All of a class in the component's scene, hidden or not.
template <class T>
std::vector<Ref<T>> InSceneOf(const Component& component) {
    std::vector<Ref<T>> found;
    for (const Ref<SceneObject>& root : component.object->InScene().Roots()) {
        const auto below = root->GetBelow<T>(SceneObject::Which::All);
        found.insert(found.end(), below.begin(), below.end());
    }
    return found;
}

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
