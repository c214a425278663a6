/*
 * Checks the Stage that tests use to build a scene, let its time run and touch its objects. The
 * first two tests build objects, play or touch them, and then compare the log and the components
 * they kept references to. The last one makes sure that a logged error can't go unnoticed.
 */
#include "support/Stage.h"

#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

#include "engine/input/Input.h"
#include "support/FailureOf.h"

namespace {

using namespace Engine;
using testing::ElementsAre;

struct Dice : Component {
    int sum = 0;

    void OnStart() override { StartRoutine(Throw()); }
    Routine Throw() {
        for (;;) {
            co_await Seconds(1);
            sum += Random::Between(1, 7);
            Log::Info("{} threw up to {}", object->name, sum);
        }
    }
};

TEST(Stage, PlaysWhatATestBuildsWithTheDrawsItChooses) {
    Stage stage;
    // The sum begins at 10, so these draws lead to 16, 18 and 19 after one, two and three seconds.
    // Playing 2.5 seconds leaves the last throw to PlayUntil, which has to stop near second 3.
    stage.Draw({6, 2, 1});
    const Dice& dice = stage.Add<Dice>("Bob", [](Dice& made) { made.sum = 10; });
    stage["Bob"].AddChild("Hat").SetActive(false);
    stage.Play(2.5);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Bob threw up to 16", "Bob threw up to 18"));
    stage.PlayUntil([&] { return dice.sum == 19; });
    EXPECT_NEAR(stage.world.clock.Now(), 3, 0.1);
    EXPECT_EQ(stage["Bob/Hat"].name, "Hat");
    EXPECT_EQ(FailureOf([&] { stage["Bob/Ha"]; }), "There is no object \"Bob/Ha\"");
}

TEST(Stage, TouchesObjectsWhereTheyAreShown) {
    struct Listener : Component, IPointerListener {
        void OnPointerPressed() override { Log::Info("{} pressed", object->name); }
        void OnPointerDragged() override { shown = world.System<Input>().Pointer().world; }
        void OnPointerClicked() override { Log::Info("{} clicked", object->name); }
        glm::vec2 shown{0};
    };
    Stage stage(R"({"objects": [{"name": "Hat", "position": [2, 1], "CircleCollider": {}},
                                {"name": "Box", "position": [-2, 0], "CircleCollider": {}}]})");
    const Listener& hat = stage["Hat"].Add<Listener>();
    stage["Box"].Add<Listener>();
    stage.Tap("Hat");
    // Box listens too but logs nothing: the drag stays with Hat, where it began, and letting go
    // over Box is no click.
    stage.Drag("Hat", "Box");
    EXPECT_THAT(stage.TakeLog(), ElementsAre("Hat pressed", "Hat clicked", "Hat pressed"));
    EXPECT_NEAR(hat.shown.x, -2, 0.01);
}

TEST(Stage, AnErrorThatNobodyExpectsFailsTheTest) {
    // The Stage is made and destroyed within the statement, so the failure is caught whether it
    // comes with the log or with the Stage's end.
    EXPECT_NONFATAL_FAILURE(
        {
            Stage stage;
            Log::Error("no map");
        },
        "Nobody expected this error: no map");
}

} // namespace
