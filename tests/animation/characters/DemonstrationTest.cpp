/*
 * Plays the scenes "drag" and "steps" from start to end as a child would see them, and checks
 * positions, scales and stars on the way. The first is driven by drags, the second runs by itself,
 * so its test waits for one event and then looks at what the others have done by then.
 */
#include <gtest/gtest.h>

#include "engine/motion/Skeleton.h"
#include "support/Stage.h"

namespace {

TEST(Demonstration, ToysGoToTheAnimalsThatWantThem) {
    Stage stage("drag");
    stage.Frame();
    const glm::vec3 home = stage["fish"].transform.Position();
    // The dog doesn't take the fish, which must be back at exactly its old place within 2 seconds.
    stage.Drag("fish", "dog/Bowl");
    stage.Play(2);
    EXPECT_EQ(stage["fish"].transform.Position(), home);
    EXPECT_FALSE(stage["dog/Star"].IsActive());

    stage.Drag("fish", "cat/Bowl");
    EXPECT_TRUE(stage["cat/Star"].IsActive());
    // The friend shrinks for a moment after the right drop and ends at exactly its full size.
    stage.Play(0.15);
    EXPECT_LT(stage["Friend"].transform.LocalScale().x, 0.9f);
    stage.Play(2);
    EXPECT_EQ(stage["Friend"].transform.LocalScale().x, 1);
    EXPECT_NE(stage["fish"].transform.Position(), home);
}

// Each waits for the one before.
TEST(Demonstration, ABallABoyABeeAndAFlowerMoveInTurn) {
    Stage stage("steps");
    const auto place = [&](const char* name) { return stage[name].transform.Position(); };
    const glm::vec3 hive = place("bee");
    stage.Play(1.4);
    auto& bob = stage.Get<Engine::Skeleton>();
    EXPECT_EQ(bob.animation, "");
    stage.PlayUntil([&] { return bob.animation == "happy_front_bob"; });
    // When Bob becomes happy, the ball has already arrived and the bee hasn't left yet.
    EXPECT_EQ(place("ball"), glm::vec3(-4.6f, -3.2f, 0));
    EXPECT_EQ(place("bee"), hive);
    stage.PlayUntil([&] { return place("bee").y < -0.5f; });
    EXPECT_NEAR(stage["flower"].transform.LocalScale().x, 0.5, 0.01);
    stage.Play(1.2);
    EXPECT_NEAR(stage["flower"].transform.LocalScale().x, 1, 0.01);
}

} // namespace
