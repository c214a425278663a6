#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "engine/draw/Image.h"
#include "engine/draw/SpriteRenderer.h"
#include "games/PanelGame.h"
#include "games/body/BodyActor.h"

namespace Quillo::Games {
namespace {

using namespace Engine;

TEST(BodyParts, AMascotRevealsItsPartOfTheBody) {
    PanelGame game("BodyParts", "Shade Arm Leg Red Blue Cloud LeftArm");
    game.Get<BodyActor>().bodyClip = ToneClip(2, "reveal");
    const Colour& arm = game.Get<SpriteRenderer>("LeftArm").colour;
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Arm Leg Red Blue");

    game.Tap("Blue");
    game.PlayUntilHeard("incorrect");
    EXPECT_EQ(game.Shown(), "Shade Arm Leg Blue");
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Arm Leg Red Blue");

    game.Tap("Red");
    game.PlayUntilHeard("correct");
    EXPECT_EQ(game.Shown(), "Arm Leg Red");
    game.PlayUntilHeard("reveal");
    EXPECT_LT(glm::distance(game["Red"].transform.Position(), game["Shoulder"].transform.Position()), 0.6);
    game.Play(0.75);
    EXPECT_EQ(game.Shown(), "Arm Leg Red Cloud LeftArm");
    EXPECT_EQ(game.Get<Image>("Cloud").colour, Colors::Red);
    EXPECT_NEAR(arm.alpha, 0.5, 0.1);
    game.PlayUntilHeard("Arm");
    EXPECT_EQ(game.Shown(), "Arm Leg Red LeftArm");
    EXPECT_EQ(arm, Colour());
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Arm Leg Blue LeftArm");

    game.Tap("Blue"); // this body has no leg
    game.PlayUntilHeard("finished");
    const double end = game.world.clock.Now();
    game.PlayUntilExit();
    EXPECT_NEAR(game.world.clock.Now() - end, 4, 0.1);
}

TEST(BodyParts, APartAppearsAlsoWithoutASound) {
    PanelGame game("BodyParts", "LeftArm");
    game.PlayUntilInput();
    game.Tap("Red");
    game.PlayUntilHeard("Arm");
    EXPECT_EQ(game.Shown(), "LeftArm");
}

TEST(BodyQuestions, TheRightPartOfTheBodyIsShownInAFrame) {
    PanelGame game("BodyQuestions", "Shade Arm Leg Red Blue Frame");
    game["Arm word"].Get<NounPackage>()->sticker = Asset<Sprite>::Named("pictures/words/arm.svg");
    game.PlayUntilHeard("set");
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Red Blue");

    game.Tap("Blue");
    game.PlayUntilHeard("incorrect");
    EXPECT_EQ(game.Shown(), "");
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Red Blue");

    game.Tap("Red");
    game.PlayUntilHeard("Arm");
    EXPECT_EQ(game.Shown(), "Frame");
    EXPECT_EQ(game.Get<Image>("Frame").sprite, game["Arm word"].Get<NounPackage>()->sticker);
    game.PlayUntilInput();
    EXPECT_EQ(game.Shown(), "Shade Blue");
    EXPECT_TRUE(game["Red holder"].IsActive());
}

} // namespace
} // namespace Quillo::Games
