/*
 * Adds a step to the installer of games that binds the store and the scene controller's loader in
 * the container of a game.
 */
#include "framework/Installers.h"

#include "app/lesson/GameLoading.h"
#include "framework/core/GameSceneController.h"
#include "framework/core/GameStore.h"

namespace Quillo::Installers {

void InstallFramework(Engine::World& world) {
    world.services->Get<GameLoading::GamesInstaller>().Add([](Engine::Container& game) {
        game.Bind<Zorbel::GameStore>();
        game.Bind<Zorbel::GameSceneController::Loader>();
    });
}

} // namespace Quillo::Installers
