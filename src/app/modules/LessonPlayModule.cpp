#include "app/modules/LessonPlayModule.h"

namespace Quillo::Modules {

void LessonPlayModule::Init() {
    logger.StartLogging();
    actions.OnCompletedLesson.Add(this, &LessonPlayModule::OnCompletedLesson);
    actions.OnQuitLesson.Add(this, &LessonPlayModule::OnQuitLesson);
    actions.StartedLesson();
    navigator.StartLesson();
}

void LessonPlayModule::UnbindListeners() {
    actions.OnCompletedLesson.Remove(this, &LessonPlayModule::OnCompletedLesson);
    actions.OnQuitLesson.Remove(this, &LessonPlayModule::OnQuitLesson);
    logger.StopLogging();
}

void LessonPlayModule::OnCompletedLesson() {
    actions.FinishedLesson();
    UnbindListeners();
    if (flow.isRepeating) {
        LessonCompletedRepeatExit();
    } else {
        LessonCompletedExit();
    }
}

void LessonPlayModule::OnQuitLesson() {
    flow.End();
    UnbindListeners();
    LessonQuitExit();
}

} // namespace Quillo::Modules
