#include "gamescene/Installers.h"

#include "app/lesson/GameLoading.h"
#include "gamescene/GameScenes.h"

namespace Quillo::Installers {

void InstallGameScenes(Engine::World& world) {
    world.services->Get<GameLoading::GamesInstaller>().Add([](Engine::Container& game) {
        game.Bind<Games::GameState>();
        game.Bind<Games::GameScenes>();
    });
}

} // namespace Quillo::Installers
