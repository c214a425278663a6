/*
 * Runs blocks in small scenes and compares the log with the lines they should leave. Most scenes
 * let a RunBlockController or a touch start a tree of blocks, where a failure becomes a line of
 * the log and the tree goes on. Others call Run on a single block, to see the failure itself or
 * what it does with things from the store. A Speaker serves as the voice, and as the block that
 * takes time.
 */
#include <gtest/gtest.h>

#include "app/lesson/GameUiOverlay.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

// A block with a service of its own, besides the store.
class OpenMenuBlock : public CommandBlock {
public:
    // Asks for the overlay alone. The store that Run uses comes from CommandBlock, so a Construct
    // of one's own doesn't cost a block its store.
    void Construct(Overlays::GameUiOverlay& gameUi) { ui = &gameUi; }
    void Run() override {
        ui->Pause();
        store->Save("menu", "open");
    }

private:
    Ref<Overlays::GameUiOverlay> ui;
};

// Scenes can name the block from here on, as the first test does.
COMPONENT(OpenMenuBlock, CommandBlock)

TEST(Blocks, HaveTheStoreBesidesServicesOfTheirOwn) {
    ActivityStage stage;
    const auto paused = stage.Service<Overlays::GameUiOverlay>().OnPaused.Connect([] { Engine::Log::Info("paused"); });
    // The first block pauses, which logs "paused", and saves "open" as "menu". The first gate
    // finds that value and lets "a" through; the second wants "shut", so "b" is not said. Voice
    // stands outside Story: its Speaker is there to be called and doesn't run.
    stage.Load(R"({"objects": [{"name": "Voice", "Speaker": {}},
        {"name": "Story", "RunBlockController": {"blockHolder": "Story", "runOnStart": true}, "blocks": [
            {"OpenMenuBlock": {}}, {"IfStringIsGate": {"variableName": "menu", "value": "open"}},
            {"InvokeUnityEventBlock": {"eventsToInvoke": {"Voice.Say": "a"}}},
            {"IfStringIsGate": {"variableName": "menu", "value": "shut"}},
            {"InvokeUnityEventBlock": {"eventsToInvoke": {"Voice.Say": "b"}}}]}]})");
    stage.Frame();
    EXPECT_EQ(stage.Told(), "paused | a");
}

TEST(Blocks, RunInTheOrderOfTheirTreeUpToClosedGates) {
    ActivityStage stage;
    // Each "says" node logs its own name, so the log shows the path through the tree: a node's
    // blocks, then its children, then the next sibling. Node "a" runs although it is inactive. The
    // gate of "b" finds no true value, so "b" is said, since its command comes before the gate,
    // but not "b1". A closed gate shuts off its own node and children only: "c" still follows. In
    // "e" the failing command is passed over, the failing gate keeps "e1" out, and the disabled
    // command of "d" says nothing.
    stage.Load(R"({"templates": {
        "says": {"name": "{text}", "InvokeUnityEventBlock": {"eventsToInvoke": {"Voice.Say": "{text}"}}}},
    "objects": [{"name": "Voice", "Speaker": {}},
        {"name": "Start", "RunBlockController": {"blockHolder": "Story", "runOnStart": true}},
        {"template": "says", "with": {"text": "Story"}, "children": [
            {"template": "says", "with": {"text": "a"}, "active": false, "Speaker": {"text": "slow"},
             "children": [{"template": "says", "with": {"text": "a1"}}]},
            {"template": "says", "with": {"text": "b"}, "IfBoolIsGate": {"boolValue": true}, "children": [
                {"template": "says", "with": {"text": "b1"}}]},
            {"template": "says", "with": {"text": "c"}, "IfBoolIsGate": {"boolValue": true, "enabled": false}},
            {"name": "e", "InvokeUnityEventBlock": {"eventsToInvoke": "Voice.Fail"}, "Speaker": {"text": "after"},
             "TotalRemainingChildren": {"count": 0}, "children": [{"template": "says", "with": {"text": "e1"}}]},
            {"template": "says", "with": {"text": "d"}, "InvokeUnityEventBlock": {"enabled": false}}]}]})");
    stage.Frame();
    EXPECT_EQ(stage.Told(), "Story | a | slow…");
    // Covers the two Speakers, "slow" and "after", that take 0.5 seconds one after the other.
    stage.Play(1.1);
    EXPECT_EQ(stage.Told(),
              "slow | a1 | b | c | InvokeUnityEventBlock of Story/e: no voice | after… | after | "
              "TotalRemainingChildren of Story/e: TotalRemainingChildren.parent of Story/e is absent")
        << "a command that fails is passed over, a gate that fails is closed";
}

TEST(Blocks, AreStartedByTouchesAndByOtherBlocks) {
    ActivityStage stage;
    stage.Load(R"({"objects": [
        {"name": "Ann", "Speaker": {"text": "Ann"}}, {"name": "Bob", "Speaker": {"text": "Bob", "fails": true},
            "children": [{"name": "After", "Speaker": {"text": "after"}}]},
        {"name": "Both", "ActivateControllerBlock": {"blocks": ["Bob", "Ann"]}, "children": [
            {"name": "Next", "InvokeUnityEventBlock": {"eventsToInvoke": {"Ann.Say": "next"}}}]},
        {"name": "Ball", "CircleCollider": {}, "RunBlockController": {"blockHolder": "Both"},
         "OnEventTriggerActivateControllerBlock": {"enableEvents": [
            {"mouseEvents": "OnMouseUp", "eventsToInvoke": "Ball.Run"}, {"eventsToInvoke": {"Ann.Say": "down"}}]}},
        {"name": "Bell", "position": [3, 0], "CircleCollider": {}, "ColliderClickBlockTrigger": {"blocks": ["Ann"]}}]})");
    stage.Frame();
    EXPECT_EQ(stage.Told(), "");
    // A tap is a press and a release. "down" belongs to the press and comes first although it is
    // listed second; the release calls Ball.Run, which starts Both. ActivateControllerBlock
    // doesn't wait for Bob and Ann, so "next" is said while both are still speaking.
    stage.Tap("Ball");
    EXPECT_EQ(stage.Told(), "down | Bob… | Ann… | next");
    // Bob fails at 0.5 seconds, and his child then takes another 0.5, so both fit into this
    // second.
    stage.Play(1);
    EXPECT_EQ(stage.Told(), "Speaker of Bob: no voice | Ann | after… | after") << "a block that fails holds nobody up";
    stage.Tap("Bell");
    EXPECT_EQ(stage.Told(), "On Mouse Down | Ann…");
}

