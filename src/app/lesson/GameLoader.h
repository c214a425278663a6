#pragma once

#include "app/lesson/GameRun.h"
#include "app/lesson/ManifestDataService.h"
#include "app/scenes/SceneNavigator.h"

namespace Quillo::GameLoading {

// Opens a game on top of the module's scenes: its master scene, and the menu if it wants one.
class GameLoader : public Engine::Object {
public:
    GameLoader(Engine::World& world, SceneLoading::SceneNavigator& scenes, GamesInstaller& installer,
               GameLoadingConfigurationService& configurations)
        : world(world), scenes(scenes), installer(installer), configurations(configurations) {}
    ~GameLoader() override { loading.Stop(); }

    // Tells of each game, with its services, before its scenes open.
    Engine::Event<Engine::Container&> loaded;

    // Leaves the game before it, if there still is one. The scenes open in the next frames.
    void LoadGame(const GameLoadingConfiguration& configuration);
    void UnloadGame();
    // Whether the child could play the present game.
    bool HasBegun() const { return game && game->HasBegun(); }

private:
    Engine::Routine OpenScenes(GameLoadingConfiguration configuration, std::shared_ptr<Engine::Container> services);
    Engine::Routine TryOpen(Engine::Ref<SceneLoading::SceneNavigator> gameScenes, std::string sceneName);

    Engine::World& world;
    SceneLoading::SceneNavigator& scenes;
    GamesInstaller& installer;
    GameLoadingConfigurationService& configurations;
    std::string masterScene; // empty without a game
    Engine::Ref<GameRun> game;
    Engine::RoutineHandle loading;
};

struct LessonPractiseConfig {
    CurriculumData::ZorbelConfig configVariables;
    CurriculumData::Text gameType; // the game's id
};

// Loads a game that stands alone: free play, a practice lesson or a classroom task.
class OutOfLessonGameLoader : public Engine::Object {
public:
    using Manifest = ManifestData::ManifestDataService<ManifestData::GamesManifest>;

    OutOfLessonGameLoader(GameLoader& loader, Services::ConfigService& config, Manifest& manifest)
        : loader(loader), config(config), manifest(manifest) {}

    // A game that the games manifest does not know is passed over, like one whose scene is missing.
    void LoadFreePlay(const CurriculumData::LessonInstance::Game& game, IGameNavigator& navigator);
    void LoadLessonPractise(const LessonPractiseConfig& practice, IGameNavigator& navigator);
    void Unload() { loader.UnloadGame(); }

private:
    void Load(const Curriculum::GameConfigurationPtr& game, IGameNavigator& navigator, GameStates state,
              bool withSettings);

    GameLoader& loader;
    Services::ConfigService& config;
    Manifest& manifest;
};

} // namespace Quillo::GameLoading
