/*
 * Checks the menu over a game: which buttons it shows, which events it sends and that it closes
 * even if listeners fail. The services are bound first, then the scene "lesson_settings" is
 * loaded, and taps go to its objects by name. Taps reach GameUiOverlay, whose events the tests
 * listen to. Waits of half a second between taps are part of the steps, since a tap that comes too
 * soon has no effect.
 */
#include <gmock/gmock.h>

#include "app/UiAudioPlayerHandler.h"
#include "app/lesson/GameSettingsController.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using GameLoading::GameLoadingConfigurationService;
using Overlays::GameUiOverlay;

TEST(GameSettings, TheMenuPassesOnWhatWasChosen) {
    Stage stage;
    stage.world.services->Bind<GameLoadingConfigurationService>();
    stage.world.services->Bind<GameUiOverlay>();
    stage.world.services->Bind<Handlers::UiAudioPlayerHandler>();
    auto& game = stage.world.services->Get<GameUiOverlay>();
    stage.Load("lesson_settings");
    // This second scene stands for the game: the cloud should appear on a skip, and "Paused"
    // should be active while the menu is open.
    stage.Load(R"({"objects": [
        {"name": "Clouds", "tag": "SkipOverlay", "children": [{"name": "Cloud", "active": false}]},
        {"name": "Paused", "EnableOnPauseBehaviour": {}}]})");
    std::string journal;
    // Lists what can be seen, in the fixed order of the names here. An object counts only if its
    // parents are active too.
    const auto shown = [&] {
        std::string names;
        for (const char* name : {"Icon", "Menu", "LessonButtons", "OutOfLessonButtons", "Cloud", "Paused"}) {
            if (stage[name].IsActiveInScene()) names += std::string(" ") + name;
        }
        return names;
    };
    // Writes down what can be seen at the very moment of the event. So "paused Icon" means that
    // the event comes before the menu opens, and "resumed Icon Paused" that it comes before
    // "Paused" is switched off.
    const auto note = [&](Event<>& event, const char* name) {
        return event.Connect([&journal, &shown, name] { journal += name + shown() + "\n"; });
    };
    // The connections are kept until the end of the test, so that the listeners stay connected.
    const Connection connections[]{note(game.OnPaused, "paused"), note(game.OnResumed, "resumed"),
                                   note(game.OnSkip, "skip"), note(game.OnQuit, "quit"), note(game.OnReset, "reset")};
    stage.Frame();
    EXPECT_EQ(shown(), " Icon");

    stage.Tap("Icon");
    EXPECT_EQ(shown(), " Menu OutOfLessonButtons Paused");
    stage.Tap("OutOfLessonButtons/Resume");
    // Even an empty configuration counts as being in a lesson: from here on the menu shows
    // LessonButtons instead of OutOfLessonButtons.
    stage.world.services->Get<GameLoadingConfigurationService>().Load({});
    stage.Tap("Icon");
    EXPECT_EQ(shown(), " Icon") << "a second tap is not meant for what the menu has hidden";
    stage.Play(0.5);
    stage.Tap("Icon");
    EXPECT_EQ(shown(), " Menu LessonButtons Paused");
    const auto tap = [&](const char* button) {
        stage.Play(0.5); // until it is seen
        stage.Tap(button);
    };
    tap("LessonButtons/Skip");
    // GoHome asks a question before it lets the child go. The same draws are given before both
    // attempts, so the question is the same, and of the two answers just one leads to the single
    // "quit" in the journal.
    stage.Draw({3, 4});
    tap("LessonButtons/GoHome");
    for (const char* button : {"One", "ButtonSubmit"}) tap(button); // 2 × 3
    stage.Draw({3, 4});
    tap("LessonButtons/GoHome");
    for (const char* button : {"Five", "ButtonSubmit"}) tap(button);
    tap("LessonButtons/RestartLevel");
    EXPECT_EQ(journal,
              "paused Icon\n"
              "resumed Icon Paused\n"
              "paused Icon\n"
              "skip Menu LessonButtons Cloud Paused\n"
              "quit Menu LessonButtons Cloud Paused\n"
              "reset Menu LessonButtons Cloud Paused\n");
    // Exit also ends the pause: "Paused" was still active through skip, quit and reset.
    game.Exit();
    EXPECT_FALSE(stage["Paused"].IsActive());
}

TEST(GameSettings, TheMenuClosesAgainWhateverIsWrongWithTheGame) {
    Stage stage;
    stage.world.services->Bind<GameLoadingConfigurationService>();
    stage.world.services->Bind<GameUiOverlay>();
    stage.world.services->Bind<Handlers::UiAudioPlayerHandler>();
    auto& game = stage.world.services->Get<GameUiOverlay>();
    const auto fail = [] { throw std::runtime_error("no voice"); };
    // Both listeners throw. The menu must open and close regardless, and the log must hold one
    // line for each of the two events.
    const Connection broken[]{game.OnPaused.Connect(fail), game.OnResumed.Connect(fail)};
    stage.Load("lesson_settings");
    stage.Frame();
    stage.Tap("Icon");
    EXPECT_TRUE(stage["Menu"].IsActive());
    stage.Play(0.5);
    stage.Tap("OutOfLessonButtons/Resume");
    EXPECT_TRUE(stage["Icon"].IsActiveInScene());
    EXPECT_THAT(stage.TakeLog(), testing::Contains(testing::HasSubstr("no voice")).Times(2));
}

} // namespace
} // namespace Quillo
