/*
 * Checks small helpers: colours, month names, rounding, shuffled places, moves to a new parent and
 * the lookup of sorting layers. The plain functions are called with values, while places and
 * parents need a Stage built from JSON, whose objects are then found by type or name.
 */
#include <gtest/gtest.h>

#include "app/Colors.h"
#include "app/DateUtils.h"
#include "app/NounToQuilloPositionMapper.h"
#include "app/Rounding.h"
#include "app/scenes/SceneHelpers.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

TEST(Utilities, MascotsHaveColours) {
    EXPECT_EQ(Colors::GetColor(QuilloInteraction{{}, QuilloColors::Yellow}), Engine::Colour::Bytes(255, 222, 85));
    EXPECT_EQ(Colors::GetColor(TapInteraction{2}), Engine::Colour::Bytes(0, 0, 0));
}

TEST(Utilities, MonthsHaveNames) {
    EXPECT_EQ(DateUtils::GetMonthName(12), "Dec");
    // A month out of range gives an empty name, and a text that differs just in its case gives -1,
    // so neither direction throws.
    EXPECT_EQ(DateUtils::GetMonthName(13), "");
    EXPECT_EQ(DateUtils::ConvertMonthToInt("Dec"), 12);
    EXPECT_EQ(DateUtils::ConvertMonthToInt("dec"), -1);
}

TEST(Utilities, NumbersAreRoundedToEvenOnes) {
    // Odd numbers lie halfway between two even ones and go away from zero: 1 to 2, 5 to 6, -1 to
    // -2. Rounding half of 5 to even would give 4 instead.
    const std::pair<double, int> cases[] = {{1, 2}, {2.9, 2}, {3, 4}, {5, 6}, {-1, -2}};
    for (const auto& [number, even] : cases) EXPECT_EQ(Rounding::ToNearestEvenInteger(number), even) << number;
}

TEST(Utilities, MascotsAndNounsGetTheSamePlaces) {
    Stage stage(R"({"objects": [
        {"name": "mapper", "NounToQuilloPositionMapper": {"quilloPositions": ["a", "b"], "nounPositions": ["c", "d"]}},
        {"name": "a", "position": [1, 0]}, {"name": "b", "position": [2, 0]},
        {"name": "c", "position": [3, 0]}, {"name": "d", "position": [4, 0]}]})");
    auto& mapper = stage.Get<Utilities::NounToQuilloPositionMapper>();
    // The draw has to be in place before the positions are initialised. A single 0 swaps two
    // entries, so b comes before a and, in the same order, d before c.
    stage.Draw({0});
    mapper.InitialiseIdPositions(2, true);
    EXPECT_EQ(mapper.GetAllRandomisedQuilloPositions(), (std::vector<glm::vec3>{{2, 0, 0}, {1, 0, 0}}));
    EXPECT_EQ(mapper.GetAllRandomisedNounPositions(), (std::vector<glm::vec3>{{4, 0, 0}, {3, 0, 0}}));
}

TEST(Utilities, ObjectsMoveToANewParent) {
    // The child's anchors span the holder, so its area is the holder's 40 by 20 plus 100 each way,
    // which makes 140 by 120. Stretching takes that surplus away.
    const char* const scene = R"({"objects": [
        {"name": "holder", "position": [100, 50], "scale": [2, 2], "Rectangle": {"size": [40, 20]}},
        {"name": "child", "position": [10, 0, 5], "Rectangle": {"lowerAnchor": [0, 0], "upperAnchor": [1, 1]}}]})";
    const struct {
        std::function<void(Engine::Rectangle& child, Engine::Ref<Engine::SceneObject> parent)> move;
        glm::vec3 position;
        glm::vec2 size;
    } cases[] = {
        {Utilities::MoveToParentAndStretch, {100, 50, 0}, {40, 20}},
        {Utilities::MoveToParentCenterPosition, {100, 50, 0}, {140, 120}},
        {[](auto& child, auto parent) { Utilities::MoveToParentOrigin(*child.object, parent); },
         {100, 50, 0},
         {140, 120}},
        {[](auto& child, auto parent) { Utilities::MoveToParent(*child.object, parent); }, {10, 0, 5}, {140, 120}},
    };
    for (const auto& [move, position, size] : cases) {
        Stage stage(scene);
        auto& child = stage.Get<Engine::Rectangle>("child");
        move(child, &stage["holder"]);
        EXPECT_EQ(child.object->Parent().Get(), &stage["holder"]);
        // The local scale ends at 1 although the holder is scaled by 2. MoveToParent alone keeps
        // the child's place in the world, (10, 0, 5); the other moves bring it to the holder's.
        EXPECT_EQ(child.object->transform.LocalScale(), glm::vec3(1, 1, 1));
        EXPECT_EQ(child.object->transform.Position(), position);
        EXPECT_EQ(child.Area().Size(), size);
    }
}

TEST(Utilities, SortingLayersAreFoundByAnySpelling) {
    EXPECT_EQ(Utilities::FindSortingLayer({"Default", "Back Ground"}, " back ground\n"), "Back Ground");
    EXPECT_EQ(Utilities::FindSortingLayer({"Default"}, "  "), "");
}

} // namespace
} // namespace Quillo
