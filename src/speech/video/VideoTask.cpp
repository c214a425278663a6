#include "speech/video/VideoTask.h"

#include <charconv>

#include "engine/base/Text.h"
#include "engine/scene/ClassTable.h"
#include "texts/Intl.h"

namespace Quillo::VideoPractice {

using namespace Engine;
using ModuleRouting::UnityConfig;

COMPONENT(VideoTask, Component,
          FIELDS(headerText, shownBefore, shownMeanwhile, camera, avatar, recorder, shareController, timeline,
                 resetTimeline)
              OPERATIONS(RecordScreen, CancelRecording, FinishAndShowShare, CloseSharePopup, Reset, Quit))

namespace {

// Lessons are counted from 0.
std::string HeaderOf(const UnityConfig& record) {
    if (record.context != NameOf(ModuleRouting::Contexts::Practice) || record.isRevisionLesson) return {};
    const std::string id = record.lessonPractice ? record.lessonPractice->lessonId.value_or("") : "";
    int number = 0;
    const auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), number);
    if (error != std::errc() || end != id.data() + id.size()) number = 0;
    return Fill(Intl::Strings().LessonScreenTitle, std::int64_t(number) + 1);
}

} // namespace

void VideoTask::Construct(Services::ConfigService& configService, GameLoading::GameRun& gameRun) {
    config = &configService;
    game = &gameRun;
}

Routine VideoTask::Lead() {
    // A scene that is opened alone shows all that it can.
    const UnityConfig record = config->config.value_or(UnityConfig{.enableMicrophone = true, .enableCamera = true});
    if (headerText) headerText->text = HeaderOf(record);
    Games::Show(camera, record.enableCamera);
    Games::Show(avatar, !record.enableCamera);
    recorder->recordMicrophone = record.enableMicrophone;
    recorder->ClearVideos();
    ShowButtons(false);
    game->Begin();
    co_return;
}

void VideoTask::ShowButtons(bool isRecording) {
    Games::Show(shownBefore, !isRecording);
    Games::Show(shownMeanwhile, isRecording);
}

void VideoTask::RecordScreen() {
    if (recorder->IsRecording()) return;
    recorder->StartRecording();
    ShowButtons(true);
    filming = StartRoutine(Film());
}

Routine VideoTask::Film() {
    try {
        co_await Perform();
    } catch (const std::exception& error) {
        Log::Error("{} can't go on: {}", Describe(), error.what());
    }
    FinishAndShowShare();
}

Routine VideoTask::Perform() {
    if (!timeline) co_await Until([] { return false; });
    co_await PlayToEnd(timeline);
}

Routine VideoTask::PlayToEnd(Ref<Director> sequence) {
    if (!sequence) co_return;
    playing = sequence;
    sequence->Play();
    co_await Until([sequence] { return !sequence || !(sequence->IsPlaying() || sequence->IsPaused()); });
}

void VideoTask::StopPerforming() {
    filming.Stop();
    if (playing) playing->Stop();
    if (resetTimeline) resetTimeline->Play();
}

void VideoTask::CancelRecording() {
    StopPerforming();
    recorder->StopRecording(false);
    ShowButtons(false);
}

// The microphone would go on listening while nobody sees the game.
void VideoTask::OnApplicationPaused(bool isPaused) {
    if (isPaused && recorder->IsRecording()) CancelRecording();
}

void VideoTask::FinishAndShowShare() {
    if (!recorder->IsRecording()) return;
    recorder->StopRecording(true);
    shareController->object->SetActive(true);
    shareController->StartRoutine(shareController->LoadVideo(recorder));
    StopPerforming(); // perhaps this very routine
}

void VideoTask::CloseSharePopup() {
    shareController->object->SetActive(false);
    recorder->ClearVideos();
    ShowButtons(false);
}

} // namespace Quillo::VideoPractice
