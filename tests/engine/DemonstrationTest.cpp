#include <gmock/gmock.h>

#include "engine/draw/Button.h"
#include "engine/draw/Drawing.h"
#include "engine/motion/Skeleton.h"
#include "support/Screen.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

// The stage fails the test when a picture, a clip or anything else is missing.
TEST(Demonstration, ScenesShowWithoutComplaint) {
    for (const char* scene :
         {"buttons", "clip", "languages", "layout", "masks", "skeleton", "splines", "timeline", "trails", "widgets"}) {
        SCOPED_TRACE(scene);
        Stage stage(scene);
        stage.Play(1);
        stage.world.System<Drawing>().Draw(HiddenWindow());
        HiddenWindow().Show();
    }
}

TEST(Demonstration, ClipsAreHeardAndACharacterActsWhenTapped) {
    Stage stage("clip");
    stage.Get<Button>("Sky").clicked.Raise();
    stage.Get<Button>("reset").clicked.Raise();
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("hello", "tune"));
    stage.Play(3);
    stage.Get<Button>("pause").clicked.Raise();
    EXPECT_THAT(stage.Playing(), testing::IsEmpty());

    stage.Load("skeleton");
    stage.Get<Button>("walk_bob").clicked.Raise();
    EXPECT_EQ(stage.Get<Skeleton>().animation, "walk_bob");
}

} // namespace
