#include "app/modules/LessonPlayModule.h"

namespace Quillo::Modules {

void LessonPlayModule::Init() {
    logger.StartLogging();
    actions.OnCompletedLesson.Add(this, &LessonPlayModule::OnCompletedLesson);
    actions.OnQuitLesson.Add(this, &LessonPlayModule::OnQuitLesson);
    actions.StartedLesson();
    navigator.StartLesson();
}

void LessonPlayModule::OnCompletedLesson() {
    actions.FinishedLesson();
    Leave(true);
}

void LessonPlayModule::OnQuitLesson() {
    flow.End();
    Leave(false);
}

void LessonPlayModule::Leave(bool didComplete) {
    actions.OnCompletedLesson.Remove(this, &LessonPlayModule::OnCompletedLesson);
    actions.OnQuitLesson.Remove(this, &LessonPlayModule::OnQuitLesson);
    logger.StopLogging();
    services.router.Exit(didComplete);
}

} // namespace Quillo::Modules
