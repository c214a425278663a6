/*
 * Loads and unloads scenes, at once or in routines that wait over several frames. OpenScene and
 * GoToScene share Open and differ only in the load function they pass; Open closes a copy that is
 * already there, then loads the scene with the game's services.
 */
#include "app/scenes/SceneNavigator.h"

#include <stdexcept>

#include <fmt/core.h>

namespace Quillo::SceneLoading {

using namespace Engine;

void SceneNavigator::OpenSceneSync(const std::string& sceneName, bool forceReload) {
    // The container must be held by a shared_ptr for shared_from_this to work.
    if (forceReload || !IsSceneOpen(sceneName)) scenes.Load(sceneName, services.shared_from_this());
}

Routine SceneNavigator::OpenScene(std::string sceneName, bool forceReload) {
    return Open(std::move(sceneName), forceReload, &Scenes::LoadLater);
}

Routine SceneNavigator::GoToScene(std::string sceneName, bool forceReload) {
    return Open(std::move(sceneName), forceReload, &Scenes::LoadOnlyLater);
}

Routine SceneNavigator::Open(std::string sceneName, bool forceReload, Load load) {
    if (!forceReload && IsSceneOpen(sceneName)) co_return;
    // Finds an open scene only on a forced reload; otherwise it returns at once.
    co_await CloseScene(sceneName);

    struct Opening {
        SceneOperation operation;
        // Runs when the load has ended, but also when the routine is destroyed during the wait
        // below, which is what stops a pending load.
        ~Opening() { operation.Cancel(); }
    } opening{(scenes.*load)(sceneName, services.shared_from_this())};
    co_await opening.operation;
}

Routine SceneNavigator::CloseScene(std::string sceneName) {
    if (!IsSceneOpen(sceneName)) co_return;
    co_await EndOfFrame();
    co_await NextFrame();
    const SceneOperation closing = scenes.UnloadLater(sceneName);
    co_await Until([&] { return closing.IsDone(); });
    // Read only after the operation is done; an empty text means that it succeeded.
    if (!closing.Failure().empty()) {
        throw std::runtime_error(fmt::format("Except when unloading scene: {}. {}", sceneName, closing.Failure()));
    }
}

} // namespace Quillo::SceneLoading
