#include "app/motion/QuilloAnimation.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using Utilities::QuilloAnimation;

TEST(QuilloAnimation, HasTheChildActIfThereIsOne) {
    Stage stage("skeleton");
    for (const Ref<Skeleton>& child : {stage.world.Find<Skeleton>(), Ref<Skeleton>()}) {
        QuilloAnimation bob(child);
        bob.ResetAnimation();
        const auto entry = bob.AddAnimation(0, QuilloAnimation::animationBobHappy, true, 0);
        bob.SetAnimationName(QuilloAnimation::animationBobWalk);
        bob.SetTimeScale(0);
        bob.SetOrderingLayer(3);
        bob.FlipX(true);
        bob.FlipX(false);
        if (!child) continue;
        EXPECT_GT(entry->seconds, 0);
        EXPECT_EQ(child->animation, "walk_bob");
        EXPECT_EQ(child->timeScale, 0);
        EXPECT_EQ(child->sortingOrder, 3);
        EXPECT_EQ(child->scale, glm::vec2(-1, 1));
    }
}

} // namespace
} // namespace Quillo
