/*
 * Lets the child watch the recorded video, then stores it, offers it to the gallery and leaves the
 * game. LoadVideo comes first, since it sets the recorder that saving reads from. From there the
 * state decides what a button may do, and Show keeps the buttons and overlays in step with it.
 */
#include "speech/video/LessonPracticeShareController.h"

#include "animation/acting/SceneObjects.h"
#include "engine/base/Text.h"
#include "engine/scene/ClassTable.h"
#include "texts/Intl.h"

namespace Quillo::VideoPractice {

using namespace Engine;

COMPONENT(LessonPracticeShareController, Component,
          FIELDS(videoPlayer, headerText, loadingOverlay, playImage, playButton, rerecordButton, uploadButton,
                 successTimeline) OPERATIONS(TogglePlay, StopVideo, SaveAndUploadVideo))

void LessonPracticeShareController::Construct(Services::ConfigService& configService,
                                              Services::LessonPractiseService& practiseService,
                                              GameLoading::GameRun& gameRun) {
    config = &configService;
    practise = &practiseService;
    game = &gameRun;
}

Routine LessonPracticeShareController::LoadVideo(Ref<Recorder> ended) {
    recorder = ended;
    const std::string name = config->config ? config->config->childFirstName.value_or("") : "";
    if (headerText) headerText->text = name.empty() ? "" : Fill(Intl::Strings().ChildNamesProgress, name);
    Show(VideoStates::Loading);
    // The path can arrive after the recording has ended, so this waits for it or for the loss of
    // the video. If both hold, the loss counts.
    co_await Until([ended] { return !ended->VideoPath().empty() || ended->IsLost(); });
    if (ended->IsLost()) co_return co_await ThankAndLeave();
    videoPlayer->address = ended->VideoPath();
    Show(VideoStates::Ready);
}

// State changes go through here. While loading or uploading, all three buttons are locked.
void LessonPracticeShareController::Show(VideoStates newState) {
    state = newState;
    const bool canChoose = state == VideoStates::Ready || state == VideoStates::Playing;
    Games::Show(loadingOverlay, state == VideoStates::Loading);
    Games::Show(playImage, state == VideoStates::Ready);
    playButton->interactable = uploadButton->interactable = rerecordButton->interactable = canChoose;
}

void LessonPracticeShareController::TogglePlay() {
    if (state == VideoStates::Playing) return StopVideo();
    if (state != VideoStates::Ready) return;
    videoPlayer->Play();
    Show(VideoStates::Playing);
}

void LessonPracticeShareController::StopVideo() {
    if (state != VideoStates::Playing) return;
    videoPlayer->Stop();
    Show(VideoStates::Ready);
}

Routine LessonPracticeShareController::SaveAndUploadVideo() {
    // Turns Playing into Ready, so that the check below lets a running video through. A second
    // call during the upload finds Uploading and returns.
    StopVideo();
    if (state != VideoStates::Ready) co_return;
    Show(VideoStates::Uploading);
    // Each step catches its own errors, so a failed one keeps neither the next step nor the
    // farewell from happening.
    const auto attempt = [](const char* place, const std::function<void()>& save) {
        try {
            save();
        } catch (const std::exception& error) {
            Log::Error("The video is not {}: {}", place, error.what());
        }
    };
    // If Store throws, `file` still holds the recorder's path, and the gallery gets that one.
    std::string file = recorder->VideoPath();
    attempt("stored", [&] { file = Store(); });
    attempt("in the gallery", [&] { practise->SaveVideoToAndroid(file); }); // perhaps later, when the family allows it
    co_await ThankAndLeave();
}

// Also when the video is lost: the child has done its part, and can't help it.
Routine LessonPracticeShareController::ThankAndLeave() {
    if (successTimeline) {
        successTimeline->Play();
        co_await Seconds(successTimeline->Duration());
    }
    game->ExitGame();
}

std::string LessonPracticeShareController::Store() const {
    // Without a config this throws, and the caller logs it.
    const ModuleRouting::UnityConfig record = config->config.value();
    const std::string context = record.context.value_or("");
    CurriculumData::Text task;
    // In the classroom the id is that of the task, otherwise that of the lesson practice. If the
    // matching part is absent, the video is saved with an empty id.
    if (context == NameOf(ModuleRouting::Contexts::Classroom)) {
        if (record.classroomTask) task = record.classroomTask->taskId;
    } else if (record.lessonPractice) {
        task = record.lessonPractice->lessonId;
    }
    return storage.SaveVideo(task.value_or(""), LowerCase(context), record.childId.value_or(""), recorder->VideoPath());
}

} // namespace Quillo::VideoPractice
