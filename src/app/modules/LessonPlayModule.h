/*
 * Ties a lesson to the life of its module, in landscape. Init runs when the scene is loaded and
 * starts the navigator; the navigator's exit event then calls Leave, which ends the log and
 * returns to the host.
 */
#pragma once

#include "app/Directories.h"
#include "app/lesson/LessonNavigator.h"
#include "app/log/LessonLoggingService.h"
#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

// Plays the lesson that the flow store holds.
class LessonPlayModule final : public Module {
public:
    LessonPlayModule(ModuleServices& services, LessonFlow::LessonFlowStore& flow,
                     LessonFlow::LessonNavigator& navigator, Services::LessonActionsService& actions,
                     Services::LessonLoggingService& logger)
        : Module(Directories::ModuleSceneDirectory::LessonPlay, Engine::ScreenOrientation::LandscapeLeft, services),
          flow(flow),
          navigator(navigator),
          actions(actions),
          logger(logger) {}

protected:
    void Init() override;

private:
    // With true the lesson is announced as finished; with false only the flow is ended, and no
    // such event goes out.
    void Leave(bool didComplete);

    LessonFlow::LessonFlowStore& flow;
    LessonFlow::LessonNavigator& navigator;
    Services::LessonActionsService& actions;
    Services::LessonLoggingService& logger;
};

} // namespace Quillo::Modules
