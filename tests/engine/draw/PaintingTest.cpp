#include "engine/draw/Painting.h"

#include <gtest/gtest.h>

#include "engine/draw/ColouringCanvas.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/TrailRenderer.h"
#include "engine/input/Input.h"
#include "support/Screen.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

int AlphaAt(const Painting& painting, glm::ivec2 point) {
    return painting.Now().Row(painting.Now().height - 1 - point.y)[4 * point.x + 3];
}

TEST(Painting, StrokesAreRoundSmoothAndOfOneColour) {
    Painting painting({100, 50});
    painting.Begin({10, 25}, {1, 0, 0, 0.5f}, 10);
    painting.Continue({50, 25});
    painting.Continue({30, 25});
    painting.End();
    const std::pair<glm::ivec2, int> expected[] = {
        {{10, 25}, 128}, {{6, 25}, 128},  {{3, 25}, 0},  {{6, 29}, 0},  // a round end
        {{30, 25}, 128}, {{30, 29}, 128}, {{30, 31}, 0}, {{50, 25}, 0}, // where it turns back, the corner is cut
    };
    for (const auto& [point, alpha] : expected)
        EXPECT_NEAR(AlphaAt(painting, point), alpha, 1) << point.x << ", " << point.y;

    painting.Begin({30, 25}, {0, 0, 1, 0.5f}, 10);
    painting.End();
    EXPECT_NEAR(AlphaAt(painting, {30, 25}), 191, 1) << "another stroke covers the first";
    painting.Begin({-1e6f, 1e6f}, {}, 10);
    painting.Continue({1e6f, -1e6f});
    painting.End();
}

TEST(Painting, TwoFingersPaintAtOnce) {
    Painting painting({100, 50});
    painting.Begin({10, 10}, {1, 0, 0}, 10, 1);
    painting.Begin({10, 40}, {0, 0, 1}, 10, 2);
    for (const float x : {30.0f, 60.0f, 90.0f}) {
        painting.Continue({x, 10}, 1);
        painting.Continue({x, 40 - x / 3}, 2);
    }
    painting.End(2);
    painting.End(1);
    painting.Continue({50, 25}, 1);
    for (int x = 10; x < 90; x += 10) {
        EXPECT_EQ(AlphaAt(painting, {x, 10}), 255) << x;
        EXPECT_EQ(AlphaAt(painting, {x, 40 - x / 3}), 255) << x;
    }
    EXPECT_EQ(AlphaAt(painting, {20, 25}), 0);
}

TEST(Painting, NoLineStaysBetweenStrokesThatTouch) {
    Painting painting({100, 50});
    for (const float y : {10.0f, 20.4f, 30.3f}) {
        painting.Begin({10, y}, {1, 0, 0}, 10);
        painting.Continue({90, y + 1});
        painting.End();
    }
    for (int y = 8; y < 32; ++y) EXPECT_EQ(AlphaAt(painting, {50, y}), 255) << y;
    EXPECT_EQ(AlphaAt(painting, {50, 40}), 0);
}

// The screen has 400 by 300 pixels.
class ColouringTest : public testing::Test {
protected:
    ColouringTest() {
        drawing.screenSize = {400, 300};
        stage.Load(R"({"objects": [
            {"name": "Canvas", "ColouringCanvas": {"activePage": "First", "line": "Crayon"}},
            {"name": "Crayon", "ColouringLine": {"colour": "#ff0000", "width": 100}},
            {"name": "First", "ColouringPage": {}}, {"name": "Second", "ColouringPage": {}}]})");
        stage.Frame();
    }
    std::string ColourAt(glm::ivec2 point) { return ::ColourAt(PictureOf(stage.world), point); }
    void Stroke(glm::vec2 from, glm::vec2 to) {
        Input& input = stage.world.System<Input>();
        input.Add(PointerChange{PointerChange::Kind::Pressed, from});
        stage.Frame();
        input.Add(PointerChange{PointerChange::Kind::Moved, (from + to) * 0.5f});
        input.Add(PointerChange{PointerChange::Kind::Moved, to});
        stage.Frame();
        input.Add(PointerChange{PointerChange::Kind::Released, to});
        stage.Frame();
    }

    Stage stage;
    Drawing& drawing = stage.world.System<Drawing>();
};

