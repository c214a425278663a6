#include "app/lesson/GameLoader.h"

#include "app/Directories.h"

namespace Quillo::GameLoading {

using namespace Engine;
using namespace Directories;
using Curriculum::GameInstanceMapper;

void GameLoader::LoadGame(const GameLoadingConfiguration& configuration) {
    UnloadGame();
    configurations.Load(configuration);
    world.scenes.services = installer.InstallBindings();
    game = &world.scenes.services->Get<GameRun>();
    masterScene = configuration.masterScene;
    loading = world.StartRoutine(OpenScenes(configuration));
}

Routine GameLoader::OpenScenes(GameLoadingConfiguration configuration) {
    if (configuration.shouldLoadWithSettings) co_await TryOpen(LessonSceneDirectory::Settings);
    co_await TryOpen(configuration.masterScene);
    if (!scenes.IsSceneOpen(configuration.masterScene)) co_return game->PassOver();
    co_await game->Watch();
}

Routine GameLoader::TryOpen(std::string sceneName) {
    try {
        co_await scenes.OpenScene(sceneName, false);
    } catch (const std::exception& error) {
        Log::Error("Scene \"{}\" can't be opened: {}", sceneName, error.what());
    }
}

void GameLoader::UnloadGame() {
    if (game) game->Close();
    loading.Stop();
    scenes.CloseSceneSync(LessonSceneDirectory::Settings);
    scenes.CloseSceneSync(LessonSceneDirectory::InteractionCube);
    if (!masterScene.empty()) scenes.CloseSceneSync(std::exchange(masterScene, {}));
    world.scenes.services = world.services;
}

void OutOfLessonGameLoader::LoadFreePlay(const CurriculumData::LessonInstance::Game& game, IGameNavigator& navigator) {
    Load(GameInstanceMapper(manifest.Manifest()).Map(game), navigator, GameStates::FreePlay, true);
}

void OutOfLessonGameLoader::LoadLessonPractise(const LessonPractiseConfig& practice, IGameNavigator& navigator) {
    const auto* entry = GameInstanceMapper(manifest.Manifest()).Find(practice.gameType);
    Load(entry ? GameInstanceMapper::CreateZorbel(*entry, practice.configVariables) : nullptr, navigator,
         GameStates::Practice, false);
}

void OutOfLessonGameLoader::Load(const Curriculum::GameConfigurationPtr& game, IGameNavigator& navigator,
                                 GameStates state, bool withSettings) {
    if (!game) return navigator.PassOver();
    loader.LoadGame(
        Configure(game, &navigator, config.config.value(), {.shouldLoadWithSettings = withSettings, .state = state}));
}

} // namespace Quillo::GameLoading
