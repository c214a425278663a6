#include "units/touch/DragComponent.h"

#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;

class DragComponentTest : public testing::Test {
protected:
    DragComponentTest() {
        Container& services = *stage.world.services;
        services.Bind<Services::MainCameraService>();
        services.Bind<Overlays::InteractionOverlay>();
        connection = services.Get<Overlays::InteractionOverlay>().OnUserInteraction.Connect(
            [this](Interaction each) { sent.push_back(each); });
        stage.Load(R"({
            "templates": {"target": {"CircleCollider": {"isTrigger": true}}},
            "objects": [
                {"name": "Camera", "Camera": {}},
                {"name": "Table", "position": [4, 0], "template": "target", "CircleCollider": {"radius": 3},
                 "DropComponent": {"dropId": 1}},
                {"name": "Plate", "position": [4, 0], "template": "target", "DropComponent": {"dropId": 2}},
                {"name": "Floor", "position": [0, -4]},
                {"name": "Hat", "position": [-4, 1, 5], "CircleCollider": {"isTrigger": true},
                 "DragComponent": {"dragId": 7}}]})");
        services.Get<Services::MainCameraService>().Add(&stage.Get<Camera>());
        stage.Frame();
    }
    glm::vec3 Hat() { return stage["Hat"].transform.Position(); }

    Stage stage;
    Interactions sent;
    Connection connection;
    const glm::vec3 home{-4, 1, 0};
};

TEST_F(DragComponentTest, AnswersOnATargetAndReturnsFromElsewhere) {
    stage.Drag("Hat", "Floor");
    EXPECT_EQ(Hat(), home);
    EXPECT_TRUE(sent.empty());

    stage.Drag("Hat", "Plate");
    EXPECT_NEAR(glm::distance(Hat(), glm::vec3(4, 0, 0)), 0, 0.01);
    EXPECT_EQ(sent, Interactions{(DropInteraction{7, 2})});

    stage.Get<DragComponent>().ActivateDragging();
    stage.Get<DropComponent>("Plate").Activate(false);
    stage.Drag("Hat", "Plate");
    EXPECT_EQ(sent.back(), (DropInteraction{7, 1}));
    stage.Get<DragComponent>().DeactivateDragging();
    stage.Drag("Hat", "Floor");
    EXPECT_GT(Hat().x, 3);
}

TEST_F(DragComponentTest, FollowsTheFingerInAGameWithoutACamera) {
    stage.world.services->Get<Services::MainCameraService>().ClearMainCamera();
    stage.Drag("Hat", "Plate");
    EXPECT_EQ(sent, Interactions{(DropInteraction{7, 2})});
}

TEST_F(DragComponentTest, LeavingTheLastTargetItIsOverNothing) {
    stage.Drag("Hat", "Plate");
    stage["Floor"].transform.SetPosition({4, 2.5, 0}); // still on the table
    stage.Drag("Hat", "Floor");
    EXPECT_EQ(Hat(), home);
    EXPECT_EQ(sent.size(), 1);

    Destroy(&stage["Table"]);
    stage.Drag("Hat", "Plate");
    Destroy(&stage["Plate"]);
    stage.Frame();
    stage.Drag("Hat", "Floor");
    EXPECT_EQ(Hat(), home);
    EXPECT_EQ(sent.size(), 2);
}

TEST_F(DragComponentTest, ForgetsItsTargetWhileItIsSwitchedOffOrHidden) {
    stage.Drag("Hat", "Plate");
    stage.Get<DragComponent>().DeactivateDragging();
    stage.Frame();
    stage.Get<DragComponent>().ActivateDragging();
    stage.Frame();
    stage.Tap("Hat");

    stage.Drag("Hat", "Plate");
    stage["Hat"].SetActive(false);
    stage["Hat"].transform.SetPosition(home);
    stage.Frame();
    stage["Hat"].SetActive(true);
    stage.Frame();
    stage.Tap("Hat");
    EXPECT_EQ(sent.size(), 2);
}

TEST_F(DragComponentTest, HoldsOnlyWhileItCan) {
    Input& input = stage.world.System<Input>();
    input.Add(PointerChange{PointerChange::Kind::Pressed, stage.OnScreen("Hat")});
    stage.Frame();
    input.Add(PointerChange{PointerChange::Kind::Moved, stage.OnScreen("Floor")});
    stage.Frame();
    const glm::vec3 held = Hat();
    EXPECT_NEAR(held.y, -4, 0.01);

    stage.Get<DragComponent>().SetEnabled(false);
    input.Add(PointerChange{PointerChange::Kind::Released, {0, 0}});
    stage.Frame();
    stage.Get<DragComponent>().SetEnabled(true);
    stage.Play(0.1);
    EXPECT_EQ(Hat(), held);
}

} // namespace
} // namespace Quillo
