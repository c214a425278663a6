#pragma once

#include "app/lesson/GameLoader.h"
#include "app/lesson/LessonFlowStore.h"

namespace Quillo::LessonFlow {

// How far the lesson has come.
class ILessonNavigator {
public:
    virtual ~ILessonNavigator() = default;

    virtual int CurrentActivityIndex() const = 0; // from 0
    virtual int NextActivityIndex() const = 0;
    virtual int TotalActivities() const = 0;
    virtual void StartLesson() = 0;
};

// Walks through the plan that the flow store holds: intro, activities with their games, a progress scene after each,
// interludes if there are any, and the sticker prize. What turns out not to be playable leaves the plan.
class LessonNavigator : public Engine::Object, public ILessonNavigator, public GameLoading::IGameNavigator {
public:
    LessonNavigator(GameLoading::GameLoader& games, LessonFlowStore& flow, Services::LessonActionsService& actions,
                    Handlers::ILoadingHandler& loading, Services::ConfigService& config)
        : games(games), flow(flow), actions(actions), loading(loading), config(config) {}

    // Tells whether the lesson was played to its end.
    Engine::Event<bool> exited;

    int CurrentActivityIndex() const override { return static_cast<int>(activityIndex); }
    int NextActivityIndex() const override { return CurrentActivityIndex() + 1; }
    int TotalActivities() const override {
        return flow.lessonPlan ? static_cast<int>(flow.lessonPlan->activities.size()) : 0;
    }

    void StartLesson() override;
    // Forgets the lesson, without a word to anybody.
    void DropLesson() { games.UnloadGame(); }

    void ExitGame() override;
    void Skip() override;
    void Reset() override;
    void Quit() override;
    void PassOver() override;

private:
    enum class States { Intro, Game, Progress, Interlude, StickerPrize };

    void StartActivity();
    void FinishActivity();
    void GoOn();
    void FinishActivities();
    void GiveUp();
    void CollectStickers();
    void FinishLesson();
    void Load(States next);
    void Load(const Curriculum::GameConfigurationPtr& game, GameLoading::GameLoadingConfiguration how);

    Curriculum::LessonConfiguration& Plan() { return flow.lessonPlan.value(); }
    Curriculum::GameInstanceMapper::Activity& CurrentActivity() { return Plan().activities[activityIndex]; }

    GameLoading::GameLoader& games;
    LessonFlowStore& flow;
    Services::LessonActionsService& actions;
    Handlers::ILoadingHandler& loading;
    Services::ConfigService& config;

    States state = States::Intro;
    std::size_t activityIndex = 0;
    std::size_t gameIndex = 0;
    bool hasFailed = false; // the last game that was played
    bool wasPlayed = false; // a game that didn't break
};

} // namespace Quillo::LessonFlow
