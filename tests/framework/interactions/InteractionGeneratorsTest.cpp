/*
 * Checks how taps, drags, drops and touches become interactions that reach the controller. Most
 * tests act on objects as a child would and then read the controller's last interaction; the
 * others read the log, or which objects are left. A collection that holds the interactions in
 * question has to be put into the controller first, and a frame is played before things are tapped
 * or dragged.
 */
#include <gmock/gmock.h>

#include "app/scenes/MainCameraService.h"
#include "framework/interactions/AnsweredStage.h"

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;
using testing::StartsWith;

// A hat to drag, a shelf and a bell; whatever is tapped or dropped is right.
class Room : public AnsweredStage {
public:
    // The four interactions in "All" are the ones this room can send: drag 7 comes from the hat
    // and drop 2 from the shelf, while touching the shelf sends tap 3. The bell starts with tap 1
    // and "Change" turns it into tap 2.
    Room()
        : AnsweredStage(R"({"name": "Camera", "Camera": {}},
            {"name": "All", "SingleInteractionCollectionHumble": {"collectionType": "Set", "interactionConfigs": [
                {"interaction": {"tapId": 1}}, {"interaction": {"tapId": 2}}, {"interaction": {"tapId": 3}},
                {"interaction": {"dragId": 7, "dropId": 2}}]}},
            {"name": "Hat", "position": [-4, 0], "CircleCollider": {"isTrigger": true},
             "DragGeneratorController": {"dragId": 7},
             "GenerateInteractionFromLastCollision": {"unitColliders": [{"collider": "Shelf", "interaction": {"tapId": 3}}]}},
            {"name": "Shelf", "position": [4, 0], "CircleCollider": {"isTrigger": true}, "DropComponent": {"dropId": 2}},
            {"name": "Bell", "position": [0, 3], "CircleCollider": {},
             "InteractionGeneratorController": {"interaction": {"tapId": 1}}},
            {"name": "Touched", "InvokeUnityEventBlock": {"eventsToInvoke": "Hat.GenerateInteractionLastCollision"}},
            {"name": "Change", "SetInteractionForInteractionGeneratorController":
                {"property": "Bell", "interaction": {"tapId": 2}}})") {
        controller.interactionCollectionHumble = &Get<LayeredInteractionCollectionHumble>("All");
        // Generators without a controller of their own in the JSON send to the overlay, so their
        // interactions reach the controller through this connection.
        Service<Overlays::InteractionOverlay>().OnUserInteraction.Add(
            &controller, &InteractionCollectionController::OnUserInteraction);
        Service<Services::MainCameraService>().Add(&Get<Engine::Camera>());
        Frame();
    }
    const Interaction& Answer() const { return controller.LastInteraction(); }
};

TEST(InteractionGenerators, SendWhatIsTapped) {
    Room room;
    room.controller.Disable();
    room.Tap("Bell");
    EXPECT_EQ(room.Answer(), TapInteraction{1});
    // The generator takes its interaction anew at the next tap, so the bell sends 2 although it
    // was loaded with 1.
    room.Get<CommandBlock>("Change").Run();
    room.controller.Enable();
    room.Tap("Bell");
    EXPECT_EQ(room.Answer(), TapInteraction{2});
}

TEST(InteractionGenerators, LetThingsBeDraggedWhileAnAnswerIsWanted) {
    Room room;
    // An exact comparison will do, since a refused drag must leave the hat where it was loaded, at
    // -4.
    const auto isHome = [&] { return room["Hat"].transform.Position().x == -4; };
    room.controller.Disable();
    room.Drag("Hat", "Shelf");
    EXPECT_TRUE(isHome());
    room.controller.Enable();
    // The controller is enabled again by now, so the pause alone must hold the hat back.
    room.Service<PauseService>().OnGamePaused();
    room.Drag("Hat", "Shelf");
    EXPECT_TRUE(isHome());
    room.Service<PauseService>().OnGameResumed();
    room.Drag("Hat", "Shelf");
    // The drop is put together from both sides: 7 from the hat's drag generator and 2 from the
    // shelf's drop component.
    EXPECT_EQ(room.Answer(), (DropInteraction{7, 2}));
    EXPECT_FALSE(isHome());
    // This needs the hat to lie on the shelf from the drag before, as the interaction is chosen by
    // the last thing the hat collided with.
    room.Get<CommandBlock>("Touched").Run();
    EXPECT_EQ(room.Answer(), TapInteraction{3});
}

