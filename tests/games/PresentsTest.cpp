/*
 * Plays the Presents scene and follows the chosen thing on its way to the basket: back again after
 * a wrong answer, gone by the next question after a right one. The mascots' button and the pause
 * menu are tried on the same scene. Moments within an answer are found by the narrator's clips,
 * which PanelGame has replaced with named tones.
 */
#include <gmock/gmock.h>

#include <glm/geometric.hpp>

#include "animation/characters/QuilloActor.h"
#include "games/PanelGame.h"

namespace Quillo::Games {
namespace {

struct Presents : testing::Test {
    PanelGame game{"Presents", "Shade Cup Spoon Red Blue Neutral Happy Sad"};

    float DistanceToBasket(const char* thing) const {
        return glm::distance(game[thing].transform.Position(), game["Basket"].transform.Position());
    }
};

TEST_F(Presents, TheChosenThingTravelsToTheGuardian) {
    game.PlayUntilInput();
    const glm::vec3 place = game["Spoon"].transform.Position();
    EXPECT_EQ(game.Shown(), "Shade Cup Spoon Red Blue Neutral");

    game.Tap("Blue");
    game.Play(0.9);
    EXPECT_EQ(game.Shown(), "Shade Cup Spoon Red Blue Neutral") << "until the narrator has spoken";
    game.PlayUntilHeard("incorrect");
    EXPECT_EQ(game.Shown(), "Spoon Blue Sad");
    EXPECT_LT(DistanceToBasket("Spoon"), 0.5);
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Cup Spoon Red Blue Neutral");
    // Compared exactly: after a wrong answer the thing must be back where it began, not merely
    // close to it.
    EXPECT_EQ(game["Spoon"].transform.Position(), place);

    game.Tap("Red");
    game.PlayUntilHeard("correct");
    EXPECT_EQ(game.Shown(), "Cup Red Happy");
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Spoon Blue Neutral");

    game.Tap("Blue");
    game.PlayUntilHeard("finished");
    const double end = game.world.clock.Now();
    game.PlayUntilExit();
    // The tone for "finished" lasts one second, so the game goes on for about another second after
    // it.
    EXPECT_NEAR(game.world.clock.Now() - end, 2, 0.1);
}

TEST_F(Presents, AMascotThatIsSwitchedOffCannotBeTapped) {
    game.PlayUntilInput();
    auto& mascots = game.Get<QuilloActor>();
    mascots.SetCurrentQuillo(QuilloInteraction{.color = QuilloColors::Red});
    // Off has to come first: the tap that works ends the waiting, and after it nothing could be
    // learnt from a tap that is ignored.
    for (const bool on : {false, true}) {
        mascots.TurnOnQuilloButton(on);
        game.Tap("Red");
        EXPECT_EQ(game.Get<Controllers::GameStateController>().IsWaitingForInput(), !on);
    }
}

TEST_F(Presents, APauseStopsTheThingOnItsWay) {
    game.PlayUntilInput();
    game.Tap("Red");
    // The clock is stopped at a moment when the cup has not yet arrived, which the last check
    // confirms by finding it closer.
    game.Play(1.5);
    game.menu.Pause();
    const float distance = DistanceToBasket("Cup");
    game.Play(1);
    EXPECT_EQ(DistanceToBasket("Cup"), distance);
    game.menu.Resume();
    game.PlayUntilHeard("correct");
    EXPECT_LT(DistanceToBasket("Cup"), distance);
}

} // namespace
} // namespace Quillo::Games
