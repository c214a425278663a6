/*
 * Runs one game of free play from the start of the scene to the exit. The controller opens the
 * log, then hands itself to the game loader as the navigator, so the game's end comes back to it
 * as a call that leads to Leave or Reset.
 */
#include "app/modules/FreePlayModule.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Modules {

using namespace Engine;
using Services::LessonActionsService;

COMPONENT(FreePlayModuleController, Component)

void FreePlayModuleController::Construct(ModuleRouter& moduleRouter, GameLoading::OutOfLessonGameLoader& gameLoader,
                                         ModuleLoading::ModuleLoadingService& loadingView, FreePlayService& service,
                                         LessonActionsService& actions, Services::LessonLoggingService& logging) {
    router = &moduleRouter;
    loader = &gameLoader;
    loading = &loadingView;
    config = &service;
    lessonActions = &actions;
    lessonLogging = &logging;
}

void FreePlayModuleController::OnStart() {
    // Despite its name this turns the touches of the module view off, not on.
    loading->Enable();
    lessonLogging->StartLogging(config->GameId());
    loader->LoadFreePlay(config->Game, *this);
}

// The log stays open over a reset, so the new round goes into the same one.
void FreePlayModuleController::Reset() {
    lessonActions->ResetGame();
    loader->Unload();
    loader->LoadFreePlay(config->Game, *this);
}

// The order matters: the event goes out while the log still listens, so the ending can reach the
// record before StopLogging writes the file. The router comes last, because its exit starts to
// unload this scene.
void FreePlayModuleController::Leave(void (LessonActionsService::*event)(const std::string&), bool didComplete) {
    ((*lessonActions).*event)(config->GameId());
    loader->Unload();
    lessonLogging->StopLogging();
    router->Exit(didComplete);
}

} // namespace Quillo::Modules
