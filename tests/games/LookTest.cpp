#include "games/PanelGame.h"

namespace Quillo::Games {
namespace {

struct Look : testing::Test {
    PanelGame game{"Look", ""};

    // Who is behind a bush that can be seen, and who looks out of it.
    std::string Garden() const {
        std::string garden;
        for (const std::string name : {"Red", "Blue"}) {
            const auto holder = game.world.FindObject(name + " holder");
            if (!holder) continue;
            garden += name + (holder->transform.LocalPosition().y > 50 ? " looks out, " : " hides, ");
        }
        return garden.empty() ? "nobody, " : garden;
    }
    // All that the child sees until it is asked.
    std::string GardenUntilInput() {
        std::string seen = Garden();
        std::string all = seen;
        game.PlayUntil([&] {
            if (const std::string now = Garden(); now != seen) all += "then " + (seen = now);
            return game.Get<Controllers::GameStateController>().IsWaitingForInput();
        });
        return all;
    }
};

TEST_F(Look, TheMascotsPeekOutOnceForEachOneThatIsFound) {
    EXPECT_EQ(GardenUntilInput(),
              "Red hides, Blue hides, then Red looks out, Blue looks out, then Red hides, Blue hides, ");

    game.Tap("Blue");
    game.PlayUntilHeard("incorrect");
    EXPECT_EQ(Garden(), "Red hides, Blue looks out, ");
    EXPECT_EQ(GardenUntilInput(), "Red hides, Blue looks out, then Red hides, Blue hides, ")
        << "there is nothing new to see";

    game.Tap("Red");
    game.PlayUntilHeard("correct");
    EXPECT_EQ(Garden(), "Red hides, Blue hides, ");
    EXPECT_EQ(
        GardenUntilInput(),
        "Red hides, Blue hides, then Red hides, then Red looks out, then Red hides, then nobody, then Blue hides, "
        "then Blue looks out, then Blue hides, ")
        << "whoever was found has left with the bush";

    game.Tap("Blue");
    game.PlayUntilExit();
}

} // namespace
} // namespace Quillo::Games
