/*
 * Plays the small Mirror scene through a wrong answer, a right one and the last question,
 * comparing which named objects can be found and where they lie.
 */
#include "games/PanelGame.h"

namespace Quillo::Games {
namespace {

TEST(Mirror, ShowsWhatTheGuardianWearsUntilTheNextQuestion) {
    PanelGame game("Mirror", "Red Blue Reflection");
    const auto place = [&](const char* name) { return game[name].transform.Position(); };
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Red Blue");
    game.Answer(QuilloColors::Blue);
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Red Blue") << "nothing is put on after a wrong answer";

    game.Answer(QuilloColors::Red);
    // By the next question the reflection is gone again, so the places have to be compared at this
    // moment.
    game.PlayUntil([&] { return game.Shown() == "Red Reflection"; });
    EXPECT_EQ(place("Hat"), place("Hat on him"));
    EXPECT_EQ(place("Worn"), place("Hat on glass"));
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Blue");
    game.Answer(QuilloColors::Blue);
    game.PlayUntilExit();
}

} // namespace
} // namespace Quillo::Games
