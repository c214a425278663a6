/*
 * Checks small components that switch parts of a scene on and off: by the interaction mode of the
 * game, by press and hover, and by whether touches also act as the mouse. Each test loads a scene,
 * changes the configuration or adds input, runs a frame and then looks at which buttons are
 * enabled and which objects are active.
 */
#include <gtest/gtest.h>

#include "app/lesson/GameLoading.h"
#include "engine/draw/Button.h"
#include "engine/input/Input.h"
#include "support/Stage.h"
#include "units/touch/MultiTouchController.h"

namespace Quillo {
namespace {

using namespace Engine;

TEST(InteractionModeSwitches, ShowWhatTheModeOfTheGameNeeds) {
    // The first case loads no configuration at all, and then both button and tracking stay. Tap
    // keeps the button, Cube the tracking, and Drop neither.
    const struct {
        std::optional<InteractionModes> mode;
        bool button;
        bool tracking;
    } cases[] = {{{}, true, true},
                 {InteractionModes::Tap, true, false},
                 {InteractionModes::Cube, false, true},
                 {InteractionModes::Drop, false, false}};
    for (const auto& [mode, button, tracking] : cases) {
        Stage stage;
        // The mode has to be known before the scene is loaded, because its components decide by
        // it.
        stage.world.services->Bind<GameLoading::GameLoadingConfigurationService>();
        auto& configuration = stage.world.services->Get<GameLoading::GameLoadingConfigurationService>();
        if (mode) configuration.Load({.interactionMode = *mode});
        // Own switches the button on its own object and Other the one that it names. Without has
        // neither, which must do no harm.
        stage.Load(R"({"objects": [
            {"name": "Own", "Button": {}, "DeactivateButtonIfTracking": {}},
            {"name": "Other", "DeactivateButtonIfTracking": {"tappingTarget": "Named"}},
            {"name": "Named", "Button": {}},
            {"name": "Without", "DeactivateButtonIfTracking": {}},
            {"name": "Tracking", "DeactivateTrackingIfTappable": {}}]})");
        stage.Frame();
        EXPECT_EQ(stage.Get<Button>("Own").IsEnabled(), button);
        EXPECT_EQ(stage.Get<Button>("Named").IsEnabled(), button);
        EXPECT_EQ(stage["Tracking"].IsActive(), tracking);
    }
}

TEST(SpriteTriggers, ScenesReactToPressAndHover) {
    Stage stage(
        R"({"objects": [{"name": "Door", "CircleCollider": {},
        "SpriteClickTrigger": {"onTrigger": {"open.SetActive": true}},
        "SpriteHoverTrigger": {"onHover": {"bright.SetActive": true}},
        "children": [{"name": "open", "active": false}, {"name": "bright", "active": false}]},
        {"name": "Fingers", "position": [9, 9], "active": false, "DisableSimulateMouseAsTouch": {}}]})");
    Input& input = stage.world.System<Input>();
    const glm::vec2 door = stage.OnScreen("Door");
    input.Add(PointerChange{PointerChange::Kind::Moved, door});
    stage.Frame();
    EXPECT_TRUE(stage["bright"].IsActive());
    EXPECT_FALSE(stage["open"].IsActive());

    const auto touch = [&] {
        // The trigger can only open the door, so it is closed before each try. Began and Ended get
        // a frame each, to be seen as a press and a release.
        stage["open"].SetActive(false);
        for (const auto phase : {Touch::Phase::Began, Touch::Phase::Ended}) {
            input.Add(Touch{1, phase, door});
            stage.Frame();
        }
        return stage["open"].IsActive();
    };
    EXPECT_TRUE(touch());
    // While this object is active, touches no longer count as clicks. Destroying it brings the
    // clicks back, so the setting ends with the object that made it.
    stage["Fingers"].SetActive(true);
    stage.Frame();
    EXPECT_FALSE(touch());
    Destroy(&stage["Fingers"]);
    stage.Frame();
    EXPECT_TRUE(touch());
}

} // namespace
} // namespace Quillo
