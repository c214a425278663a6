/*
 * Takes a game from its start to the call on its navigator that ends it. Leaders run under Lead,
 * Begin uncovers the game, and the menu's events, failures and the time limit in Watch meet in
 * Leave. From there Go covers the screen, lets the leaders tidy up and calls the navigator. The
 * flags hasBegun, isOver and isLeft connect these steps, and Close sets isLeft from outside.
 */
#include "app/lesson/GameRun.h"

namespace Quillo::GameLoading {

using namespace Engine;

namespace {

// In seconds.
constexpr double longestStart = 30;
// Applies to each of the two waits in TidyUp, so tidying up can take about 10 seconds.
constexpr double longestEnd = 5;

// The app's own screen, which would show through a game.
void ShowLessonScreen(World& world, bool isShown) {
    const Ref<Scene> scene = world.scenes.Find("scene_lesson_play");
    if (!scene) return;
    for (const Ref<SceneObject>& root : scene->Roots()) {
        if (root->name == "Canvas") root->SetActive(isShown);
    }
}

} // namespace

GameRun::GameRun(World& world, GameLoadingConfigurationService& configurations, Handlers::ILoadingHandler& overlay,
                 Services::LessonActionsService& actions, Overlays::GameUiOverlay& menu)
    : world(world),
      overlay(overlay),
      actions(actions),
      menu(menu),
      pause(world.System<GamePause>()),
      configuration(configurations.Current().value_or(GameLoadingConfiguration())) {
    menu.OnPaused.Add(&pause, &GamePause::Begin);
    menu.OnResumed.Add(&pause, &GamePause::End);
    // Needs the pause to be over already: Resume calls ExitGame, which leaves only when it is off.
    menu.OnResumed.Add(this, &GameRun::Resume);
    menu.OnSkip.Add(this, &GameRun::Skip);
    menu.OnReset.Add(this, &GameRun::Reset);
    menu.OnQuit.Add(this, &GameRun::Quit);
    menu.OnExited.Add(this, &GameRun::ExitGame);
}

void GameRun::Play(Component& root, Routine lead, std::function<Routine()> unload) {
    const RoutineHandle leading = root.StartRoutine(Lead(&root, std::move(lead)));
    if (unload) leaders.push_back({&root, leading, std::move(unload)});
}

Routine GameRun::Lead(Ref<Component> root, Routine lead) {
    try {
        co_await std::move(lead);
    } catch (const std::exception& error) {
        Log::Error("{} can't go on: {}", root->Describe(), error.what());
        PassOver();
    }
}

void GameRun::Begin() {
    // With several leaders the first call counts, so the start is logged once.
    if (std::exchange(hasBegun, true)) return;
    ShowLessonScreen(world, false);
    overlay.HideLoading();
    if (configuration.metadata) actions.StartedGame();
}

void GameRun::ExitGame() {
    isOver = true;
    // A game that ends without having begun counts as passed over. While the pause is on, isOver
    // just remembers the end until Resume.
    if (!pause.IsOn()) Leave(hasBegun ? &IGameNavigator::ExitGame : &IGameNavigator::PassOver);
}

void GameRun::Resume() {
    if (isOver) ExitGame();
}

Routine GameRun::Watch() {
    const double end = world.clock.Now() + longestStart;
    // A game that begins after 12 seconds ends the wait there; one that has not begun after 30 is
    // passed over.
    co_await Until([&] { return hasBegun || isLeft || world.clock.Now() >= end; });
    if (hasBegun || isLeft) co_return;
    Log::Error("The game of scene \"{}\" does not begin", configuration.masterScene);
    PassOver();
}

void GameRun::Leave(Way way) {
    // Set before menu.Exit, which raises OnExited and so comes back here through ExitGame; the
    // flag ends that second call.
    if (std::exchange(isLeft, true)) return;
    menu.Exit();
    leaving = world.StartRoutine(Go(way));
}

Routine GameRun::Go(Way way) {
    co_await EndOfFrame(); // not within the game's own step
    const Ref<IGameNavigator>& navigator = configuration.gameNavigator;
    const float seconds = navigator ? overlay.Cover() : 0;
    if (seconds > 0) co_await Seconds(seconds);
    if (!leaders.empty()) co_await TidyUp();
    ShowLessonScreen(world, true);
    if (!navigator) co_return Log::Info("No Game Navigator");
    try {
        (navigator.Get()->*way)();
    } catch (const std::exception& error) {
        Log::Error("After scene \"{}\" it can't go on: {}", configuration.masterScene, error.what());
        navigator->Quit();
    }
}

Routine GameRun::TidyUp() {
    // What still loads can't be unloaded.
    const auto isLoading = [](const Leader& leader) { return leader.leading.IsRunning(); };
    co_await Soon([&] { return hasBegun || std::ranges::none_of(leaders, isLoading); });
    std::vector<RoutineHandle> unloading;
    for (Leader& leader : leaders) {
        // The lead stops before its unload starts, so the two do not run side by side. If the root
        // is gone, there is nothing left to run the unload on.
        leader.leading.Stop();
        if (leader.root) unloading.push_back(leader.root->StartRoutine(leader.unload()));
    }
    co_await Soon([&] { return std::ranges::none_of(unloading, &RoutineHandle::IsRunning); });
    for (RoutineHandle& routine : unloading) routine.Stop();
}

Routine GameRun::Soon(std::function<bool()> holds) {
    const double latest = world.clock.Now() + longestEnd;
    co_await Until([&] { return holds() || world.clock.Now() >= latest; });
    // Asked again, because the wait also ends when the time is up.
    if (!holds()) Log::Error("The game of scene \"{}\" does not stop", configuration.masterScene);
}

void GameRun::Close() {
    isLeft = true;
    // A leave that still waits for its frame, the cover or the tidying is dropped.
    leaving.Stop();
    pause.End(); // the next one is not paused
}

} // namespace Quillo::GameLoading
