#pragma once

#include "app/LessonLoggingService.h"
#include "app/LessonNavigator.h"
#include "app/modules/ModuleRouter.h"

namespace Quillo::Modules {

// Plays the lesson that the flow store holds.
class LessonPlayModule final : public Module {
public:
    enum Exits { QuitExit, CompletedExit, OnboardingExit, ProgressFailedExit, CompletedRepeatExit = 6 };

    LessonPlayModule(ModuleServices& services, LessonFlow::LessonFlowStore& flow,
                     LessonFlow::LessonNavigator& navigator, Services::LessonActionsService& actions,
                     Services::LessonLoggingService& logger)
        : Module("module_lesson_play", Engine::ScreenOrientation::LandscapeLeft, services),
          flow(flow),
          navigator(navigator),
          actions(actions),
          logger(logger) {}

    void LessonCompletedExit() { services.router.Exit(true); }
    void LessonCompletedRepeatExit() { services.router.Exit(true); }
    void LessonOnboardingExit() { services.router.Exit(true); }
    void UploadProgressFailedExit() { services.router.Exit(true); }
    void LessonQuitExit() { services.router.Exit(false); }

protected:
    void Init() override;

private:
    void OnCompletedLesson();
    void OnQuitLesson();
    void UnbindListeners();

    LessonFlow::LessonFlowStore& flow;
    LessonFlow::LessonNavigator& navigator;
    Services::LessonActionsService& actions;
    Services::LessonLoggingService& logger;
};

} // namespace Quillo::Modules
