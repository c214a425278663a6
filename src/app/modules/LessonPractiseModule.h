/*
 * Plays one practice game in portrait, with the module itself as the game's navigator. Init loads
 * the game once the scene is there, and each way out unloads it before the router exits. Nothing
 * is logged here and no lesson events are raised.
 */
#pragma once

#include "app/Directories.h"
#include "app/lesson/GameLoader.h"
#include "app/lesson/LessonPractiseService.h"
#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

// Plays the practice game of a lesson.
class LessonPractiseModule final : public Module, public GameLoading::IGameNavigator {
public:
    LessonPractiseModule(ModuleServices& services, GameLoading::OutOfLessonGameLoader& outOfLessonLoader,
                         Services::LessonPractiseService& config)
        : Module(Directories::ModuleSceneDirectory::LessonPractise, Engine::ScreenOrientation::Portrait, services),
          outOfLessonLoader(outOfLessonLoader),
          config(config) {}

    void ExitGame() override { Leave(true); }
    void Skip() override { Leave(true); }
    void Quit() override { Leave(true); }
    // The only way out that reports false; a skipped or quit game counts as completed.
    void PassOver() override { Leave(false); }
    void Reset() override {
        outOfLessonLoader.Unload();
        // Init is called directly, as the scene stays loaded; it asks the service for the config
        // afresh.
        Init();
    }

protected:
    void Init() override { outOfLessonLoader.LoadLessonPractise(config.GetLessonPractiseConfig(), *this); }

private:
    void Leave(bool didComplete) {
        outOfLessonLoader.Unload();
        services.router.Exit(didComplete);
    }

    GameLoading::OutOfLessonGameLoader& outOfLessonLoader;
    Services::LessonPractiseService& config;
};

} // namespace Quillo::Modules
