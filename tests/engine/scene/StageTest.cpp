#include "support/Stage.h"

#include <gmock/gmock.h>
#include <gtest/gtest-spi.h>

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

TEST(Stage, AnErrorThatNobodyExpectsFailsTheTest) {
    EXPECT_NONFATAL_FAILURE(
        {
            Stage stage;
            Log::Error("no map");
        },
        "Nobody expected this error: no map");
}

} // namespace
