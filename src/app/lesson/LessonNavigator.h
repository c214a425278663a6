#pragma once

#include "app/lesson/GameLoader.h"
#include "app/lesson/ILoadingHandler.h"
#include "app/lesson/LessonFlowStore.h"
#include "app/log/LessonActionsService.h"

namespace Quillo::LessonFlow {

// What the scenes between the games of a lesson need of it.
class ILessonNavigator {
public:
    virtual ~ILessonNavigator() = default;

    virtual int CurrentActivityIndex() const = 0; // from 0
    virtual int NextActivityIndex() const = 0;
    virtual int TotalActivities() const = 0;
    virtual void StartLesson() = 0;
    virtual void ExitProgress() = 0; // the progress scene has ended
};

// Walks through a lesson: intro, activities with their games, a progress scene after each, interludes if there are
// any, and the sticker prize.
class LessonNavigator : public Engine::Object, public ILessonNavigator, public GameLoading::IGameNavigator {
public:
    LessonNavigator(GameLoading::GameLoader& games, SceneLoading::SceneNavigator& scenes, LessonFlowStore& flow,
                    Services::LessonActionsService& actions, Handlers::ILoadingHandler& loading,
                    Services::ConfigService& config);

    // Tells whether the lesson was played to its end.
    Engine::Event<bool> exited;

    int CurrentActivityIndex() const override { return static_cast<int>(activityIndex); }
    int NextActivityIndex() const override { return CurrentActivityIndex() + 1; }
    int TotalActivities() const override { return static_cast<int>(plan.activities.size()); }

    void StartLesson() override;
    // Forgets the lesson, without a word to anybody.
    void DropLesson();

    void ExitProgress() override { Go(&LessonNavigator::LeaveProgress); }
    void Skip() override { Go(&LessonNavigator::SkipActivity); }
    void Reset() override { Go(&LessonNavigator::StartAgain); }
    void Quit() override { Go(&LessonNavigator::QuitLesson); }
    void ExitGame() override { Go(&LessonNavigator::FinishGame); }
    void PassOver() override { Go(&LessonNavigator::RemoveGame); }

private:
    enum class States { Intro, Game, Interlude, StickerPrize };

    void Go(void (LessonNavigator::*step)());

    void LeaveProgress();
    void SkipActivity();
    void StartAgain();
    void QuitLesson();
    void FinishGame();
    void RemoveGame();

    void StartActivity();
    void FinishActivity();
    void LoadProgress();
    void LoadInterlude();
    void FinishActivities();
    void LoadStickerPrize();
    void Load(const Curriculum::GameConfigurationPtr& game);
    void Exit(bool didComplete);

    Curriculum::GameInstanceMapper::Activity& CurrentActivity() { return plan.activities[activityIndex]; }

    GameLoading::GameLoader& games;
    SceneLoading::SceneNavigator& scenes;
    LessonFlowStore& flow;
    Services::LessonActionsService& actions;
    Handlers::ILoadingHandler& loading;
    Services::ConfigService& config;

    Curriculum::LessonConfiguration plan; // without activities outside a lesson
    std::size_t activityIndex = 0;
    std::size_t gameIndex = 0;
    States state = States::Intro;
};

} // namespace Quillo::LessonFlow
