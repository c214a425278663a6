/*
 * Opens one game at a time: the old one is closed, a container of services is made for the new
 * one, and a routine then opens its scenes and watches whether it begins. The configuration goes
 * into the shared service first, because GameRun copies it when it is constructed.
 * OutOfLessonGameLoader builds configurations for games outside a lesson and hands them to the
 * same loader.
 */
#include "app/lesson/GameLoader.h"

#include "app/Directories.h"

namespace Quillo::GameLoading {

using namespace Engine;
using namespace Directories;
using Curriculum::GameInstanceMapper;

void GameLoader::LoadGame(const GameLoadingConfiguration& configuration) {
    UnloadGame();
    configurations.Load(configuration);
    const std::shared_ptr<Container> services = installer.InstallBindings();
    game = &services->Get<GameRun>();
    masterScene = configuration.masterScene;
    loaded.Raise(*services);
    // The routine takes copies, since it goes on after this call has returned.
    loading = world.StartRoutine(OpenScenes(configuration, services));
}

Routine GameLoader::OpenScenes(GameLoadingConfiguration configuration, std::shared_ptr<Container> services) {
    const Ref<SceneLoading::SceneNavigator> gameScenes = &services->Get<SceneLoading::SceneNavigator>();
    if (configuration.shouldLoadWithSettings) co_await TryOpen(gameScenes, LessonSceneDirectory::Settings);
    if (!configuration.masterScene.empty()) co_await TryOpen(gameScenes, configuration.masterScene);
    // TryOpen swallows failures, so a missing menu does not stop the game; what counts is whether
    // the master scene is open now.
    if (!scenes.IsSceneOpen(configuration.masterScene)) co_return game->PassOver();
    co_await game->Watch();
}

Routine GameLoader::TryOpen(Ref<SceneLoading::SceneNavigator> gameScenes, std::string sceneName) {
    try {
        co_await gameScenes->OpenScene(sceneName, false);
    } catch (const std::exception& error) {
        Log::Error("Scene \"{}\" can't be opened: {}", sceneName, error.what());
    }
}

void GameLoader::UnloadGame() {
    // Closed first, so that nothing that happens while the scenes go can make the run call its
    // navigator. Stopping the routine next keeps it from opening further scenes.
    if (game) game->Close();
    loading.Stop();
    scenes.CloseSceneSync(LessonSceneDirectory::Settings);
    scenes.CloseSceneSync(LessonSceneDirectory::InteractionCube);
    // The name is emptied as well, so a second unload does not ask for the scene again.
    if (!masterScene.empty()) scenes.CloseSceneSync(std::exchange(masterScene, {}));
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
    // Configure dereferences the game, so a null one gets a configuration without metadata or
    // scene instead.
    if (!game) return loader.LoadGame({.gameNavigator = &navigator, .shouldLoadWithSettings = false});
    loader.LoadGame(
        Configure(game, &navigator, config.config.value(), {.shouldLoadWithSettings = withSettings, .state = state}));
}

} // namespace Quillo::GameLoading
