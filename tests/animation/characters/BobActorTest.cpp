/*
 * Plays Bob's routines on a small stage and reads the result from the skeleton that he shares with
 * his holder. One object carries both the actor and the character, so a pause can reach the
 * skeleton from either side.
 */
#include "animation/characters/BobActor.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo::Games {
namespace {

struct BobActorTest : testing::Test {
    Stage stage{R"({"objects": [{"name": "Bob", "AudioSource": {}, "Skeleton": {"asset": "skeletons/child.json"},
        "SkeletonHolder": {"skeletonObject": "Bob"}, "BobActor": {"bob": "Bob", "bobPlayer": "Bob"}}]})"};
    // The comma lets one frame pass before the actor is looked up.
    BobActor& bob = (stage.Frame(), stage.Get<BobActor>());
    std::string Animation() const { return bob.bob->Skeleton().animation; }
};

TEST_F(BobActorTest, ForgetsThatHeIsSadWhenThereIsSomethingToDo) {
    bob.StartRoutine(bob.BeSad());
    stage.Play(4);
    EXPECT_EQ(Animation(), "idle_front_bob");

    bob.StartRoutine(bob.BeSad());
    stage.Play(1);
    bob.StartRoutine(bob.Act("jump"));
    stage.Play(0.5);
    EXPECT_EQ(Animation(), "jump");
}

TEST_F(BobActorTest, HangsInTheAirAlsoWhenTheMenuHasBeenOpen) {
    bob.bob->Pause(); // until he lands
    bob.Pause();
    bob.Resume();
    // The holder was paused on its own, so a pause and resume of the actor must leave its time
    // scale at 0.
    EXPECT_EQ(bob.bob->Skeleton().timeScale, 0);
}

} // namespace
} // namespace Quillo::Games