TEST(Blocks, SayWhatIsMissing) {
    // Each block is given a key that nothing was saved under, or null for what it works on, and
    // has to name the lack in exactly these words.
    const struct {
        const char *block, *missing;
    } cases[]{
        {R"("SetClipsFromResourceBlock": {"storeKeyForResource": "hat"})",
         "Resource Id: hat could not be fetched from store as IAudioClipsAudioAssetResource"},
        {R"("SetSpriteFromResourceBlock": {"storeKeyForResource": "hat"})",
         "Resource Id: hat could not be fetched from store as UnitAssetResource"},
        {R"("SetDynamicSceneFromResourceBlock": {"storeKeyForResource": "hat"})",
         "Could not find scene name at resource hat"},
        {R"("SetActorAssetFromResourceBlock": {"storeKeyForResource": "hat"})",
         "Couldn't fetch hat from Game Object Static Asset resource loader"},
        {R"("SaveTargetsToStoreBlock": {"mapperKey": "hat"})", "Could not find mapper with key: hat in scene: test"},
        {R"("UpdateLoggingMapsBlock": {"loggingConfig": null})", "Missing logging controller"},
        {R"("StopSimpleAudioSourceControllerBlock": {"audioControllerProperty": null})",
         "Could not fetch the audio sourcef from the property. Please check the property in the inspector."},
        {R"("WaitForTileCycleControllerBlock": {"controllerProperty": null})",
         "Could not find Tile Cycle Controller. Check the inspector to see what's serialized."},
        {R"("ExecutePlayableDirectorBlock": {"directorProperty": null})", "Playable director cannot be null"},
        {R"("ToggleGameObjectActiveBlock": {"objectProperty": null})", "Could not fetch GameObject"},
        {R"("UpdateSpineFromStoreBlock": {"storeKeyForSkin": "hat"})", "No spine skin variable set"},
    };
    for (const auto& [block, missing] : cases) {
        ActivityStage stage;
        // Doubled braces come out of the format as single ones; the one plain pair takes the
        // block.
        stage.Load(fmt::format(
            R"({{"objects": [{{"name": "Rooms", "MasterSceneLoadingController": {{}}}}, {{"name": "Block", {}}}]}})",
            block));
        stage.Store().Save("rooms", stage["Rooms"].GetAll<Engine::Component>().front());
        // Run is called directly here, without a controller that would log the failure and go on,
        // so the exception reaches FailureOf.
        EXPECT_EQ(FailureOf([&] { stage.Get<CommandBlock>("Block").Run(); }), missing);
    }
}

TEST(Blocks, CallWhatOnlyTheStoreKnows) {
    ActivityStage stage;
    stage.Load(R"({"objects": [{"name": "Ann", "Speaker": {"text": "hello"}},
        {"name": "Say", "InvokeStoredOperationBlock": {"storeId": "ann", "operation": "Say", "value": "tea"}},
        {"name": "Greet", "InvokeStoredOperationBlock": {"storeId": "ann", "operation": "Activate"}},
        {"name": "Hand", "InteractionPromptController": {}},
        {"name": "Point", "InvokeStoredOperationBlock": {"storeId": "hand", "operation": "SetTarget", "object": {"storeId": "box"}}},
        {"name": "Forget", "InvokeStoredOperationBlock": {"storeId": "ann", "operation": "Say", "object": "Hand"}}]})");
    // The store gets the Speaker itself as "ann", but the scene object that carries it as "box":
    // operations are called on the first, and the second is only a target to hand over.
    stage.Store().Save("ann", Engine::Ref<Engine::Object>(&stage.Get<CommandBlock>("Ann")));
    stage.Store().Save("hand", stage["Hand"].GetAll<Engine::Component>().front());
    stage.Store().Save("box", Engine::Ref<Engine::Object>(&stage["Ann"]));
    stage.Get<CommandBlock>("Point").Run();
    EXPECT_EQ(stage.Told(), "") << "the hand has somewhere to go";
    // Say takes a string and is offered an object. The failure is logged instead of thrown, and
    // the blocks below still work on the same "ann".
    stage.Get<CommandBlock>("Forget").Run();
    EXPECT_EQ(
        stage.Told(),
        "InvokeStoredOperationBlock of Forget: InvokeStoredOperationBlock of Forget can't give Say what it takes");
    stage.Get<CommandBlock>("Say").Run();
    // Say is done when Run returns, but Activate is a routine of 0.5 seconds, and the block counts
    // as running until it ends.
    stage.Get<CommandBlock>("Greet").Run();
    EXPECT_TRUE(stage.Get<CommandBlock>("Greet").IsRunning());
    stage.Play(0.6);
    EXPECT_FALSE(stage.Get<CommandBlock>("Greet").IsRunning());
    EXPECT_EQ(stage.Told(), "tea | hello… | hello");
}

} // namespace
} // namespace Quillo::Zorbel
