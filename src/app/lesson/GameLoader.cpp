#include "app/lesson/GameLoader.h"

#include "app/Directories.h"

namespace Quillo::GameLoading {

using namespace Engine;
using namespace Directories;
using Curriculum::GameInstanceMapper;

namespace {

constexpr double longestStart = 30; // seconds

} // namespace

GameLoader::GameLoader(World& world, SceneLoading::SceneNavigator& scenes, GamesInstaller& installer,
                       GameLoadingConfigurationService& configurations, Handlers::ILoadingHandler& overlay)
    : world(world), scenes(scenes), installer(installer), configurations(configurations), overlay(overlay) {}

void GameLoader::LoadGame(const GameLoadingConfiguration& configuration) {
    UnloadGame();
    configurations.Load(configuration);
    world.scenes.services = installer.InstallBindings();
    masterScene = configuration.masterScene;
    loading = world.StartRoutine(OpenScenes(configuration));
}

Routine GameLoader::OpenScenes(GameLoadingConfiguration configuration) {
    if (configuration.shouldLoadWithSettings) co_await TryOpen(LessonSceneDirectory::Settings);
    co_await TryOpen(configuration.masterScene);
    if (!scenes.IsSceneOpen(configuration.masterScene)) co_return configuration.gameNavigator->PassOver();

    // A game that fails before it is ready would keep the child waiting for ever.
    const double end = world.clock.Now() + longestStart;
    co_await Until([&] { return !overlay.IsLoading() || world.clock.Now() >= end; });
    if (!overlay.IsLoading()) co_return;
    Log::Error("The game of scene \"{}\" does not begin", configuration.masterScene);
    configuration.gameNavigator->PassOver();
}

Routine GameLoader::TryOpen(std::string sceneName) {
    try {
        co_await scenes.OpenScene(sceneName, false);
    } catch (const std::exception& error) {
        Log::Error("Scene \"{}\" can't be opened: {}", sceneName, error.what());
    }
}

void GameLoader::UnloadGame() {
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
    GameLoadingConfiguration configuration = Configure(game, &navigator, config.config.value());
    configuration.state = state;
    configuration.shouldLoadWithSettings = withSettings;
    loader.LoadGame(configuration);
}

} // namespace Quillo::GameLoading
