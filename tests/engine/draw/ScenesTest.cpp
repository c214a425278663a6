#include <gtest/gtest.h>

#include "engine/draw/Drawing.h"
#include "support/Screen.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

// The demonstration scenes, as they look on a phone and on a tablet.
class ScenesTest : public testing::TestWithParam<glm::ivec2> {
protected:
    const glm::vec2 screen = GetParam();
    const float unit = screen.y / 1000; // of the canvases
    Stage stage;

    void Load(std::string_view scene) {
        stage.world.System<Drawing>().screenSize = screen;
        stage.Load(scene);
        stage.Frame();
        picture = PictureOf(stage.world);
    }
    // Counted in units from a point of the screen: (0, 0) is its lower left corner, (1, 1) the upper right.
    glm::vec2 Point(glm::vec2 from, glm::vec2 offset) const { return from * screen + offset * unit; }
    std::string Colour(glm::vec2 from, glm::vec2 offset) const { return ColourAt(picture, Point(from, offset)); }

    Pixels picture;
};

TEST_P(ScenesTest, EachFriendHasAStar) {
    Load("buttons");
    EXPECT_NE(Colour({0, 0}, {5, 5}), "#ffffff") << "the room reaches into the corners";
    EXPECT_EQ(Colour({0.5f, 0.5f}, {-360, -80}), "#d3595b");
    const std::string wall = Colour({0.5f, 0.5f}, {-120, 90});
    stage.Tap(Point({0.5f, 0.5f}, {-120, -60}));
    picture = PictureOf(stage.world);
    EXPECT_NE(Colour({0.5f, 0.5f}, {-120, 90}), wall);
    EXPECT_EQ(Colour({0.5f, 0.5f}, {120, 90}), wall);
}

TEST_P(ScenesTest, ThingsKeepToTheirCorners) {
    Load("layout");
    EXPECT_EQ(Colour({0, 1}, {45, -80}), "#d3595b");
    EXPECT_EQ(Colour({1, 0}, {-45, 80}), "#4fa8c9");
    EXPECT_EQ(Colour({0, 0.5f}, {130, 40}), "#ffffff") << "the shelf reaches from side to side";
    EXPECT_EQ(Colour({1, 0.5f}, {-130, 40}), "#ffffff");
}

INSTANTIATE_TEST_SUITE_P(Screens, ScenesTest, testing::Values(glm::ivec2(844, 390), glm::ivec2(1024, 768)));

} // namespace
