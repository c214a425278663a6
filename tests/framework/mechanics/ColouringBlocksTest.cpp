/*
 * Checks that objects, or just their children, are shown and hidden by tag.
 */
#include <gtest/gtest.h>

#include "framework/ActivityStage.h"
#include "framework/core/Block.h"

namespace Quillo::Zorbel {
namespace {

TEST(ColouringBlocks, ShowAndHideByTag) {
    ActivityStage stage;
    stage.Load(R"({"objects": [
        {"name": "Red", "tag": "crayon", "children": [{"name": "Tip"}]}, {"name": "Blue", "tag": "crayon"}, {"name": "Page"},
        {"name": "Tips", "ActivateChildrenGameObjectsByTags": {"tags": {"crayon": false}}},
        {"name": "All", "ActivateGameObjectsByTags": {"tags": {"nothing": true, "crayon": false}}}]})");
    stage.Get<CommandBlock>("Tips").Run();
    // The crayon itself stays visible; just what hangs below it is hidden.
    EXPECT_FALSE(stage["Tip"].IsActive());
    EXPECT_TRUE(stage["Red"].IsActive());
    auto& all = stage.Get<CommandBlock>("All");
    // A tag that no object has, like "nothing", does not keep the other tags from being applied.
    all.Run();
    EXPECT_FALSE(stage["Red"].IsActive() || stage["Blue"].IsActive());
    EXPECT_TRUE(stage["Page"].IsActive());
    // The block has done its work at once but counts as running until the next frame.
    EXPECT_TRUE(all.IsRunning());
    stage.Frame();
    EXPECT_FALSE(all.IsRunning());
}

} // namespace
} // namespace Quillo::Zorbel
