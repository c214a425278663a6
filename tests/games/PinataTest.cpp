#include <gtest/gtest.h>

#include "engine/physics/RigidBody.h"
#include "support/Stage.h"

TEST(Pinata, SwingsAwayFromTheFingerAndOpensLayerByLayer) {
    Stage stage("pinata");
    stage.Play(0.5);
    const auto x = [&] { return stage["Star"].transform.Position().x; };
    const float start = x();
    stage.Tap(stage.OnScreen("Star") + glm::vec2(40, 0));
    stage.Play(0.3);
    EXPECT_LT(x(), start - 0.1);

    const auto open = [&] { return std::pair(stage["Apples"].IsActive(), stage["Cakes"].IsActive()); };
    const std::pair<bool, bool> steps[] = {{false, false}, {true, false}, {true, false},
                                           {true, false},  {true, true},  {true, true}};
    for (const auto& expected : steps) {
        stage.Tap("Star");
        EXPECT_EQ(open(), expected);
    }
}
