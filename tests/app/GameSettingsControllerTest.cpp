/*
 * Tests that the settings menu shows the right objects and passes its choices on as events of the
 * GameUiOverlay. Listeners write down each event with what is visible at that moment, so the
 * journal also fixes the order in which the menu changes the scene and raises the event.
 */
#include <gtest/gtest.h>

#include "app/GameSettingsController.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using GameLoading::GameLoadingConfigurationService;
using Overlays::GameUiOverlay;
using Prefabs::GameSettings::GameSettingsController;

TEST(GameSettings, TheMenuPassesOnWhatWasChosen) {
    Stage stage;
    // Both services are bound before the scene is loaded, since the menu in it works with them.
    stage.world.services->Bind<GameLoadingConfigurationService>();
    stage.world.services->Bind<GameUiOverlay>();
    auto& game = stage.world.services->Get<GameUiOverlay>();
    stage.Load(R"({"objects": [
        {"name": "Icon"}, {"name": "Menu", "children": [{"name": "Lesson"}, {"name": "Other"}]},
        {"name": "Clouds", "tag": "overlay", "children": [{"name": "Cloud", "active": false}]},
        {"name": "Paused", "EnableOnPauseBehaviour": {}},
        {"name": "Settings", "GameSettingsController": {
            "canvasSettingsIconCanvas": "Icon", "canvasSettings": "Menu", "lessonButtons": "Menu/Lesson",
            "outOfLessonButtons": "Menu/Other", "overlayTagName": "overlay"}}]})");
    std::string journal;
    // Asks for what is active in the scene, so Lesson and Other don't count while their parent
    // Menu is hidden.
    const auto shown = [&] {
        std::string names;
        for (const char* name : {"Icon", "Menu", "Lesson", "Other", "Cloud", "Paused"}) {
            if (stage[name].IsActiveInScene()) names += std::string(" ") + name;
        }
        return names;
    };
    const auto note = [&](Event<>& event, const char* name) {
        return event.Connect([&journal, &shown, name] { journal += name + shown() + "\n"; });
    };
    const Connection connections[]{note(game.OnPaused, "paused"), note(game.OnResumed, "resumed"),
                                   note(game.OnSkip, "skip"), note(game.OnQuit, "quit"), note(game.OnReset, "reset")};
    stage.Frame();
    EXPECT_EQ(shown(), " Icon");

    auto& menu = stage.Get<GameSettingsController>();
    menu.Pause();
    EXPECT_EQ(shown(), " Menu Other Paused");
    menu.Resume();
    // A loaded configuration, even an empty one, is what makes the next Pause offer the lesson
    // buttons in place of the others.
    stage.world.services->Get<GameLoadingConfigurationService>().Load({});
    menu.Pause();
    EXPECT_EQ(shown(), " Menu Lesson Paused");
    menu.Skip();
    menu.GoHome();
    menu.RestartLevel();
    // "paused" comes while the icon is still shown, and "resumed" once it is back. Skip, quit and
    // reset come with the cloud already over the scene and the menu still open.
    EXPECT_EQ(journal,
              "paused Icon\n"
              "resumed Icon Paused\n"
              "paused Icon\n"
              "skip Menu Lesson Cloud Paused\n"
              "quit Menu Lesson Cloud Paused\n"
              "reset Menu Lesson Cloud Paused\n");
    // None of the three choices ended the pause for the object Paused. Leaving the game does.
    game.Exit();
    EXPECT_FALSE(stage["Paused"].IsActive());
}

} // namespace
} // namespace Quillo
