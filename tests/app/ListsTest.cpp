/*
 * Tests the list helpers with scripted random draws, so each shuffle has one exact result.
 */
#include "app/Lists.h"

#include <gtest/gtest.h>

namespace Quillo::Utilities {
namespace {

using Numbers = std::vector<int>;

TEST(Lists, AreShuffledFromTheBackWithOneDrawLessThanItems) {
    Engine::Random::Script draws{0, 2, 0};
    const Numbers list{1, 2, 3, 4};
    // Traced from the back: draw 0 swaps 4 with 1, draw 2 leaves 3 where it is, and draw 0 swaps 2
    // with 4, which gives 2, 4, 3, 1.
    EXPECT_EQ(Randomise(list), (Numbers{2, 4, 3, 1}));
    EXPECT_EQ(Randomise(Numbers{1}), Numbers{1});
    EXPECT_EQ(draws.Left(), 0u);
}

TEST(Lists, OfLightsAreShuffledFromTheFrontWithADrawForEachItem) {
    Engine::Random::Script draws{2, 1, 2};
    Numbers list{1, 2, 3};
    // This one shuffles in place and returns the same list. Draw 2 swaps 1 with 3, and the other
    // two leave their items alone.
    EXPECT_EQ(&RandomiseGameObjectList(list), &list);
    EXPECT_EQ(list, (Numbers{3, 2, 1}));
    EXPECT_EQ(draws.Left(), 0u);
}

TEST(Lists, ArePartedInOrder) {
    EXPECT_EQ(Partition(Numbers{1, 2, 3, 4, 5, 6, 7}, 3), (std::vector<Numbers>{{1, 2, 3}, {4, 5, 6}, {7}}));
    // A length that divides evenly must not add an empty part at the end.
    EXPECT_EQ(Partition(Numbers{1, 2, 3, 4}, 2), (std::vector<Numbers>{{1, 2}, {3, 4}}));
    EXPECT_TRUE(Partition(Numbers{}, 2).empty());
    for (const int none : {0, -3}) EXPECT_THROW(Partition(Numbers{1}, none), std::invalid_argument);
}

} // namespace
} // namespace Quillo::Utilities
