/*
 * Opens the game scenes of a master scene one by one, keeps the controller of each under the name
 * of its scene and shows one of them at a time. The state guards the order of calls: OnLoad needs
 * Unloaded, while OnUnload, Switch and Trigger need Loaded. A load that fails halfway leaves the
 * state at Loading, from where neither OnLoad nor OnUnload goes on; OnDestroyed then closes the
 * scenes.
 */
#include "framework/core/MasterSceneLoadingController.h"

#include <algorithm>

#include "engine/scene/World.h"

namespace Quillo::Zorbel {

using namespace Engine;
using enum MasterSceneStates;

COMPONENT(MasterSceneLoadingController, Component, FIELDS(gameScenes) OPERATIONS(OnLoad, OnUnload, Switch, Trigger))

Routine MasterSceneLoadingController::OnLoad() {
    if (state != Unloaded) {
        Fail("Trying to load master scene when has not been fully unloaded. State = {}, MS = {}", NameOf(state),
             object->InScene().name);
    }
    // Comes before the change of state, so that a wrong list leaves the controller Unloaded and
    // OnDestroyed has nothing to close.
    CheckGameScenes();
    state = Loading;
    for (const SceneNameProperty& name : gameScenes) {
        co_await scenes->OpenScene(name, true);
        // Searched anew for each scene, after it has been opened, as the controller comes with it.
        const auto all = world.FindAll<GameSceneController>();
        const auto found = std::ranges::find(all, name, [](const auto& scene) { return scene->SceneName(); });
        if (found == all.end()) Fail("Cannot find Game Scene Controller in {}", name);
        // From here on GetGameScene can find it. The scene is hidden before its own loading is
        // awaited, so that it stays out of sight until Switch shows the first one.
        gameSceneMap[name] = *found;
        (*found)->Hide();
        co_await (*found)->Load();
    }
    // Has to come before Switch, because GetGameScene fails in any state but Loaded.
    state = Loaded;
    Switch(gameScenes.front());
}

Routine MasterSceneLoadingController::OnUnload() {
    if (state != Loaded) {
        Fail("Trying to unload master scene when has not been fully loaded. State = {}, MS = {}", NameOf(state),
             object->InScene().name);
    }
    CheckGameScenes();
    state = Unloading;
    for (const SceneNameProperty& name : gameScenes) co_await scenes->CloseScene(name);
    gameSceneMap.clear();
    // Otherwise CurrentScene would go on naming a scene that is closed.
    currentScene.clear();
    state = Unloaded;
}

// Whoever closes the master scene at once, or after a failure, means its game scenes too.
void MasterSceneLoadingController::OnDestroyed() {
    if (state == Unloaded) return;
    for (const SceneNameProperty& name : gameScenes) scenes->CloseSceneSync(name);
}

// Shows the new scene before it hides the old one. An unknown name fails in the first step, so the
// old scene stays shown and current. For the scene that is current already, the comparison keeps
// it from being hidden right after it was shown.
void MasterSceneLoadingController::Switch(const std::string& sceneName) {
    GetGameScene(sceneName).Show();
    if (!currentScene.empty() && currentScene != sceneName) GetGameScene(currentScene).Hide();
    currentScene = sceneName;
}

void MasterSceneLoadingController::Trigger(const std::string& eventId) {
    CheckGameScenes();
    for (const SceneNameProperty& name : gameScenes) GetGameScene(name).Trigger(eventId);
}

GameSceneController& MasterSceneLoadingController::GetGameScene(const std::string& sceneName) const {
    const std::string& master = object->InScene().name;
    if (state != Loaded) {
        Fail(
            "Trying to get game scenes scene when not all game scenes have been fully loaded. State = {}, MS = {}, "
            "Scene = {}",
            NameOf(state), master, sceneName);
    }
    if (sceneName.empty()) Fail("Illegal scene name: {}, MS = {}", sceneName, master);
    const auto found = gameSceneMap.find(sceneName);
    if (found == gameSceneMap.end() || !found->second) {
        Fail("Could not find game scene ({}) in map of count: {}. MS = {}", sceneName, gameSceneMap.size(), master);
    }
    return *found->second;
}

void MasterSceneLoadingController::CheckGameScenes() const {
    if (gameScenes.empty()) {
        Fail("List of Game Scenes ([]) must have at least one game scene. MS = {}", object->InScene().name);
    }
    // Otherwise the master scene would be opened by its own loading and closed by its own
    // unloading.
    if (std::ranges::count(gameScenes, object->InScene().name) > 0) {
        Fail("{} can't be one of its own game scenes", object->InScene().name);
    }
}

MasterSceneLoadingController& MasterSceneLoadingController::Fetch(const GameStore& store, const StoreKeyProperty& key) {
    const Ref<MasterSceneLoadingController> found = store.First<MasterSceneLoadingController>(key);
    if (!found) Fail("Could not find master scene router with given name: {}", key);
    return *found;
}

} // namespace Quillo::Zorbel
