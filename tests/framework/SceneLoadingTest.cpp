/*
 * Loads activities made of several scenes and checks which scenes are open, which room can be seen
 * and what was told on the way. Scenes are JSON, defined by name in the stage's world or given to
 * Load directly, and time is played afterwards because loading runs over frames. The tests of the
 * rooms are followed by some for trigger routing and for templates placed in a running scene.
 * Told() hands over what was heard since its last call, so a check covers just the steps since
 * then.
 */
#include <gmock/gmock.h>

#include "engine/scene/SceneFile.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "framework/core/MasterGameController.h"
#include "framework/core/MasterSceneLoadingController.h"
#include "support/AssetsFolder.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

// An activity of three rooms. Each tells what it hears.
class Rooms : public testing::Test {
protected:
    // In the loading callbacks the store gets the component "rooms" before Rooms.OnLoad brings in
    // the scenes. When all is loaded, "go" is passed to Rooms.Trigger, which hands it to the
    // rooms.
    Rooms() {
        stage.world.scenes.Define("master", Engine::ReadScene(R"({"objects": [
            {"name": "Activity", "SaveComponentToStore": {"variables": {"rooms": "Rooms.MasterSceneLoadingController"}},
             "MasterGameController": {"loadingCallbacks": ["Activity.Load", "Rooms.OnLoad"],
                "unloadingCallbacks": ["Rooms.OnUnload"], "loadedEventId": "go", "onLoaded": "Rooms.Trigger"},
             "PauseBindingHandler": {}},
            {"name": "Rooms", "MasterSceneLoadingController": {"gameScenes": ["hall", "kitchen", "garden"]}}]})",
                                                              "master"));
        for (const char* room : {"hall", "kitchen", "garden"}) {
            // The room's name goes into three places of the text. In the hall the trigger "to
            // hall" starts Enter, which switches to the hall and then sends "welcome" to the
            // rooms.
            stage.world.scenes.Define(room, Engine::ReadScene(std::string(R"({"objects": [
                {"name": ")") + room + R"(", "GameSceneController": {"uiCamera": "Eye", "toHide": ["Things"],
                    "onLoad": ["Voice.Activate"], "onTrigger": ["Voice.Say", "Trigger"]},
                 "SceneTriggerRouter": {"paths": [{"trigger": "to )" +
                                                                  room + R"(", "node": "Enter"},
                    {"node": "Enter"}, {"trigger": "go"}, {"trigger": "welcome"}]}},
                {"name": "Voice", "Speaker": {"text": ")" + room + R"("}}, {"name": "Things"},
                {"name": "Eye", "Camera": {}},
                {"name": "Enter", "TriggerGameSceneSwitchBlock": {"switchToThis": true},
                 "TriggerGlobalRouterBlock": {"trigger": "welcome"}}]})",
                                                              room));
        }
    }

    // The scenes whose things can be seen.
    std::string Shown() {
        std::string shown;
        for (const auto& scene : stage.world.scenes.All()) {
            for (const auto& root : scene->Roots()) {
                if (root->name == "Things" && root->IsActive()) shown += scene->name + " ";
                if (root->name == "Eye" && root->IsActive()) shown += "with a camera ";
            }
        }
        return shown;
    }

    ActivityStage stage;
};

TEST_F(Rooms, AreLoadedInTurnAndShownOneAtATime) {
    stage.Load("master");
    stage.Play(2);
    // A room is heard twice before the next one starts, so they load one after another. Then "go"
    // comes three times, since hidden rooms hear a trigger as well as the one that is shown.
    EXPECT_EQ(stage.Told(), "hall… | hall | kitchen… | kitchen | garden… | garden | shown | go | go | go");
    EXPECT_EQ(Shown(), "hall with a camera ");
    auto& rooms = stage.Get<MasterSceneLoadingController>();
    rooms.Switch("kitchen");
    rooms.Switch("kitchen");
    EXPECT_EQ(Shown(), "kitchen with a camera ");
    rooms.Trigger("to garden");
    EXPECT_EQ(Shown(), "garden with a camera ");
    // Three rooms say "to garden", but just the garden has a path with that trigger. Its Enter
    // switches to it and sends "welcome", which is heard in three rooms again.
    EXPECT_EQ(stage.Told(), "to garden | to garden | to garden | welcome | welcome | welcome");
    EXPECT_EQ(FailureOf([&] { rooms.Switch("attic"); }),
              "Could not find game scene (attic) in map of count: 3. MS = master");

    stage.Get<MasterGameController>().End();
    stage.Play(1);
    EXPECT_EQ(stage.Told(), "End | left by ExitGame");
    EXPECT_EQ(stage.world.scenes.All().size(), 1u);
    EXPECT_EQ(rooms.CurrentScene(), "");
    // The master scene is still open, so the reference from before holds. The routine has begun
    // but no time is played yet, and in this state a switch is refused; the two seconds below let
    // it finish.
    rooms.StartRoutine(rooms.OnLoad());
    EXPECT_EQ(FailureOf([&] { rooms.Switch("hall"); }),
              "Trying to get game scenes scene when not all game scenes have been fully loaded. State = Loading, "
              "MS = master, Scene = hall");
    stage.Play(2);
    EXPECT_EQ(Shown(), "hall with a camera ");
}

