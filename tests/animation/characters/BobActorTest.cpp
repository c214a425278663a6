#include "animation/characters/BobActor.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo::Games {
namespace {

TEST(BobActor, ForgetsThatHeIsSadWhenThereIsSomethingToDo) {
    Stage stage(R"({"objects": [{"name": "Bob", "AudioSource": {}, "Skeleton": {"asset": "skeletons/child.json"},
        "SkeletonHolder": {"skeletonObject": "Bob"}, "BobActor": {"bob": "Bob", "bobPlayer": "Bob"}}]})");
    stage.Frame();
    auto& bob = stage.Get<BobActor>();
    const auto animation = [&] { return bob.bob->Skeleton().animation; };

    bob.StartRoutine(bob.BeSad());
    stage.Play(4);
    EXPECT_EQ(animation(), "idle_front_bob");

    bob.StartRoutine(bob.BeSad());
    stage.Play(1);
    bob.StartRoutine(bob.Act("jump"));
    stage.Play(0.5);
    EXPECT_EQ(animation(), "jump");
}

} // namespace
} // namespace Quillo::Games
