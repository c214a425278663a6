/*
 * Tests how an actor moves to its target, pauses on the way, and returns to its place. The apple
 * starts 6 units from the plate at a speed of 3, so the whole way takes about two seconds.
 */
#include "animation/acting/MovingActor.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo::Games {
namespace {

struct MovingActorTest : testing::Test {
    Stage stage{R"({"objects": [{"name": "Apple", "position": [0, 1], "MovingActor": {"speed": 3, "target": "Plate"}},
                                {"name": "Plate", "position": [6, 1]}]})"};
    MovingActor& apple = stage.Get<MovingActor>();
    Engine::Transform& place = stage["Apple"].transform;
    Engine::Transform& plate = stage["Plate"].transform;
};

TEST_F(MovingActorTest, FollowsItsTargetAndStandsStillWhilePaused) {
    stage.Frame();
    const auto move = apple.StartRoutine(apple.Animate());
    stage.Play(1);
    // One second at speed 3 covers half of the 6 units.
    EXPECT_NEAR(place.Position().x, 3, 0.1);

    apple.Pause();
    const glm::vec3 halfway = place.Position();
    stage.Play(1);
    EXPECT_EQ(place.Position(), halfway);

    apple.Resume();
    // The target moves during the walk, and the apple must arrive at the new place exactly.
    plate.SetPosition({3, 5, 0});
    stage.PlayUntil([&] { return !move.IsRunning(); });
    EXPECT_EQ(place.Position(), glm::vec3(3, 5, 0));
}

TEST_F(MovingActorTest, NeedsNoFrameForATargetThatIsNearOrMissing) {
    // 0.4 units away: the routine ends at once, but still puts the apple exactly on the plate.
    plate.SetPosition({0.4, 1, 0});
    EXPECT_FALSE(apple.StartRoutine(apple.Animate()).IsRunning());
    EXPECT_EQ(place.Position(), plate.Position());

    apple.SetTarget(nullptr);
    EXPECT_TRUE(apple.StartRoutine(apple.Animate()).HasFinished());
}

TEST_F(MovingActorTest, GoesBackHidden) {
    stage.Frame();
    place.SetPosition({4, 4, 0});
    apple.StartRoutine(apple.Hide());
    stage.world.StartRoutine(apple.Reset());
    // The place from the scene, not the one set above.
    EXPECT_EQ(place.Position(), glm::vec3(0, 1, 0));
    EXPECT_FALSE(apple.object->IsActive());
}

} // namespace
} // namespace Quillo::Games
