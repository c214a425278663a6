#pragma once

#include <map>

#include "app/scenes/SceneNavigator.h"
#include "framework/core/GameSceneController.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

ENUMERATION(MasterSceneStates, Unloaded, Loading, Loaded, Unloading)

// Opens the other scenes of an activity, changes between them and tells them of triggers.
class MasterSceneLoadingController : public Engine::Component {
public:
    std::vector<SceneNameProperty> gameScenes; // in the order in which they are loaded; the first is shown first

    void Construct(SceneLoading::SceneNavigator& sceneNavigator) { scenes = &sceneNavigator; }

    Engine::Routine OnLoad();
    Engine::Routine OnUnload();

    const std::string& CurrentScene() const { return currentScene; }
    void Switch(const std::string& sceneName);
    // Scenes that are hidden hear it too.
    void Trigger(const std::string& eventId);

    // For blocks: what the store has under the key; without a key, the first in the store.
    static MasterSceneLoadingController& Fetch(const GameStore& store, const StoreKeyProperty& key);

protected:
    void OnDestroyed() override;

private:
    GameSceneController& GetGameScene(const std::string& sceneName) const;
    void CheckGameScenes() const;

    Engine::Ref<SceneLoading::SceneNavigator> scenes;
    std::map<std::string, Engine::Ref<GameSceneController>> gameSceneMap;
    std::string currentScene;
    MasterSceneStates state = MasterSceneStates::Unloaded;
};

} // namespace Quillo::Zorbel
