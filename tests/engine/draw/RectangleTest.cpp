#include "engine/draw/Rectangle.h"

#include <gtest/gtest.h>

#include "engine/draw/Drawing.h"
#include "engine/draw/LayoutElement.h"
#include "engine/draw/LayoutGroup.h"
#include "engine/scene/Copy.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

// A parent of 400 by 200, whose lower left corner is at (-200, -100).
class RectangleTest : public testing::Test {
protected:
    Rectangle& AddTo(Rectangle& above, glm::vec2 size) {
        return above.object->AddChild("child").Add<Rectangle>([&](Rectangle& child) { child.size = size; });
    }
    static glm::vec2 Place(const Rectangle& rectangle) { return rectangle.object->transform.LocalPosition(); }

    Stage stage;
    Rectangle& parent = stage.Add<Rectangle>("parent", [](Rectangle& area) { area.size = {400, 200}; });
    Rectangle& child = AddTo(parent, {50, 40});
};

TEST_F(RectangleTest, KeepsItsDistanceToTheAnchors) {
    child.SetAnchors({1, 1}, {1, 1});
    EXPECT_EQ(Place(child), glm::vec2(200, 100));
    child.SetPivot({1, 1});
    child.SetAnchoredPosition({-10, -20});
    EXPECT_EQ(child.Corners()[2], glm::vec3(190, 80, 0));

    parent.size = {600, 300};
    stage.Frame();
    EXPECT_EQ(Place(child), glm::vec2(290, 130)) << "it follows the corner";
    EXPECT_EQ(child.Width(), 50);
    child.object->transform.SetLocalPosition({100, 100, 5});
    EXPECT_EQ(child.AnchoredPosition(), glm::vec2(-200, -50));
    EXPECT_EQ(child.object->transform.LocalPosition().z, 5);
}

TEST_F(RectangleTest, StretchesBetweenAnchorsThatLieApart) {
    child.SetAnchors({0, 0}, {1, 0});
    EXPECT_EQ(child.Area().Size(), glm::vec2(450, 40)) << "the size beyond the anchors stays";
    child.SetPivot({0.5f, 0});
    child.SetAnchoredPosition({0, 0});
    child.SetUpperOffset({0, 100});
    child.SetLowerOffset({0, -100});
    EXPECT_EQ(child.Corners()[0], glm::vec3(-200, -200, 0));
    EXPECT_EQ(child.Corners()[2], glm::vec3(200, 0, 0));
    EXPECT_EQ(child.LowerOffset(), glm::vec2(0, -100));
    parent.size.x = 1000;
    EXPECT_EQ(child.Area().Size(), glm::vec2(1000, 200));
}

TEST_F(RectangleTest, StaysWhereItIsUnderAnotherParent) {
    Rectangle& other = AddTo(parent, {100, 100});
    other.object->transform.SetLocalPosition({70, 0, 0});
    child.SetAnchors({1, 1}, {1, 1});
    child.object->SetParent(other.object);
    stage.Frame();
    EXPECT_EQ(child.object->transform.Position(), glm::vec3(200, 100, 0));
    EXPECT_EQ(child.AnchoredPosition(), glm::vec2(80, 50));

    const Ref<Rectangle> copy = Copy(Ref<Rectangle>(&child), parent.object);
    EXPECT_EQ(copy->AnchoredPosition(), glm::vec2(80, 50)) << "a copy keeps its place in its new parent";
}

TEST_F(RectangleTest, TellsOnceThatItHasChanged) {
    const auto isChanged = [&] { return child.TakeChange(); };
    EXPECT_TRUE(isChanged());
    EXPECT_FALSE(isChanged());
    parent.object->transform.SetLocalScale(glm::vec3(2));
    EXPECT_TRUE(isChanged());
    child.size.x = 51;
    EXPECT_TRUE(isChanged());
    EXPECT_FALSE(isChanged());
}

TEST_F(RectangleTest, RowsAndColumnsPlaceWhatIsShownAndGiveItTheSizeItWants) {
    Rectangle& wide = AddTo(parent, {10, 10});
    wide.object->Add<LayoutElement>().minimum.x = 100;
    Rectangle& hidden = AddTo(parent, {70, 70});
    hidden.object->SetActive(false);
    Rectangle& last = AddTo(parent, {50, 50});
    HorizontalLayoutGroup& row = parent.object->Add<HorizontalLayoutGroup>();
    row.spacing = 20;
    stage.Frame();
    EXPECT_EQ(wide.Area().Size(), glm::vec2(100, 10));
    EXPECT_EQ(Place(child), glm::vec2(-95, 0));
    EXPECT_EQ(Place(wide), glm::vec2(0, 0));
    EXPECT_EQ(Place(last), glm::vec2(95, 0));

    child.SetAnchors({0, 0}, {0, 0});
    parent.size = {600, 200};
    stage.Frame();
    EXPECT_EQ(Place(child), glm::vec2(-95, 0)) << "in the row, it follows no corner";

    row.SetEnabled(false);
    parent.object->Add<VerticalLayoutGroup>().alignment = 0;
    stage.Frame();
    EXPECT_EQ(Place(child), glm::vec2(0, 80));
    EXPECT_EQ(Place(wide), glm::vec2(0, 55));
    EXPECT_EQ(Place(last), glm::vec2(0, 25));

    parent.object->Get<VerticalLayoutGroup>()->SetEnabled(false);
    last.object->transform.SetLocalPosition({});
    stage.Frame();
    EXPECT_EQ(Place(last), glm::vec2(0, 0));
}

} // namespace
