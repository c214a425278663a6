/*
 * Leads through a lesson as a state machine: Load opens the game or scene of a state, and when
 * that leaves, one of ExitGame, Skip, Reset, Quit or PassOver is called back. These log the
 * outcome, unload the game and pick the next state, often through GoOn. activityIndex and
 * gameIndex point into the plan, from which PassOver may remove entries. The end is told by
 * raising exited, with true for a finished lesson and false for one that was quit or given up.
 */
#include "app/lesson/LessonNavigator.h"

#include "app/Directories.h"

namespace Quillo::LessonFlow {

using namespace Engine;
using namespace GameLoading;
using Curriculum::GameConfigurationPtr;
using Curriculum::ZorbelGameConfiguration;

void LessonNavigator::StartLesson() {
    loading.ShowLoading();
    if (!flow.lessonPlan) throw std::logic_error("Lesson Games is null");
    activityIndex = 0;
    wasPlayed = false;
    if (Plan().activities.empty()) return GiveUp();
    if (Plan().HasIntro()) return Load(States::Intro);
    StartActivity();
}

void LessonNavigator::StartActivity() {
    actions.StartedActivity();
    gameIndex = 0;
    Load(States::Game);
}

void LessonNavigator::ExitGame() {
    games.UnloadGame();
    switch (state) {
    case States::Game:
        hasFailed = false;
        wasPlayed = true;
        actions.CompletedGame(CurrentActivity()[gameIndex]->gameId);
        if (++gameIndex < CurrentActivity().size()) return Load(States::Game);
        return FinishActivity();
    case States::Intro:
    case States::Interlude: actions.CompletedActivity(); return GoOn();
    case States::Progress: return GoOn();
    case States::StickerPrize: return FinishLesson();
    }
}

// The log has one record of an activity, that of its last game.
void LessonNavigator::FinishActivity() {
    // A game that never began does not touch hasFailed: if it comes last, the one before it
    // decides.
    if (hasFailed) {
        actions.SkippedActivity();
    } else {
        actions.CompletedActivity();
    }
    GoOn();
}

// To what comes after the present step, if that isn't the next game.
void LessonNavigator::GoOn() {
    // Two activities with intro and interludes run as Intro, Interlude, Game, Progress, Interlude,
    // Game, Progress. A tutorial leaves out Progress.
    if (state == States::Game && !flow.isTutorial) return Load(States::Progress);
    if (state == States::Game || state == States::Progress) {
        if (activityIndex + 1 == Plan().activities.size()) return FinishActivities();
        ++activityIndex;
    }
    if (state != States::Interlude && Plan().HasInterlude()) return Load(States::Interlude);
    StartActivity();
}

void LessonNavigator::FinishActivities() {
    // A completed or skipped game sets wasPlayed; one that broke off does not, so a lesson of
    // nothing but failures is given up.
    if (!wasPlayed) return GiveUp();
    const bool isPrizeDue = Plan().HasStickers() && !flow.isRepeating;
    // Comes before the prize loads, since it may add the main character to the variables of that
    // game.
    if (isPrizeDue) CollectStickers();
    actions.ReachedEndOfLesson(flow.currentLessonIndex);
    if (isPrizeDue) return Load(States::StickerPrize);
    FinishLesson();
}

void LessonNavigator::GiveUp() {
    Log::Error("The lesson has no game that can be played");
    exited.Raise(false);
}

void LessonNavigator::CollectStickers() {
    const std::string_view character = NameOf(Plan().story.mainCharacter);
    std::vector<std::string> stickers;
    if (const auto* prize = dynamic_cast<const ZorbelGameConfiguration*>(Plan().stickerPrize.get())) {
        for (const auto& [name, value] : *prize->zorbelConfig) {
            if (value.starts_with("uid")) stickers.push_back(value);
        }
        if (!prize->zorbelConfig->Find("mainCharacter")) (*prize->zorbelConfig)["mainCharacter"] = character;
    }
    actions.CollectedStickers(stickers);
    Log::Info("Injected character : {}", character);
}

void LessonNavigator::FinishLesson() {
    loading.ShowLoading();
    actions.CompletedLesson();
    exited.Raise(true);
}

void LessonNavigator::Load(States next) {
    state = next;
    loading.ShowLoading();
    switch (state) {
    case States::Intro: return Load(Plan().lessonIntro, {.isStory = true});
    case States::Game:
        return Load(CurrentActivity()[gameIndex],
                    {.interactionMode = flow.currentInteractionMode,
                     .shouldLoadWithSettings = !flow.isTutorial,
                     .state = flow.isTutorial ? GameStates::Tutorial : GameStates::Learn});
    // Has no game configuration, so it goes to the loader directly and the flow keeps the id of
    // the game before.
    case States::Progress:
        return games.LoadGame({.gameNavigator = this,
                               .masterScene = Directories::LessonSceneDirectory::ProgressBar,
                               .shouldLoadWithSettings = false,
                               .isStory = true});
    // Interludes take turns: with 2 of them, activityIndex 3 gives 3 % 2 = 1, the second. GoOn
    // enters this state only if the plan has one, so the divisor is not 0.
    case States::Interlude: return Load(Plan().lessonInterludes[activityIndex % Plan().lessonInterludes.size()], {});
    case States::StickerPrize: return Load(Plan().stickerPrize, {.shouldLoadWithSettings = false, .isStory = true});
    }
}

void LessonNavigator::Load(const GameConfigurationPtr& game, GameLoadingConfiguration how) {
    flow.LoadGame(*game);
    games.LoadGame(Configure(game, this, config.config.value(), std::move(how)));
}

void LessonNavigator::Skip() {
    if (state == States::StickerPrize) return ExitGame();
    if (state == States::Game) {
        wasPlayed = true; // as far as the child liked it
        actions.SkippedActivity();
        // Skipped at index 1 of 3, the games at 1 and 2 are logged, the one at 0 is not.
        for (std::size_t i = gameIndex; i < CurrentActivity().size(); ++i) {
            actions.SkippedGame(CurrentActivity()[i]->gameId);
        }
    }
    games.UnloadGame();
    GoOn();
}

void LessonNavigator::Reset() {
    games.UnloadGame();
    if (state != States::Game) return Load(state);
    // The whole activity starts over, not just the present game.
    actions.ResetActivity();
    StartActivity();
}

void LessonNavigator::Quit() {
    games.UnloadGame();
    actions.QuitLesson();
    exited.Raise(false);
}

// The lesson goes on as if it had never had this game, unless the child has played some of it.
void LessonNavigator::PassOver() {
    if (state != States::Game) return Skip();
    auto& activity = CurrentActivity();
    // Asked before UnloadGame closes the run. A begun game stays in the plan and the index passes
    // it; one that never began is taken out, so the index already points at the next and Reset
    // won't try it again.
    if (games.HasBegun()) {
        hasFailed = true;
        actions.SkippedGame(activity[gameIndex++]->gameId);
    } else {
        activity.erase(activity.begin() + static_cast<std::ptrdiff_t>(gameIndex));
    }
    games.UnloadGame();
    if (gameIndex < activity.size()) return Load(States::Game);
    if (!activity.empty()) return FinishActivity();

    auto& activities = Plan().activities;
    // The emptied activity goes as well, and activityIndex then means the one after it, which
    // starts without progress scene or interlude. If it was the last, the remaining ones still
    // lead to the end of the lesson.
    activities.erase(activities.begin() + static_cast<std::ptrdiff_t>(activityIndex));
    if (activityIndex < activities.size()) return StartActivity();
    if (!activities.empty()) return FinishActivities();
    GiveUp();
}

} // namespace Quillo::LessonFlow
