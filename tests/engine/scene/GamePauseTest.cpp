/*
 * Checks that a pause holds back skeletons, bodies, directors and animators in the scene of the
 * game, while a menu loaded outside it moves on. After the pause ends, all that was held runs to
 * its end.
 */
#include "engine/scene/GamePause.h"

#include <gtest/gtest.h>

#include "engine/motion/Animator.h"
#include "engine/motion/Director.h"
#include "engine/motion/Skeleton.h"
#include "support/Stage.h"

namespace {

using namespace Engine;

TEST(GamePause, HoldsWhatMovesInTheScenesOfTheGame) {
    Stage stage(R"({"objects": [{"name": "Menu",
        "Animator": {"layers": [{"Open": {"seconds": 1, "motions": [{"object": ".", "position": [[0, 0, 0], [1, 3, 0]]}]}}]}}]})");
    stage.Get<Animator>().Play("Open");
    // What is loaded from here on gets the game's container. The menu was loaded before and so
    // doesn't belong to the game.
    stage.services = stage.world.MakeContainer();
    stage.Load(R"({"objects": [
        {"name": "Bob", "Skeleton": {"asset": "skeletons/child.json", "animation": "happy_front_bob"}},
        {"name": "Apple", "RigidBody": {}},
        {"name": "Sun", "Director": {"playWhenShown": true},
         "MotionTrack": {"motions": [{"object": ".", "position": [[0, 0, 0], [1, 0, 2]]}]}},
        {"name": "Moon", "Director": {}, "MotionTrack": {"motions": [{"object": ".", "position": [[0, 0, 0], [1, 0, 2]]}]}},
        {"name": "Door", "Animator": {"layers": [{"Open": {"seconds": 1, "motions": [{"object": ".", "turn": [[0, 0], [1, 90]]}]}}]}}]})");
    stage.Get<Animator>("Door").Play("Open");
    bool isHappy = false;
    // Has to be kept: the handler goes with its connection.
    const Connection end = stage.Get<Skeleton>().completed.Connect([&](const auto&) { isHappy = true; });
    // True as soon as one of the five has moved, so a single check covers them all.
    const auto moved = [&] {
        return isHappy || stage["Apple"].transform.Position().y < 0 || stage["Door"].transform.Rotation().z != 0 ||
               stage["Sun"].transform.Position().y > 0 || stage["Moon"].transform.Position().y > 0;
    };

    stage.world.System<GamePause>().Begin();
    // Started during the pause, it must wait as well and begin when the pause ends.
    stage.Get<Director>("Moon").Play();
    stage.Play(5);
    EXPECT_FALSE(moved());
    // The menu's key at 1 second has x = 3, so it was played through during the pause.
    EXPECT_EQ(stage["Menu"].transform.Position().x, 3);

    stage.world.System<GamePause>().End();
    stage.Play(5);
    EXPECT_TRUE(isHappy);
    EXPECT_LT(stage["Apple"].transform.Position().y, 0);
    EXPECT_EQ(stage["Door"].transform.Rotation().z, 90);
    EXPECT_EQ(stage["Sun"].transform.Position().y, 2);
    EXPECT_EQ(stage["Moon"].transform.Position().y, 2);
}

} // namespace
