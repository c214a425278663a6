/*
 * Starts the lesson once its listeners are in place, and closes flow, log and module when it ends.
 */
#include "app/modules/LessonPlayModule.h"

namespace Quillo::Modules {

void LessonPlayModule::Init() {
    // Logging starts first, so that it can hear StartedLesson.
    logger.StartLogging();
    // Added before the lesson starts, so that an exit during the start is also handled.
    navigator.exited.Add(this, &LessonPlayModule::Leave);
    actions.StartedLesson();
    try {
        navigator.StartLesson();
    } catch (const std::exception& error) {
        Engine::Log::Error("The lesson can't begin: {}", error.what());
        // A lesson that fails to start leaves by the same path, so the handler and the log are
        // closed too.
        Leave(false);
    }
}

void LessonPlayModule::Leave(bool didComplete) {
    navigator.exited.Remove(this, &LessonPlayModule::Leave);
    if (didComplete) {
        actions.FinishedLesson();
    } else {
        flow.End();
    }
    logger.StopLogging();
    services.router.Exit(didComplete);
}

} // namespace Quillo::Modules
