/*
 * Takes one launch record at a time from its arrival to its return. ReceiveMessage parses it and
 * Load starts what its context asks for; when play ends, Exit stops the services and lets GiveBack
 * hand the record to the host. The flag isPlaying guards this path: it is set just before Load and
 * cleared by LeaveContext, so a second Exit does nothing. While it is set, config holds a record.
 * The JSON as it came and as it was understood are kept meanwhile, because the returned record is
 * put together from both.
 */
#include "app/host/GlobalController.h"

#include "app/host/LaunchRecord.h"
#include "engine/base/Suggestion.h"
#include "engine/device/Device.h"
#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "texts/Intl.h"

namespace Quillo::ModuleRouting {

using namespace Engine;
using Services::LessonActionsService;

COMPONENT(GlobalController, Component, OPERATIONS(ReceiveMessage, Greet))

namespace {

// Throws when the record lacks a part that its context needs. The callers run inside Try, so this
// ends in a log line and the return of the record. The result refers into the record itself and is
// no copy.
template <class T>
T& Needed(std::optional<T>& part, const char* name) {
    if (!part) throw std::runtime_error(fmt::format("there is no {}", name));
    return *part;
}

void TellUnknown(const std::string& context) {
    std::vector<std::string_view> known;
    for (const Contexts each : ValuesOf<Contexts>()) known.push_back(NameOf(each));
    Log::Warning("There is no context \"{}\"{}", context, Suggestion(context, known));
}

} // namespace

void GlobalController::Construct(Services::ConfigService& configService,
                                 Curriculum::StaticCurriculumService& curriculumService,
                                 LessonFlow::LessonFlowStore& flowStore, LessonFlow::LessonNavigator& navigator,
                                 GameLoading::OutOfLessonGameLoader& gameLoader,
                                 Services::LessonPractiseService& practiseService, LessonActionsService& actions,
                                 Services::LessonLoggingService& logging) {
    config = &configService;
    curriculum = &curriculumService;
    flow = &flowStore;
    lessonNavigator = &navigator;
    outOfLessonLoader = &gameLoader;
    practise = &practiseService;
    lessonActions = &actions;
    lessonLogging = &logging;
}

void GlobalController::OnWake() {
    // Its scene may be opened again, but the host has one partner only.
    for (const Ref<GlobalController>& other : world.FindAll<GlobalController>()) {
        // The search finds this object too. If there is another, the one that is just waking gives
        // way, and what the first has in hand goes on.
        if (other == this) continue;
        object->SetActive(false);
        return Destroy(object);
    }
    world.scenes.Keep(*object);
    object->name = "Global"; // as the host's messages call it, whatever its scene says
}

void GlobalController::OnStart() {
    Log::Info("UNITY GLOBAL");
    // Connected before the greeting, so that a record sent in answer to it finds the way out in
    // place.
    lessonNavigator->exited.Add(this, &GlobalController::Exit);
    Greet();
    world.System<Device>().activityIndicator.isShown = false;
}

void GlobalController::Greet(const std::string&) { CallHost("unityReady"); }

void GlobalController::ReceiveMessage(const std::string& message) {
    Json json;
    try {
        json = Json::Parse(message);
    } catch (const JsonError&) { // its text quotes the message
        return Log::Error("The launch record is not valid JSON");
    }
    if (!json.If<Json::Members>()) return Log::Error("COULD NOT DESERIALISE");

    // A record that came before supplies the present language; the first one falls back to EN.
    UnityConfig record = ReadLaunchRecord(json, config->config ? config->config->supportLanguage : AppLanguages::EN);
    const std::optional<Contexts> context = Parse<Contexts>(record.context.value_or(""));
    if (!context) TellUnknown(record.context.value_or(""));
    // During play a record with an unknown context is dropped whole and play goes on. Otherwise it
    // is still stored, with its language and user, but nothing starts.
    if (!context && isPlaying) return;

    // This is not Exit: a record that arrives during play replaces the old one, and the old one is
    // not given back.
    LeaveContext();
    Intl::SetLanguage(record.supportLanguage);
    world.System<Drawing>().language = Intl::Code();
    world.System<Device>().platform->SetCrashReportUser(record.quilloId.value_or(""));
    sent = std::move(json);
    // Written before the record moves into config and before play can change it, since
    // ReturnedRecord finds changes by comparing with this.
    read = TypeOf<UnityConfig>().Write(&record);
    config->config = std::move(record);
    if (!context) return;

    // Must be set before Load: if that throws, Try calls Exit, which would do nothing while the
    // flag is false.
    isPlaying = true;
    Try([&] { Load(*context); });
}

void GlobalController::Try(const std::function<void()>& step) {
    try {
        step();
    } catch (const std::exception& error) {
        Log::Error("The launch record can't be played: {}", error.what());
        // If the step had already got to Exit before it threw, this second call ends at the guard
        // there.
        Exit(false);
    }
}

void GlobalController::Load(Contexts context) {
    const bool isVideoTask = context == Contexts::Practice || context == Contexts::Classroom;
    world.System<Device>().orientation = isVideoTask ? ScreenOrientation::Portrait : ScreenOrientation::LandscapeLeft;

    UnityConfig& record = *config->config;
    switch (context) {
    // A lesson is run by its own navigator, so this case returns and skips LoadGame, which the
    // others share.
    case Contexts::Learn: return LoadLearn(Needed(record.lesson, "lesson"));
    case Contexts::FreePlay:
    case Contexts::DynamicCourse: lessonLogging->StartLogging(Needed(record.game, "game").gameId.value_or("")); break;
    case Contexts::Practice: practise->LoadConfig(Needed(record.lessonPractice, "lessonPractice")); break;
    case Contexts::Classroom: practise->LoadConfig(Needed(record.classroomTask, "classroomTask")); break;
    }
    LoadGame();
}

void GlobalController::LoadLearn(CurriculumData::LessonInstance& lesson) {
    lessonLogging->StartLogging();
    // The flow has to hold the lesson before the navigator starts on it.
    flow->StartLesson(curriculum->GetLesson(lesson), lesson.lessonId, config->config->isRepeatingLesson);
    lessonNavigator->StartLesson();
}

void GlobalController::LoadGame() {
    // The practise service decides, not the context. LoadConfig has filled it for Practice and
    // Classroom, and LeaveContext ends it before the next record. Either loader call gets this
    // object as navigator, so the game's ExitGame, Skip, Quit and Reset arrive here.
    if (practise->IsInLessonPractice()) {
        outOfLessonLoader->LoadLessonPractise(practise->GetLessonPractiseConfig(), *this);
    } else {
        outOfLessonLoader->LoadFreePlay(Needed(config->config->game, "game"), *this);
    }
}

void GlobalController::Leave() {
    if (!isPlaying) return;
    config->config->context == NameOf(Contexts::Learn) ? lessonNavigator->Quit() : Quit();
}

void GlobalController::Reset() {
    if (!isPlaying) return;
    Try([&] {
        // A practice record may name no game, and then there is nothing to tell the actions. The
        // practise service keeps its configuration, so LoadGame starts the same thing again.
        if (config->config->game) lessonActions->ResetGame();
        outOfLessonLoader->Unload();
        LoadGame();
    });
}

void GlobalController::LeaveGame(void (LessonActionsService::*event)(const std::string&), bool didComplete) {
    if (!isPlaying) return;
    Try([&] {
        // The event is the method of the actions service that fits the way out: Skip, for example,
        // passes SkippedGame and false. If it throws, Try still exits, with false.
        if (const auto& game = config->config->game) ((*lessonActions).*event)(game->gameId.value_or(""));
        Exit(didComplete);
    });
}

// The log is written, and nothing of the game is left.
void GlobalController::LeaveContext() {
    // Cleared first, so that if a step below leads back to Exit, it stops at the guard.
    isPlaying = false;
    lessonNavigator->DropLesson();
    lessonLogging->StopLogging();
    practise->End();
}

void GlobalController::Exit(bool didComplete) {
    if (!isPlaying) return;
    LeaveContext();
    world.System<Device>().orientation = ScreenOrientation::Automatic;
    // Set before the record is written out below, or the host would get the old value.
    config->config->didFinish = didComplete;
    const Json now = TypeOf<UnityConfig>().Write(&*config->config);
    // The handle keeps IsPlaying true until the host has its record, though isPlaying is already
    // false.
    returning = StartRoutine(GiveBack(ReturnedRecord(sent, read, now).Write()));
}

// The game that asked for it has gone by then, and its memory is free.
Routine GlobalController::GiveBack(std::string record) {
    // The record is a parameter by value because the coroutine outlives the call in Exit that made
    // the string.
    co_await EndOfFrame();
    co_await NextFrame();
    CallHost("showMainActivity", std::move(record));
}

void GlobalController::CallHost(const char* method, std::optional<std::string> text) {
    world.System<Device>().platform->CallHost({"OverrideUnityActivity", "instance", method, std::move(text)});
}

} // namespace Quillo::ModuleRouting
