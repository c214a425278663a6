#include "gamescene/graph/GameScenes.h"

#include "engine/scene/World.h"

namespace Quillo::Games {

using namespace Engine;

namespace {

void SetShown(const Scene& scene, bool isShown) {
    for (const Ref<SceneObject>& root : scene.Roots()) {
        if (root) root->SetActive(isShown);
    }
}

Ref<GameSceneApp> FindApp(const Scene& scene) {
    for (const Ref<SceneObject>& root : scene.Roots()) {
        if (Ref<GameSceneApp> app = root->Get<GameSceneApp>()) return app;
    }
    throw std::runtime_error(fmt::format("Could not find game scene app in \"{}\"", scene.name));
}

} // namespace

Routine GameScenes::Open(std::vector<std::string> names) {
    if (!opened.empty()) throw std::logic_error("Another one leads the game already");
    for (const std::string& name : names) {
        opened.push_back(name);
        co_await scenes.OpenScene(name, true);
        const Scene& scene = *world.scenes.Find(name);
        apps.push_back(FindApp(scene));
        SetShown(scene, apps.size() == 1);
    }
    current = apps.front();
}

void GameScenes::Close() {
    for (const std::string& name : std::exchange(opened, {})) scenes.CloseSceneSync(name);
    apps.clear();
}

void GameScenes::Show(const std::string& name) {
    GameSceneApp& next = Get(name);
    if (current) SetShown(current->object->InScene(), false);
    SetShown(next.object->InScene(), true);
    current = &next;
}

GameSceneApp& GameScenes::Get(const std::string& name) const {
    for (const Ref<GameSceneApp>& app : apps) {
        if (app && app->object->InScene().name == name) return *app;
    }
    throw std::out_of_range(fmt::format("The game has no scene \"{}\"", name));
}

} // namespace Quillo::Games