TEST_F(Rooms, CloseWithTheirActivityWhateverHappens) {
    stage.Load("master");
    // The first test gives loading two seconds, so the master goes away early here. A second later
    // no room may be open, not even one that was still on its way.
    stage.Play(0.7);
    stage.world.scenes.Unload("master");
    stage.Play(1);
    EXPECT_EQ(stage.world.scenes.All().size(), 0u);
    stage.Told();

    // This kitchen is an empty scene without a controller. The hall comes before it in the list,
    // so there is a room to close even after loading went wrong.
    stage.world.scenes.Define("kitchen", [](Engine::Scene&) {});
    stage.Load("master");
    stage.Play(2);
    EXPECT_THAT(stage.Told(), testing::AllOf(testing::HasSubstr("Cannot find Game Scene Controller in kitchen"),
                                             testing::EndsWith("passed over")));
    stage.world.scenes.Unload("master");
    EXPECT_EQ(stage.world.scenes.All().size(), 0u);
}

// A master among its own rooms would load itself again without end, so it is refused; the count of
// one shows that no second copy came in.
TEST_F(Rooms, AreNotTheMasterSceneItself) {
    stage.world.scenes.Define("endless", Engine::ReadScene(R"({"objects": [{"name": "Activity",
        "MasterGameController": {"loadingCallbacks": ["Activity.OnLoad"]},
        "MasterSceneLoadingController": {"gameScenes": ["endless"]}}]})",
                                                           "endless"));
    stage.Load("endless");
    stage.Play(1);
    EXPECT_THAT(stage.Told(), testing::HasSubstr("endless can't be one of its own game scenes"));
    EXPECT_EQ(stage.world.scenes.All().size(), 1u);
}

// Two paths share the trigger "go" and both start, Ann before Bob as in the list. "Go" differs by
// its capital letter and starts nobody, otherwise Ann would be heard twice.
TEST(TriggerRouting, StartsBlocksAndCallsOperations) {
    ActivityStage stage;
    stage.Load(R"({"objects": [{"name": "Ann", "Speaker": {"text": "Ann"}}, {"name": "Bob", "Speaker": {"text": "Bob"}},
        {"name": "Router", "SceneTriggerRouter": {"paths": [
            {"trigger": "go", "node": "Ann"}, {"trigger": "Go", "node": "Ann"}, {"trigger": "go", "node": "Bob"}]},
         "SceneTriggerDemux": {"paths": [{"trigger": "go", "callbacks": "Ann.Say"}, {"callbacks": "Ann.Say"}]}},
        {"name": "Local", "TriggerLocalRouterBlock": {"trigger": "go", "routers": ["Router"]},
         "InvokeUnityEventBlock": {"eventsToInvoke": [{"Router.SceneTriggerDemux.Trigger": "go"},
                                                      {"Router.SceneTriggerDemux.Trigger": ""}]}},
        {"name": "Start", "RunBlockController": {"blockHolder": "Local", "runOnStart": true}}]})");
    stage.Frame();
    EXPECT_EQ(stage.Told(), "Ann… | Bob… | go");
}

TEST(EnvironmentPrefabLoadingController, PlacesACopyOfATemplate) {
    AssetsFolder assets;
    assets.Put("rooms/hall.json", R"({"objects": [{"name": "Door", "position": [1, 0]}]})");
    ActivityStage stage;
    stage.Load(R"({"objects": [{"name": "Root", "position": [2, 0]},
        {"name": "Attic", "EnvironmentPrefabLoadingController": {"path": "rooms/", "id": "attic", "root": "Root"}},
        {"name": "Hall", "EnvironmentPrefabLoadingController": {"path": "rooms/", "id": "hall", "root": "Root"}},
        {"name": "Load", "InvokeUnityEventBlock": {"eventsToInvoke": ["Attic.Load", "Hall.Load"]}}]})");
    // No file is put there for the attic, and its load comes first, so a template that can't be
    // found must not stop the next one. The door's place counts from its parent: 2 and 1 give 3.
    stage.Get<CommandBlock>("Load").Run();
    stage.PlayUntil([&] { return stage["Root"].ChildCount() > 0; });
    EXPECT_EQ(stage["Root/Door"].transform.Position().x, 3);
    EXPECT_EQ(stage["Root"].ChildCount(), 1u);
}

TEST(EnvironmentPrefabLoadingController, BringsThePicnicOfItsScene) {
    Stage stage("surroundings");
    stage.Frame();
    stage.Tap("picnic button");
    stage.PlayUntil([&] { return stage["picnic"].ChildCount() > 0; });
    EXPECT_TRUE(stage["Picnic/cake"].IsActiveInScene());
    EXPECT_FALSE(stage["picnic button"].IsActive());
}

} // namespace
} // namespace Quillo::Zorbel
