#include <gtest/gtest.h>

#include "app/lesson/PauseService.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"

namespace Quillo::Zorbel {
namespace {

// Three rows of four tiles, "0 0" to "2 3", which pass at two a second.
class Reel : public ActivityStage {
public:
    Reel() {
        std::string rows, tiles;
        for (int row = 0; row < 3; ++row) {
            std::string names;
            for (int column = 0; column < 4; ++column) {
                const std::string name = fmt::format("{} {}", row, column);
                names += (column ? R"(", ")" : "") + name;
                tiles += fmt::format(R"({}{{"name": "{}"}})", tiles.empty() ? "" : ",", name);
            }
            rows += fmt::format(R"({}{{"tiles": ["{}"], "speed": 4, "direction": "{}"}})", row ? "," : "", names,
                                row == 1 ? "Right" : "Left");
        }
        Load(R"({"objects": [{"name": "Ann", "Speaker": {}},
            {"name": "Reel", "TileCycleController": {"rowStopped": {"Ann.Say": "row"}, "spinStopped": {"Ann.Say": "all"},
                "rows": [)" +
             rows + R"(]}, "children": [)" + tiles + R"(]},
            {"name": "Left", "SpinOneTileCycleControllerBlock": {"controllerProperty": "Reel", "direction": "Left"}},
            {"name": "Right", "SpinOneTileCycleControllerBlock": {"controllerProperty": "Reel", "row": 1}},
            {"name": "Drop", "SpinColumnTileCycleControllerBlock":
                {"controllerProperty": "Reel", "andRemoveColumn": true}},
            {"name": "Stop", "SpinCascadingTileCycleControllerBlock":
                {"controllerProperty": "Reel", "timeUntilCascade": 1, "columns": [2, 2, {"storeId": "last"}],
                 "onRowStop": {"Ann.Say": "heard"}}},
            {"name": "At once", "SpinCascadingTileCycleControllerBlock": {"controllerProperty": "Reel", "columns": [2, 2, 2]}},
            {"name": "Aligned", "IfTileCycleIsAlignedGate": {"controllerProperty": "Reel"}}]})");
    }

    std::string Run(const std::string& block) {
        Get<CommandBlock>(block).Run();
        PlayUntil([&] { return !Get<CommandBlock>(block).IsRunning(); });
        return Told();
    }
    // What is in the middle, from the first row to the last.
    std::string Middle() {
        std::string found;
        for (int row = 0; row < 3; ++row) {
            for (int column = 0; column < 4; ++column) {
                const auto& tile = (*this)[fmt::format("{} {}", row, column)];
                if (tile.IsActive() && tile.transform.LocalPosition().x == 0) found += std::to_string(column);
            }
        }
        return found;
    }
    bool IsAligned() { return Get<GateBlock>("Aligned").IsOpen(); }
};

TEST(TileCycle, TurnsTileByTile) {
    Reel reel;
    EXPECT_EQ(reel.Middle(), "000");
    EXPECT_EQ(reel.Run("Left"), "row | all");
    EXPECT_EQ(reel.Run("Right"), "row | all");
    EXPECT_EQ(reel.Middle(), "130");
    EXPECT_FALSE(reel.IsAligned());
    EXPECT_EQ(reel.Run("Drop"), "row | row | row | all");
    EXPECT_EQ(reel.Middle(), "023");
    reel.Run("Left");
    EXPECT_EQ(reel.Middle(), "223") << "1 is gone";
}

TEST(TileCycle, AnEmptyReelIsAlignedAndStandsStill) {
    Reel reel;
    for (int column = 0; column < 4; ++column) EXPECT_EQ(reel.Run("Drop"), "row | row | row | all");
    EXPECT_TRUE(reel.IsAligned());
    for (const char* spin : {"Left", "Right", "Drop", "Stop"}) EXPECT_EQ(reel.Run(spin), "all") << spin;
}

TEST(TileCycle, StopsRowByRowWhereItIsTold) {
    Reel reel;
    reel.Store().Save("last", 2);
    const double start = reel.world.clock.Now();
    EXPECT_EQ(reel.Run("Stop"), "End of wait period | row | heard | row | heard | row | heard | all");
    EXPECT_GE(reel.world.clock.Now() - start, 1);
    EXPECT_EQ(reel.Middle(), "222");
    EXPECT_TRUE(reel.IsAligned());
    EXPECT_EQ(reel.Run("At once"), "row | row | row | all") << "they stand there already";
    reel.Store().Save("last", 1);
    reel.Run("Stop");
    EXPECT_EQ(reel.Middle(), "221");
}

TEST(TileCycle, HoldsStillInAPauseAndIsFreeAgainWhenDisabled) {
    Reel reel;
    reel.Get<CommandBlock>("Left").Run();
    auto& pause = reel.Service<PauseService>();
    pause.OnGamePaused();
    reel.Play(3);
    EXPECT_EQ(reel.Middle(), "000");
    pause.OnGameResumed();
    reel.Play(0.1);
    reel["Reel"].SetActive(false);
    reel.Frame();
    reel["Reel"].SetActive(true);
    reel.Told();
    EXPECT_EQ(reel.Run("Stop"), "End of wait period | row | heard | row | heard | row | heard | all");
    EXPECT_EQ(reel.Middle(), "220");
}

} // namespace
} // namespace Quillo::Zorbel
