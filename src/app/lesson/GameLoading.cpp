/*
 * Fills in a game's configuration and runs the bindings that give a new game its container.
 */
#include "app/lesson/GameLoading.h"

namespace Quillo::GameLoading {

using namespace Engine;

GameLoadingConfiguration Configure(Curriculum::GameConfigurationPtr game, Ref<IGameNavigator> navigator,
                                   const ModuleRouting::UnityConfig& launchRecord, GameLoadingConfiguration rest) {
    rest.gameNavigator = std::move(navigator);
    rest.enabledAudioRecording = launchRecord.enableMicrophone;
    // Read before the move in the next line empties the pointer.
    rest.masterScene = game->gameScene;
    rest.metadata = std::move(game);
    rest.appLanguage = launchRecord.supportLanguage;
    return rest;
}

std::shared_ptr<Container> GamesInstaller::InstallBindings() const {
    std::shared_ptr<Container> game = world.MakeContainer();
    // Run in the order in which Add received them.
    for (const Bindings& bindings : all) bindings(*game);
    return game;
}

} // namespace Quillo::GameLoading
