#pragma once

#include "app/lesson/LessonNavigator.h"
#include "app/lesson/LessonPractiseService.h"
#include "app/log/LessonLoggingService.h"
#include "engine/base/Json.h"

namespace Quillo::ModuleRouting {

// Takes the host's launch records, starts what they ask for, and gives them back at the end. Outside lessons it is
// also the navigator of the game that is played.
class GlobalController : public Engine::Component, public GameLoading::IGameNavigator {
public:
    void Construct(Services::ConfigService& configService, Curriculum::StaticCurriculumService& curriculumService,
                   LessonFlow::LessonFlowStore& flowStore, LessonFlow::LessonNavigator& navigator,
                   GameLoading::OutOfLessonGameLoader& gameLoader, Services::LessonPractiseService& practiseService,
                   Services::LessonActionsService& actions, Services::LessonLoggingService& logging);

    void ReceiveMessage(const std::string& message);
    // Tells the host's activity that the module is ready: at its start, and when a new activity has taken over.
    void Greet(const std::string& = {});
    // The app closes: what is being played is left, and the host gets its record back.
    void Leave();
    // From a launch record to its return.
    bool IsPlaying() const { return isPlaying || returning.IsRunning(); }

    void ExitGame() override { LeaveGame(&Services::LessonActionsService::CompletedGame, true); }
    void Skip() override { LeaveGame(&Services::LessonActionsService::SkippedGame, false); }
    void Quit() override { LeaveGame(&Services::LessonActionsService::QuitGame, false); }
    void Reset() override;

protected:
    void OnWake() override;
    void OnStart() override;
    void OnApplicationPaused(bool isPaused) override {
        if (isPaused) lessonLogging->SaveSoFar();
    }
    void OnApplicationQuit() override { lessonLogging->SaveSoFar(); }

private:
    void Load(Contexts context);
    void LoadLearn(CurriculumData::LessonInstance& lesson);
    void LoadGame(); // the only one, when there is no lesson
    void LeaveGame(void (Services::LessonActionsService::*event)(const std::string& gameId), bool didComplete);
    void LeaveContext();
    void Exit(bool didComplete);
    Engine::Routine GiveBack(std::string record);
    void CallHost(const char* method, std::optional<std::string> text = std::nullopt);
    // Whatever goes wrong, the host gets its record back.
    void Try(const std::function<void()>& step);

    Engine::Ref<Services::ConfigService> config;
    Engine::Ref<Curriculum::StaticCurriculumService> curriculum;
    Engine::Ref<LessonFlow::LessonFlowStore> flow;
    Engine::Ref<LessonFlow::LessonNavigator> lessonNavigator;
    Engine::Ref<GameLoading::OutOfLessonGameLoader> outOfLessonLoader;
    Engine::Ref<Services::LessonPractiseService> practise;
    Engine::Ref<Services::LessonActionsService> lessonActions;
    Engine::Ref<Services::LessonLoggingService> lessonLogging;

    Engine::Json sent; // the present record
    Engine::Json read; // what was understood of it
    bool isPlaying = false;
    Engine::RoutineHandle returning;
};

} // namespace Quillo::ModuleRouting
