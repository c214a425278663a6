/*
 * Checks, on stages where one answer has already been given, when gates open, how command blocks
 * steer and record the answering, and when a pointer press may start a block. The objects under
 * test come as a piece of JSON, and the outcome is read from the gate, the controller, the store
 * or the text that was told. The expectations rest on one starting point: tap 1 was accepted in
 * layer 0, and layer 1 now waits for tap 3.
 */
#include <gtest/gtest.h>

#include "engine/input/HitTarget.h"
#include "framework/interactions/AnsweredStage.h"

namespace Quillo::Zorbel {
namespace {

TEST(InteractionGates, OpenOnWhatTheChildHasDone) {
    // The gates come without outer braces because they are pasted behind the name of an object.
    // The layer index is 1, so Odd opens and GreaterThan 1 stays closed. One hit in a list of
    // interactions is enough: taps 2 and 1 match because the last answer was tap 1. Tap 2 is
    // Available and NotAcceptable at once, so being in the collection is not the same as being
    // wanted now. In the targets map, hat belongs to tap 1, which is no longer Available, and bed
    // to tap 3.
    const struct {
        const char* gate;
        bool isOpen;
    } cases[]{
        {R"("IfInteractionCollectionIsEnabledGate": {})", true},
        {R"("IfInteractionCollectionIsEnabledGate": {"isNot": true})", false},
        {R"("IfInteractionCollectionIsFinishedGate": {})", false},
        {R"("IfInteractionLayerIndexIsGate": {"index": 1})", true},
        {R"("IfInteractionLayerIndexIsGate": {"condition": "GreaterThan", "index": 1})", false},
        {R"("IfInteractionLayerIndexIsGate": {"condition": "Odd"})", true},
        {R"("IfInteractionPreviousLayerIndexIsGate": {"condition": "LessThan", "previousIndex": 1})", true},
        {R"("IfLastInteractionMatchesGate": {"interactionsToMatch": [{"tapId": 2}, {"tapId": 1}]})", true},
        {R"("IfLastInteractionMatchesGate": {"interactionsToMatch": [{"dragId": 1, "dropId": 1}]})", false},
        {R"("IfLastInteractionAtLayerMatchesGate": {"layer": 0, "interactionToMatch": {"tapId": 1}})", true},
        {R"("IfLastInteractionAtLayerMatchesGate": {"layer": 1, "interactionToMatch": {"tapId": 1}})", false},
        {R"("IfLastInteractionHasDragDropGate": {})", false},
        {R"("IfInteractionIsGate": {"interactionToCheck": {"tapId": 2}, "option": "Available"})", true},
        {R"("IfInteractionIsGate": {"interactionToCheck": {"tapId": 2}, "option": "NotAcceptable"})", true},
        {R"("IfInteractionIsGate": {"interactionToCheck": {"tapId": 1}, "option": "Accepted"})", true},
        {R"("IfMappedInteractionTargetIsGate": {"mapperConfig": "targets", "targetId": "bed", "option": "Acceptable"})",
         true},
        {R"("IfMappedInteractionTargetIsGate": {"mapperConfig": "targets", "targetId": "hat", "option": "Available"})",
         false},
    };
    for (const auto& [gate, isOpen] : cases) {
        SCOPED_TRACE(gate);
        AnsweredStage stage(std::string(R"({"name": "Gate", )") + gate + "}");
        EXPECT_EQ(stage.Get<GateBlock>("Gate").IsOpen(), isOpen);
    }
}

TEST(InteractionGates, KnowWhatWasDroppedWhere) {
    AnsweredStage stage(R"({"name": "Drops", "SingleInteractionCollectionHumble": {
            "collectionType": "Set", "interactionConfigs": [{"interaction": {"dragId": 1, "dropId": 2}}]}},
        {"name": "Anything", "IfLastInteractionHasDragDropGate": {}},
        {"name": "Item", "IfLastInteractionHasDragDropGate": {"dragId": 1}},
        {"name": "Zone", "IfLastInteractionHasDragDropGate": {"dragId": 1, "dropId": 1}})");
    // The drop is judged by the collection the controller points to at that moment, so the
    // exchange has to come before the interaction is sent.
    stage.controller.interactionCollectionHumble = &stage.Get<LayeredInteractionCollectionHumble>("Drops");
    stage.controller.OnUserInteraction(DropInteraction{1, 2});
    // An id that is left out matches whatever was dropped. Zone names both ids, and both must
    // agree: its drag 1 fits, but its drop 1 is not the 2 that was sent.
    EXPECT_TRUE(stage.Get<GateBlock>("Anything").IsOpen());
    EXPECT_TRUE(stage.Get<GateBlock>("Item").IsOpen());
    EXPECT_FALSE(stage.Get<GateBlock>("Zone").IsOpen());
}

