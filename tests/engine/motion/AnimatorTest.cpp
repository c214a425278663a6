/*
 * Plays named states of an Animator on small scenes written as JSON and checks the pose of the
 * moved object after a given time. Each key of a motion starts with its time, and the positions
 * that follow are added to the place the object has in the scene. The first case follows two
 * layers that move the same object, the others cover a state without length, looping, speed and
 * the count of passes shown.
 */
#include "engine/motion/Animator.h"

#include <gmock/gmock.h>

#include "support/Stage.h"

using namespace Engine;

namespace {

TEST(Animator, ShowsAStateFromItsBeginningToItsEnd) {
    Stage stage(R"({ "objects": [
        { "name": "Wipe",
          "Animator": { "layers": [
              { "Down": { "seconds": 0.5, "motions": [ { "object": "Blind", "position": [[0, 0, 0], [0.5, 0, -8]] } ] } },
              { "Up": { "seconds": 0.2, "motions": [ { "object": "Blind", "position": [[0, 0, -8], [0.2, 0, 0]] } ] },
                "Turn": { "seconds": 0.1, "motions": [ { "object": "Blind", "turn": [[0.1, 90]] } ] } } ] },
          "children": [ { "name": "Blind", "position": [3, 8, 1] } ] } ] })");
    Animator& animator = stage.Get<Animator>();
    const Transform& blind = stage["Blind"].transform;

    animator.Play("Down");
    EXPECT_EQ(blind.LocalPosition(), glm::vec3(3, 8, 1));
    stage.Play(0.25);
    // Halfway through its 0.5 seconds "Down" has added -4 to the 8 of the scene.
    EXPECT_NEAR(blind.LocalPosition().y, 4, 0.01f);
    // Playing the state that already runs starts it over: after another 0.25 seconds y is 4 again,
    // where going on would have brought it to 0.
    animator.Play("Down");
    stage.Play(0.25);
    EXPECT_NEAR(blind.LocalPosition().y, 4, 0.01f);
    stage.Play(1);
    EXPECT_EQ(blind.LocalPosition(), glm::vec3(3, 0, 1));

    animator.Play("Up");
    animator.SetEnabled(false);
    stage.Play(1);
    // A disabled animator stands still. "Up" begins at 8 - 8 = 0, and only after enabling does it
    // go on to 8.
    EXPECT_EQ(blind.LocalPosition(), glm::vec3(3, 0, 1));
    animator.SetEnabled(true);
    stage.Play(1);
    EXPECT_EQ(blind.LocalPosition(), glm::vec3(3, 8, 1));
    animator.Play("Turn");
    stage.Play(1);
    EXPECT_EQ(blind.LocalPosition(), glm::vec3(3, 8, 1));
    EXPECT_EQ(blind.LocalRotation().z, 90);

    animator.SetEnabled(false);
    animator.Play("Up");
    animator.SetEnabled(true);
    // No frame has passed since enabling: the first pose of a state chosen while disabled is shown
    // at once.
    EXPECT_EQ(blind.LocalPosition(), glm::vec3(3, 0, 1));

    animator.Play("Sideways");
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("Animator of Wipe has no state \"Sideways\""));
}

TEST(Animator, IsAtTheEndOfAStateThatTakesNoTime) {
    Stage stage(R"({ "objects": [ { "name": "Blind", "Animator": { "layers": [ { "Down": {
        "seconds": -1, "motions": [ { "object": "Blind", "position": [[0, 0, 0], [0.5, 0, -8]] } ] } } ] } } ] })");
    // The length is refused with a message, but the state stays playable. It counts as finished
    // from the start, so the pose of its last key is shown although that key lies at 0.5 seconds.
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre(testing::HasSubstr("\"Down\" can't take -1 seconds")));
    stage.Get<Animator>().Play("Down");
    stage.Play(0.1);
    EXPECT_EQ(stage["Blind"].transform.LocalPosition().y, -8);
    EXPECT_EQ(stage.Get<Animator>().PassesShown(), 1);
}

TEST(Animator, HoldsLoopsAndTellsHowFarItIs) {
    Stage stage(R"({ "objects": [ { "name": "Star", "Animator": { "layers": [ {
        "Spin": { "seconds": 1, "loop": true, "motions": [ { "object": "Star", "turn": [[0, 0], [1, 90]] } ] },
        "Shine": { "seconds": 1 } } ] } } ] })");
    Animator& star = stage.Get<Animator>();
    const auto turned = [&] { return stage["Star"].transform.LocalRotation().z; };
    // With nothing played yet it counts as complete, so waiting for 1 doesn't hang.
    EXPECT_EQ(star.PassesShown(), 1);
    star.Play("Spin");
    EXPECT_EQ(star.PassesShown(), 0);
    stage.Play(2.5);
    EXPECT_NEAR(star.PassesShown(), 2.5, 0.01);
    // 2.5 passes leave the third one half done, which is 45 of 90 degrees.
    EXPECT_NEAR(turned(), 45, 1);
    star.speed = 0;
    stage.Play(0.3);
    EXPECT_NEAR(turned(), 45, 1);
    star.speed = 2;
    stage.Play(0.2);
    // Speed 2 makes 0.4 passes out of 0.2 seconds: 2.5 + 0.4 = 2.9.
    EXPECT_NEAR(star.PassesShown(), 2.9, 0.01);
    star.Stop();
    stage.Play(1);
    // Stopping leaves the object as it was last shown, at about 0.9 * 90 = 81 degrees.
    EXPECT_GT(turned(), 80);
    star.Play("Shine");
    stage.Play(0.3);
    EXPECT_NEAR(star.PassesShown(), 0.6, 0.01);
    stage.Play(0.3);
    // At speed 2 this would be 1.2 passes, but a state that doesn't loop ends at 1.
    EXPECT_EQ(star.PassesShown(), 1);
}

} // namespace
