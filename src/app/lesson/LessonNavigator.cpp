#include "app/lesson/LessonNavigator.h"

#include "app/Directories.h"

namespace Quillo::LessonFlow {

using namespace Engine;
using namespace Directories;
using namespace GameLoading;
using Curriculum::GameConfigurationPtr;
using Curriculum::ZorbelGameConfiguration;

LessonNavigator::LessonNavigator(GameLoader& games, SceneLoading::SceneNavigator& scenes, LessonFlowStore& flow,
                                 Services::LessonActionsService& actions, Handlers::ILoadingHandler& loading,
                                 Services::ConfigService& config)
    : games(games), scenes(scenes), flow(flow), actions(actions), loading(loading), config(config) {}

// A call from outside means nothing when its lesson is over. Whatever fails, the child gets back to the host.
void LessonNavigator::Go(void (LessonNavigator::*step)()) {
    if (plan.activities.empty()) return;
    try {
        (this->*step)();
    } catch (const std::exception& error) {
        Log::Error("The lesson can't go on: {}", error.what());
        games.UnloadGame();
        Exit(false);
    }
}

void LessonNavigator::StartLesson() {
    loading.ShowLoading();
    if (!flow.lessonPlan) throw std::logic_error("Lesson Games is null");
    plan = *flow.lessonPlan;
    activityIndex = 0;
    gameIndex = 0;
    if (plan.activities.empty()) {
        Log::Error("The lesson has no game that can be played");
        return Exit(false);
    }
    state = States::Intro;
    if (plan.HasIntro()) return Load(plan.lessonIntro);
    state = States::Game;
    StartActivity();
}

void LessonNavigator::DropLesson() {
    plan = {};
    games.UnloadGame();
    scenes.CloseSceneSync(LessonSceneDirectory::ProgressBar);
}

void LessonNavigator::StartActivity() {
    loading.ShowLoading();
    actions.StartedActivity();
    gameIndex = 0;
    Load(CurrentActivity()[gameIndex]);
}

void LessonNavigator::FinishGame() {
    loading.ShowLoading();
    games.UnloadGame();
    if (state == States::StickerPrize) {
        actions.CompletedLesson();
        return Exit(true);
    }
    if (state == States::Game) {
        actions.CompletedGame(CurrentActivity()[gameIndex]->gameId);
        if (gameIndex + 1 < CurrentActivity().size()) return Load(CurrentActivity()[++gameIndex]);
    }
    FinishActivity();
}

void LessonNavigator::FinishActivity() {
    actions.CompletedActivity();
    LoadProgress();
}

void LessonNavigator::LoadProgress() {
    if (state != States::Game || flow.isTutorial) return LeaveProgress();
    try {
        return scenes.OpenSceneSync(LessonSceneDirectory::ProgressBar, true);
    } catch (const std::exception& error) {
        Log::Error("The progress scene can't be opened: {}", error.what());
    }
    LeaveProgress();
}

void LessonNavigator::LeaveProgress() {
    scenes.CloseSceneSync(LessonSceneDirectory::ProgressBar);
    if (state == States::Game) {
        if (activityIndex + 1 == plan.activities.size()) return FinishActivities();
        ++activityIndex;
    }
    if (state != States::Interlude && plan.HasInterlude()) return LoadInterlude();
    state = States::Game;
    StartActivity();
}

void LessonNavigator::LoadInterlude() {
    state = States::Interlude;
    Load(plan.lessonInterludes[activityIndex % plan.lessonInterludes.size()]);
}

void LessonNavigator::FinishActivities() {
    state = States::StickerPrize;
    const bool isPrizeDue = plan.HasStickers() && !flow.isRepeating;
    if (isPrizeDue) {
        std::vector<std::string> stickers;
        if (const auto* prize = dynamic_cast<const ZorbelGameConfiguration*>(plan.stickerPrize.get())) {
            for (const auto& [name, value] : *prize->zorbelConfig) {
                if (value.starts_with("uid")) stickers.push_back(value);
            }
        }
        actions.CollectedStickers(stickers);
    }
    actions.ReachedEndOfLesson(flow.currentLessonIndex);
    if (isPrizeDue) return LoadStickerPrize();
    loading.ShowLoading();
    actions.CompletedLesson();
    Exit(true);
}

void LessonNavigator::LoadStickerPrize() {
    const std::string_view character = NameOf(plan.story.mainCharacter);
    Log::Info("Injected character : {}", character);
    if (const auto* prize = dynamic_cast<const ZorbelGameConfiguration*>(plan.stickerPrize.get())) {
        if (!prize->zorbelConfig->Find("mainCharacter")) (*prize->zorbelConfig)["mainCharacter"] = character;
    }
    Load(plan.stickerPrize);
}

void LessonNavigator::Load(const GameConfigurationPtr& game) {
    flow.LoadGame(*game);
    GameLoadingConfiguration configuration = Configure(game, this, config.config.value());
    if (state == States::Game) {
        configuration.interactionMode = flow.currentInteractionMode;
        configuration.shouldLoadWithSettings = !flow.isTutorial;
        configuration.state = flow.isTutorial ? GameStates::Tutorial : GameStates::Learn;
    } else {
        loading.ShowLoading();
        configuration.shouldLoadWithSettings = state != States::StickerPrize;
    }
    games.LoadGame(configuration);
}

void LessonNavigator::SkipActivity() {
    if (state == States::StickerPrize) return FinishGame();
    if (state == States::Game) {
        actions.SkippedActivity();
        for (std::size_t i = gameIndex; i < CurrentActivity().size(); ++i) {
            actions.SkippedGame(CurrentActivity()[i]->gameId);
        }
    }
    games.UnloadGame();
    LoadProgress();
}

void LessonNavigator::StartAgain() {
    games.UnloadGame();
    switch (state) {
    case States::Intro: return Load(plan.lessonIntro);
    case States::Game: actions.ResetActivity(); return StartActivity();
    case States::Interlude: return LoadInterlude();
    case States::StickerPrize: return LoadStickerPrize();
    }
}

void LessonNavigator::QuitLesson() {
    games.UnloadGame();
    actions.QuitLesson();
    Exit(false);
}

// The lesson goes on as if it had never had this game.
void LessonNavigator::RemoveGame() {
    if (state != States::Game) return SkipActivity();
    games.UnloadGame();
    auto& activity = CurrentActivity();
    activity.erase(activity.begin() + static_cast<std::ptrdiff_t>(gameIndex));
    if (gameIndex < activity.size()) return Load(activity[gameIndex]);
    if (!activity.empty()) return FinishActivity();

    plan.activities.erase(plan.activities.begin() + static_cast<std::ptrdiff_t>(activityIndex));
    if (activityIndex < plan.activities.size()) return StartActivity();
    if (!plan.activities.empty()) return FinishActivities();
    Log::Error("The lesson has no game that can be played");
    Exit(false);
}

void LessonNavigator::Exit(bool didComplete) {
    plan = {};
    exited.Raise(didComplete);
}

} // namespace Quillo::LessonFlow
