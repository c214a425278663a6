/*
 * Plays the PeopleLabel scene to its end, reading the door from the turn of its leaf and a guest's
 * place from the name of its parent.
 */
#include "games/PanelGame.h"

namespace Quillo::Games {
namespace {

struct PeopleLabel : testing::Test {
    PanelGame game{"PeopleLabel", "Red Blue Mummy Daddy"};

    bool IsOpen() const { return game["Leaf"].transform.LocalRotation().z > 45; }
    std::string Place(const char* guest) const { return game[guest].Parent()->name; }
};

TEST_F(PeopleLabel, GuestsGatherBehindTheDoor) {
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Red Mummy");

    game.Tap("Red");
    // The door stands open while the guest's name sounds and is shut by the next question.
    game.PlayUntilHeard("Mummy");
    EXPECT_TRUE(IsOpen());
    game.PlayUntilInput();
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(game.Shown(), "Blue Mummy Daddy");
    EXPECT_EQ(Place("Mummy"), "First place");

    game.Tap("Blue");
    game.PlayUntilExit();
    EXPECT_EQ(Place("Daddy"), "Second place");
    EXPECT_TRUE(IsOpen());
}

} // namespace
} // namespace Quillo::Games
