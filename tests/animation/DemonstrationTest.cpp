/*
 * Plays the drag scene as a child would, with a wrong drop and then a right one.
 */
#include <gtest/gtest.h>

#include "support/Stage.h"

namespace {

TEST(Demonstration, ToysGoToTheAnimalsThatWantThem) {
    Stage stage("drag");
    stage.Frame();
    const glm::vec3 home = stage["fish"].transform.Position();
    stage.Drag("fish", "dog/Bowl");
    stage.Play(2);
    EXPECT_EQ(stage["fish"].transform.Position(), home);
    EXPECT_FALSE(stage["dog/Star"].IsActive());

    stage.Drag("fish", "cat/Bowl");
    EXPECT_TRUE(stage["cat/Star"].IsActive());
    // Friend shrinks briefly after the right drop and has its full size again two seconds later.
    stage.Play(0.15);
    EXPECT_LT(stage["Friend"].transform.LocalScale().x, 0.9f);
    stage.Play(2);
    EXPECT_EQ(stage["Friend"].transform.LocalScale().x, 1);
    EXPECT_NE(stage["fish"].transform.Position(), home);
}

} // namespace