TEST_F(ColouringTest, AFingerPaintsOnTheActivePage) {
    auto& canvas = stage.Get<ColouringCanvas>();
    EXPECT_EQ(ColourAt({200, 150}), "#ffffff");
    Stroke({100, 150}, {300, 150});
    EXPECT_EQ(ColourAt({200, 150}), "#ff0000");
    EXPECT_EQ(ColourAt({200, 163}), "#ff0000");
    EXPECT_EQ(ColourAt({200, 168}), "#ffffff");

    stage.Get<ColouringLine>().SetColour({0, 0, 1});
    stage.Get<ColouringLine>().SetScale(0.5f);
    Stroke({200, 50}, {200, 250});
    EXPECT_EQ(ColourAt({200, 150}), "#0000ff");
    EXPECT_EQ(ColourAt({212, 150}), "#ff0000") << "a thinner line";

    canvas.SetActivePage(&stage.Get<ColouringPage>("Second"));
    EXPECT_EQ(ColourAt({200, 150}), "#ffffff");
    canvas.SetActivePage(&stage.Get<ColouringPage>("First"));
    EXPECT_EQ(ColourAt({200, 150}), "#0000ff");
    canvas.Clear();
    EXPECT_EQ(ColourAt({200, 150}), "#ffffff");

    canvas.viewport = {200, 0, 0, 0};
    Stroke({100, 150}, {300, 150});
    EXPECT_EQ(ColourAt({250, 150}), "#ffffff") << "the stroke began beside the page";
    Stroke({250, 150}, {100, 150});
    EXPECT_EQ(ColourAt({250, 150}), "#0000ff");
}

TEST_F(ColouringTest, TheScreenShowsEachNewPieceOfAStroke) {
    drawing.window = &HiddenWindow();
    Input& input = stage.world.System<Input>();
    for (const float x : {50, 150, 250}) {
        input.Add(PointerChange{PointerChange::Kind::Pressed, {x, 150}});
        stage.Frame();
        drawing.Draw(*drawing.window);
        EXPECT_FALSE(drawing.window->Show()) << "all is shown";
        input.Add(PointerChange{PointerChange::Kind::Released, {x, 150}});
        stage.Frame();
    }
    drawing.Draw(*drawing.window);
    for (const int x : {50, 150, 250}) EXPECT_EQ(::ColourAt(drawing.window->TakePicture(), {x, 150}), "#ff0000");
    drawing.window = nullptr;
}

TEST(TrailRenderer, FollowsItsObjectAndFades) {
    Stage stage;
    stage.world.System<Drawing>().screenSize = {400, 300};
    auto& trail = stage.Add<TrailRenderer>("comet");
    trail.time = 1;
    trail.width = 1;
    trail.colour = {1, 0, 0};
    const auto at = [&](int x) { return ColourAt(PictureOf(stage.world), {x, 150}); };
    EXPECT_EQ(at(200), "#ffffff");
    stage.Play(0.5);
    trail.object->transform.SetPosition({4, 0, 0});
    EXPECT_NE(at(300), "#ffffff");
    EXPECT_NE(at(210), "#ffffff");
    stage.Play(0.6);
    trail.object->transform.SetPosition({4.1f, 0, 0});
    EXPECT_EQ(at(210), "#ffffff") << "the oldest piece is gone";
    trail.object->transform.SetPosition({2, 0, 0});
    EXPECT_NE(at(290), "#ffffff");
    trail.Clear();
    EXPECT_EQ(at(290), "#ffffff");
}

} // namespace
