#include "animation/movement/SpineMovementController.h"

#include <gmock/gmock.h>

#include "support/Stage.h"

namespace Quillo::Games {
namespace {

class SpineMovementControllerTest : public testing::Test {
protected:
    SpineMovementControllerTest() {
        stage.world.services->Bind<PauseService>();
        stage.Load(R"({"objects": [{"name": "Bob", "Skeleton": {"asset": "skeletons/child.json"},
            "SpineMovementController": {"skeletonAnimation": "."}}]})");
    }

    SpineMovementController& Bob() { return stage.Get<SpineMovementController>(); }
    Engine::RoutineHandle Wait() { return Bob().StartRoutine(Bob().WaitForAnimationToFinish()); }
    // How many seconds the character needs for them.
    double Play(std::vector<SpineAnimationProperties> animations) {
        Bob().spineAnimationProperties = std::move(animations);
        const double start = stage.world.clock.Now();
        Bob().StartAnimation();
        const auto waiting = Wait();
        stage.PlayUntil([&] { return !waiting.IsRunning(); });
        return stage.world.clock.Now() - start;
    }

    static constexpr double frames = 4.0 / 60;
    Stage stage;
};

// To walk takes a second.
TEST_F(SpineMovementControllerTest, PlaysEachAnimationAsOftenAndAsFastAsItShall) {
    const std::vector<SpineAnimationProperties> twiceThenSlowly = {
        {.animationName = "walk_bob", .timeScale = 2, .loop = true, .numberOfAnimations = 2},
        {.animationName = "walk_bob", .timeScale = 0.5f, .delayToNextAnimation = 0.5f}};
    EXPECT_NEAR(Play(twiceThenSlowly), 1 + 0.5 + 2, frames);
    EXPECT_NEAR(Play({{.animationName = "walk_bob", .numberOfAnimations = 3}}), 3, frames);
    EXPECT_EQ(Play({}), 0);

    // Begun anew on the way, it counts from the beginning.
    Bob().spineAnimationProperties = twiceThenSlowly;
    Bob().StartAnimation();
    stage.Play(0.7);
    EXPECT_NEAR(Play(twiceThenSlowly), 1 + 0.5 + 2, frames);

    auto& pause = stage.world.services->Get<PauseService>();
    Bob().StartAnimation();
    stage.Play(2);
    pause.OnGamePaused();
    stage.Play(5);
    pause.OnGameResumed();
    EXPECT_EQ(stage.Get<Engine::Skeleton>().timeScale, 0.5f);
}

TEST_F(SpineMovementControllerTest, KeepsNobodyWaitingForWhatWillNotEnd) {
    const SpineAnimationProperties forEver{.animationName = "walk_bob", .loop = true, .unlimitedLoop = true};
    Bob().spineAnimationProperties = {forEver};
    Bob().StartAnimation();
    const auto waiting = Wait();
    stage.Play(5);
    EXPECT_TRUE(waiting.IsRunning());
    Bob().SetAnimations({{.animationName = "jump"}});
    stage.Play(2);
    EXPECT_FALSE(waiting.IsRunning());
    EXPECT_EQ(stage.Get<Engine::Skeleton>().animation, "walk_bob") << "the others have not been started";

    EXPECT_NEAR(Play({{.animationName = "fly"}}), 0, frames);
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre(testing::HasSubstr("has no animation \"fly\"")));
}

} // namespace
} // namespace Quillo::Games
