#include "app/lesson/GameLoading.h"

namespace Quillo::GameLoading {

using namespace Engine;

GameLoadingConfiguration Configure(Curriculum::GameConfigurationPtr game, Ref<IGameNavigator> navigator,
                                   const ModuleRouting::UnityConfig& launchRecord) {
    return {
        .gameNavigator = std::move(navigator),
        .enabledAudioRecording = launchRecord.enableMicrophone,
        .masterScene = game->gameScene,
        .metadata = std::move(game),
        .appLanguage = launchRecord.supportLanguage,
    };
}

std::shared_ptr<Container> GamesInstaller::InstallBindings() const {
    std::shared_ptr<Container> game = world.MakeContainer();
    for (const Bindings& bindings : all) bindings(*game);
    return game;
}

} // namespace Quillo::GameLoading
