#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "app/host/UnityConfig.h"
#include "app/lesson/GameConfiguration.h"
#include "engine/scene/World.h"

namespace Quillo::GameLoading {

// Where a game leaves to. It never unloads itself: the navigator does, and then loads what comes next. The scenes of a
// game get one that makes sure that this happens once, their `GameRun`.
class IGameNavigator {
public:
    virtual ~IGameNavigator() = default;

    virtual void Skip() = 0;
    virtual void Reset() = 0;
    virtual void Quit() = 0;
    virtual void ExitGame() = 0; // the game has ended

    // The game can't be played, or not to its end.
    virtual void PassOver() { Quit(); }
};

ENUMERATION(GameStates, Learn, FreePlay, Tutorial, Test, Admin, Practice)

// What a game is to play, and how. Without `metadata` it is no game, but a scene between two of them.
struct GameLoadingConfiguration {
    Engine::Ref<IGameNavigator> gameNavigator;
    InteractionModes interactionMode = InteractionModes::Tap;
    bool enabledAudioRecording = false;
    std::string masterScene;
    bool shouldLoadWithSettings = true;
    bool isStory = false; // to be watched: it may not keep the child longer than it takes
    GameStates state = GameStates::Learn;
    Curriculum::GameConfigurationPtr metadata;
    AppLanguages appLanguage = AppLanguages::EN;
};

// Adds what game and launch record decide.
GameLoadingConfiguration Configure(Curriculum::GameConfigurationPtr game, Engine::Ref<IGameNavigator> navigator,
                                   const ModuleRouting::UnityConfig& launchRecord, GameLoadingConfiguration rest = {});

// Where the scenes of a game find its configuration.
class GameLoadingConfigurationService : public Engine::Object {
public:
    void Load(GameLoadingConfiguration configuration) { current = std::move(configuration); }
    // A copy; nothing before the first game.
    std::optional<GameLoadingConfiguration> Current() const { return current; }

private:
    std::optional<GameLoadingConfiguration> current;
};

// Gives each game services of its own, which its scenes share. Every area of the system adds its bindings.
class GamesInstaller : public Engine::Object {
public:
    using Bindings = std::function<void(Engine::Container& game)>;

    explicit GamesInstaller(Engine::World& world) : world(world) {}

    void Add(Bindings bindings) { all.push_back(std::move(bindings)); }
    std::shared_ptr<Engine::Container> InstallBindings() const;

private:
    Engine::World& world;
    std::vector<Bindings> all;
};

} // namespace Quillo::GameLoading
