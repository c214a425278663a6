/*
 * Adds a function to the games installer that binds the shared classes in the container it is
 * given.
 */
#include "gamescene/Installers.h"

#include "app/lesson/GameLoading.h"
#include "gamescene/graph/GameCameraRegister.h"
#include "gamescene/graph/GameScenes.h"
#include "gamescene/graph/UnitModels.h"

namespace Quillo::Installers {

// Nothing is bound during this call itself, only when the installer runs the function. The
// function captures nothing, so it doesn't depend on `world` later.
void InstallGameScenes(Engine::World& world) {
    world.services->Get<GameLoading::GamesInstaller>().Add([](Engine::Container& game) {
        game.Bind<Games::GameState>();
        game.Bind<Games::GameScenes>();
        game.Bind<Games::UnitModel>();
        game.Bind<Games::AtomicUnitAssetManagerSender>();
        game.Bind<Games::PhonicModel>();
        game.Bind<Games::GraphemeModel>();
        game.Bind<Games::PhonemeModel>();
        game.Bind<Games::GameCameraRegister>();
    });
}

} // namespace Quillo::Installers
