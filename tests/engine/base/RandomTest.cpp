/*
 * Draws a thousand times to check the limits of random numbers, and checks Script, whose listed
 * results replace the draws in their order.
 */
#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <set>

namespace {

using namespace Engine;

TEST(Random, DrawsEveryValueBelowTheUpperBound) {
    std::set<int> drawn;
    for (int i = 0; i < 1000; ++i) drawn.insert(Random::Between(-1, 3));
    EXPECT_EQ(drawn, (std::set{-1, 0, 1, 2}));
    EXPECT_EQ(Random::Between(5, 5), 5) << "an empty range";
}

TEST(Random, FloatsFillTheirRangeAndComeWholeFromAScript) {
    // Each starts at the opposite end, so the first draw already replaces both.
    float least = 75, most = 65;
    for (int i = 0; i < 1000; ++i) {
        const float drawn = Random::Float(65, 75);
        least = std::min(least, drawn);
        most = std::max(most, drawn);
    }
    EXPECT_GE(least, 65);
    EXPECT_LT(least, 65.5f);
    EXPECT_GT(most, 74.5f);
    EXPECT_LE(most, 75);
    const Random::Script script{65, 75};
    EXPECT_EQ(Random::Float(65, 75), 65);
    EXPECT_EQ(Random::Float(65, 75), 75);
}

TEST(Random, AScriptDecidesTheDrawsAndToleratesNoOthers) {
    const Random::Script script{2, 0, 7};
    EXPECT_EQ(Random::Between(0, 3), 2);
    EXPECT_EQ(Random::Between(0, 1), 0);
    EXPECT_EQ(script.Left(), 1U);
    // The death test draws in a child process, so the 7 is not used up here and the next draw,
    // with 8 as its bound, still gets it.
    EXPECT_DEATH(Random::Between(0, 7), "result 3 is 7, but the draw is from 0, below 7");
    Random::Between(0, 8);
    EXPECT_DEATH(Random::Between(0, 8), "no result left");
}

} // namespace