TEST(InteractionGenerators, WarnOfADropWhereThingsOnlyTouch) {
    AnsweredStage stage(R"(
        {"name": "Shelf", "CircleCollider": {"isTrigger": true}},
        {"name": "Hat", "RigidBody": {"isKinematic": true}, "CircleCollider": {"isTrigger": true},
         "GenerateInteractionFromLastCollision":
            {"controller": "Judge", "unitColliders": [{"collider": "Shelf", "interaction": {"dragId": 7, "dropId": 2}}]}},
        {"name": "Touched", "InvokeUnityEventBlock": {"eventsToInvoke": "Hat.GenerateInteractionLastCollision"}})");
    // Neither object has a position, so they lie on each other, and the short play lets the
    // collision be noticed. The log is emptied afterwards so that just the line from the block
    // remains.
    stage.Play(0.1);
    stage.TakeLog();
    stage.Get<CommandBlock>("Touched").Run();
    EXPECT_THAT(stage.TakeLog(), ElementsAre(StartsWith("Last collision interaction is not a valid interaction : ")));
}

TEST(InteractionGenerators, SendWhatWasDroppedAndWhereIsKnownByThen) {
    AnsweredStage stage(R"(
        {"name": "All", "SingleInteractionCollectionHumble": {"interactionConfigs": [{"interaction": {"dragId": 2, "dropId": 2}}]}},
        {"name": "Ball", "position": [-4, 0], "CircleCollider": {"isTrigger": true},
         "SpriteDragController": {"dragId": 2, "onDropItem": ["Answer.Generate", "Then.Run"]}},
        {"name": "Box", "position": [4, 0], "CircleCollider": {"isTrigger": true}, "SpriteDropController": {"dropId": 2}},
        {"name": "Zones", "MatchingDragDropController": {"dragItems": ["Ball"], "dropZones": ["Box"]}},
        {"name": "Answer", "DynamicDropInteractionGeneratorController": {"controller": "Judge"}},
        {"name": "Then", "RunBlockController": {"blockHolder": "In the box"}},
        {"name": "In the box", "IfLastAcceptedDropZoneIsGate": {"dragDropController": "Zones", "acceptableDropId": 2},
         "InvokeUnityEventBlock": {"eventsToInvoke": {"Ann.Say": "into the box"}}})");
    // Drag 2 on drop 2 has to be in the controller's collection before the ball is dropped.
    stage.controller.interactionCollectionHumble = &stage.Get<LayeredInteractionCollectionHumble>("All");
    stage.Frame();
    stage.Drag("Ball", "Box");
    EXPECT_EQ(stage.controller.LastInteraction(), (DropInteraction{2, 2}));
    // The handlers of onDropItem run while the drop is being handled, and the gate asks Zones for
    // the last accepted drop zone. Were the zone noted after the handlers, the gate would stay
    // closed and nothing would be told.
    EXPECT_EQ(stage.Told(), "into the box");
}

TEST(InteractionGenerators, NumberSomeThingsAtRandom) {
    std::string things;
    for (const char* name : {"A", "B", "C"}) {
        // Doubled braces are how fmt writes a single one. The comma at the end joins the list to
        // the object that follows.
        things += fmt::format(R"({{"name": "{0}", "InteractionGeneratorController": {{}}}}, )", name);
    }
    AnsweredStage stage(things +
                        R"({"name": "Number", "DynamicInteractionToUnitHolderController": {"totalPlayableUnits": 2,
        "mapper": [{"dynamicController": "A", "unitHolder": "A"}, {"dynamicController": "B", "unitHolder": "B"},
                   {"dynamicController": "C", "unitHolder": "C"}]}})");
    // The draws are fixed before the block runs. Two of the three units may stay, and with two
    // draws of 0 these are A and C; B is removed from the world, not just hidden.
    stage.Draw({0, 0});
    stage.Get<CommandBlock>("Number").Run();
    stage.Frame();
    EXPECT_TRUE(stage["A"].IsActive());
    EXPECT_EQ(stage.world.FindObject("B"), nullptr);
    EXPECT_TRUE(stage["C"].IsActive());
}

} // namespace
} // namespace Quillo::Zorbel