// Off leaves out enableInput, which then counts as false and closes the input.
TEST(InteractionBlocks, SteerTheController) {
    AnsweredStage stage(R"({"name": "Off", "ToggleInteractionCollectionInputBlock": {}},
        {"name": "On", "ToggleInteractionCollectionInputBlock": {"enableInput": true}},
        {"name": "Back", "SetInteractionCollectionLayerBlock": {"index": 0}},
        {"name": "Tell", "IfElseInvokeOnInteractionBlock": {"option": "Acceptable", "invokeOnInteractions": [
            {"interactionToCheck": {"tapId": 1}, "eventToInvoke": {"Ann.Say": "hat"}},
            {"interactionToCheck": {"tapId": 2}, "eventToInvoke": {"Ann.Say": "cup"}},
            {"interactionToCheck": {"tapId": 3}, "eventToInvoke": {"Ann.Say": "bed"}}]}})");
    const auto run = [&](const char* block) { stage.Get<CommandBlock>(block).Run(); };
    run("Off");
    EXPECT_FALSE(stage.controller.IsWaitingForInput());
    run("On");
    EXPECT_TRUE(stage.controller.IsWaitingForInput());
    run("Tell");
    run("Back");
    run("Tell");
    // In layer 1 just tap 3 is acceptable, which gives bed. Back in layer 0 it is tap 2, which
    // gives cup; tap 1 is silent there because it has been accepted before.
    EXPECT_EQ(stage.Told(), "bed | cup");
}

TEST(InteractionBlocks, SaveWhatTheChildHasDoneAndMayDo) {
    AnsweredStage stage(R"({"name": "Save", "blocks": [
        {"SaveInteractionsToStoreBlock": {"controllerConfig": "Judge", "interactions": [
            {"keyToSaveTo": "last"}, {"source": "Accepted", "index": -1, "keyToSaveTo": "accepted"},
            {"source": "Acceptable", "keyToSaveTo": "next"}, {"custom": {"tapId": 2}, "keyToSaveTo": "custom"}]}},
        {"SaveTargetsToStoreBlock": {"mapperKey": "targets", "targets": [
            {"interaction": {"storeId": "next"}, "keyToSaveTo": "wanted"},
            {"interaction": {"tapId": 1}, "keyToSaveTo": "found"}]}},
        {"SaveCollectionIndicesToStoreBlock": {"controllerConfig": "Judge", "layerIndex": "layer",
            "previousLayerIndex": "layer before"}}]})");
    // The blocks must run in the order of the JSON: the second one looks up the target of the
    // interaction that the first has saved as "next".
    for (const auto& block : stage["Save"].GetAll<CommandBlock>()) block->Run();
    const GameStore& store = stage.Store();
    // Without a source the last interaction is saved, and index -1 counts from the end of the
    // accepted ones. "next" is tap 3, whose target is bed.
    EXPECT_EQ(store.First<Interaction>("last"), TapInteraction{1});
    EXPECT_EQ(store.First<Interaction>("accepted"), TapInteraction{1});
    EXPECT_EQ(store.First<Interaction>("next"), TapInteraction{3});
    EXPECT_EQ(store.First<Interaction>("custom"), TapInteraction{2});
    EXPECT_EQ(store.First<std::string>("wanted"), "bed");
    EXPECT_EQ(store.First<std::string>("found"), "hat");
    EXPECT_EQ(store.First<int>("layer"), 1);
    EXPECT_EQ(store.First<int>("layer before"), 0);
}

TEST(ActivateBlockOnCollision, StartsBlocksWhileTheChildMayAnswer) {
    AnsweredStage stage(R"({"name": "Bell", "CircleCollider": {}, "ActivateBlockOnCollision": {"blocks": ["Ring"]}},
                           {"name": "Ring", "Speaker": {"text": "ring"}})");
    // The listener is called directly, so the press reaches the bell whatever lies under the
    // pointer.
    auto& bell = stage.Get<Engine::IPointerListener>("Bell");
    auto& pause = stage.Service<PauseService>();
    pause.OnGamePaused();
    bell.OnPointerPressed();
    // The pause ends before the controller is disabled, so that either hindrance has to stop a
    // press by itself.
    pause.OnGameResumed();
    stage.controller.Disable();
    bell.OnPointerPressed();
    EXPECT_EQ(stage.Told(), "");
    stage.controller.Enable();
    bell.OnPointerPressed();
    EXPECT_EQ(stage.Told(), "ring…");
}

} // namespace
} // namespace Quillo::Zorbel
