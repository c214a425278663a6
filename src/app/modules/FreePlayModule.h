/*
 * Plays a single game outside of a lesson, in landscape. The service holds the chosen game, the
 * module opens the scene, and the controller in that scene loads the game and acts as its
 * navigator. The ways out differ in two things only: the event that is raised for the game, and
 * the flag that the host receives.
 */
#pragma once

#include "app/Directories.h"
#include "app/lesson/GameLoader.h"
#include "app/log/LessonLoggingService.h"
#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

// Knows which game is played.
class FreePlayService : public Engine::Object {
public:
    // Has to be set before the scene starts, since the controller reads it in OnStart, and again
    // at a reset and on leaving.
    CurriculumData::LessonInstance::Game Game;

    // Empty if the game has no id; the events and the log then get an empty string.
    std::string GameId() const { return Game.gameId.value_or(""); }
};

// Plays a game outside of a lesson.
class FreePlayModule final : public Module {
public:
    explicit FreePlayModule(ModuleServices& services)
        : Module(Directories::ModuleSceneDirectory::FreePlay, Engine::ScreenOrientation::LandscapeLeft, services) {}
};

// Stands in the module's scene, and starts the game there.
class FreePlayModuleController final : public Engine::Component, public GameLoading::IGameNavigator {
public:
    void Construct(ModuleRouter& moduleRouter, GameLoading::OutOfLessonGameLoader& gameLoader,
                   ModuleLoading::ModuleLoadingService& loadingView, FreePlayService& service,
                   Services::LessonActionsService& actions, Services::LessonLoggingService& logging);

    void ExitGame() override { Leave(&Services::LessonActionsService::CompletedGame, true); }
    // To the host a skipped or quit game counts as completed; only the event tells them apart.
    void Skip() override { Leave(&Services::LessonActionsService::SkippedGame, true); }
    void Quit() override { Leave(&Services::LessonActionsService::QuitGame, true); }
    void Reset() override;
    // Raises the same event as Quit, but reports false to the host.
    void PassOver() override { Leave(&Services::LessonActionsService::QuitGame, false); }

protected:
    void OnStart() override;

private:
    // Takes the event as a pointer to a member, so that all ways out share one order of steps.
    void Leave(void (Services::LessonActionsService::*event)(const std::string& gameId), bool didComplete);

    Engine::Ref<ModuleRouter> router;
    Engine::Ref<GameLoading::OutOfLessonGameLoader> loader;
    Engine::Ref<ModuleLoading::ModuleLoadingService> loading;
    Engine::Ref<FreePlayService> config;
    Engine::Ref<Services::LessonActionsService> lessonActions;
    Engine::Ref<Services::LessonLoggingService> lessonLogging;
};

} // namespace Quillo::Modules
