#include <gtest/gtest.h>

#include "framework/core/InputVariable.h"
#include "framework/core/StringMap.h"
#include "framework/interactions/AnsweredStage.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

// Has each step work on what the one before made, and tells what is saved in the end.
std::string Chain(std::initializer_list<std::string_view> steps, std::string_view finish = "Finish") {
    std::string objects = R"({"name": "Hat", "AudioSource": {}}, {"name": "Save", "SetStoreFromChainBlock":
                              {"storeKeyToSaveTo": "saved", "startChain": "Step 0.Run"}})";
    int number = 0;
    for (const std::string_view step : steps) {
        const bool isLast = number + 1 == std::ssize(steps);
        objects +=
            fmt::format(R"(, {{"name": "Step {}", {}, "next": "{}"}}}})", number, step.substr(0, step.size() - 1),
                        isLast ? fmt::format("Save.{}", finish) : fmt::format("Step {}.Run", number + 1));
        ++number;
    }
    AnsweredStage stage(objects);
    GameStore& store = stage.Store();
    store.Save("colour", "red");
    store.Save("cup", Interaction(TapInteraction{2}));
    const auto drink = Engine::Make<InputVariable>();
    drink->variableValue = "tea";
    store.Save("drink", drink);
    const auto names = Engine::Make<StringMap>();
    (*names)["tea"] = "hot";
    (*names)["coffee"] = "hot";
    store.Save("names", names);
    const auto list = Engine::Make<TargetList>();
    list->assign({"first", "second"});
    store.Save("list", list);

    const std::string failure = FailureOf([&] { stage.Get<CommandBlock>("Save").Run(); });
    if (failure != "no failure") return failure;
    const auto saved = store.First<Engine::Object>("saved");
    return saved ? saved->Describe() : store.First<std::string>("saved");
}

TEST(Chains, MakeAValueStepByStep) {
    const char* const text = R"("StartWithCustomStringChain": {"starterValue": "tea"})";
    const char* const target = R"("GetTargetForInteractionChain": {"mapperConfig": "targets"})";
    EXPECT_EQ(Chain({R"("StartWithFetchedStringChain": {"storeKeyForString": "colour"})",
                     R"("EditStringChain": {"prefix": "a ", "suffix": {"storeId": "colour"}})"}),
              "a redred");
    EXPECT_EQ(Chain({R"("StartWithInputVariableValueChain": {"storeKeyForInputVariable": "drink"})",
                     R"("PickStringFromMapChain": {"map": {"tea": "cup"}, "defaultString": "jug"})"}),
              "cup");
    EXPECT_EQ(Chain({text, R"("GetStringForMapChain": {"mapperConfig": "names"})",
                     R"("GetStringForMapChain": {"mapperConfig": "names", "reverseMap": true})"}),
              "tea");
    EXPECT_EQ(Chain({R"("StartWithFetchedLayerIndexChain": {"collectionConfig": "Judge"})",
                     R"("GetUnitValueFromLayerIndexChain": {"mapperConfig": "list"})"}),
              "second");
    EXPECT_EQ(Chain({R"("GetTotalRemainingInteractionsChain": {"collectionConfig": "Judge"})"}), "2");
    EXPECT_EQ(
        Chain({R"("StartWithFetchedInteractionChain": {"collectionConfig": "Judge", "source": "Acceptable"})", target}),
        "bed");
    EXPECT_EQ(
        Chain(
            {R"("StartWithFetchedInteractionChain": {"collectionConfig": "Judge", "source": "Available", "index": -1})",
             target}),
        "cup");
    EXPECT_EQ(Chain({R"("StartWithStoredInteractionChain": {"storeKey": "cup"})", target,
                     R"("GetInteractionForTargetChain": {"mapperConfig": "targets"})", target}),
              "cup");
}

TEST(Chains, FindObjects) {
    const char* const pick = R"("PickObjectFromInteractionChain": {
        "map": [{"interaction": {"tapId": 1}, "pairedObject": "Hat.AudioSource"}], "defaultObject": "Hat"})";
    EXPECT_EQ(Chain({R"("StartWithCustomInteractionChain": {"interaction": {"tapId": 1}})", pick}, "FinishAndSave"),
              "AudioSource of Hat");
    EXPECT_EQ(Chain({R"("StartWithCustomInteractionChain": {"interaction": {"tapId": 2}})", pick}, "FinishAndSave"),
              "Hat");
    EXPECT_NE(Chain({R"("StartWithCustomInteractionChain": {"interaction": {"tapId": 2}})",
                     R"("PickObjectFromInteractionChain": {"defaultObject": "hat.svg"})"},
                    "FinishAndSave"),
              "")
        << "a picture";
    EXPECT_EQ(Chain({R"("StartWithCustomStringChain": {"starterValue": "judge"})"}, "FinishAndFetch"),
              "InteractionCollectionController of Judge");
}

TEST(Chains, SayWhatKeepsThemFromTheirEnd) {
    EXPECT_EQ(Chain({R"("StartWithCustomStringChain": {"starterValue": "hats"})"}, "FinishAndFetch"),
              "Could not find object in store with key: hats");
    EXPECT_EQ(Chain({R"("StartWithCustomStringChain": {"starterValue": "hats"})",
                     R"("GetInteractionForTargetChain": {"mapperConfig": "targets"})",
                     R"("GetTargetForInteractionChain": {"mapperConfig": "targets"})"}),
              "No such target (hats) in mapper");
    EXPECT_EQ(
        Chain({R"("StartWithFetchedInteractionChain": {"collectionConfig": "Judge", "source": "Accepted", "index": 1})",
               R"("GetTargetForInteractionChain": {"mapperConfig": "targets"})"}),
        "Fetching interaction threw exception [InteractionCollectionController of Judge has 1, and no number 1]. "
        "Interaction for Option: Accepted is null. Scene test");
    AnsweredStage stage(R"({"name": "Save", "SetStoreFromChainBlock": {"storeKeyToSaveTo": "hat"}})");
    EXPECT_EQ(FailureOf([&] { stage.Get<CommandBlock>("Save").Run(); }), "The chain for \"hat\" doesn't come back");
}

TEST(Chains, PickFromGroupsOfObjects) {
    AnsweredStage stage(R"(
        {"name": "Hat", "TransformRoot": {"map": {"picture": "Hat", "voice": "Hat.AudioSource"}}, "AudioSource": {}},
        {"name": "Bed", "TransformRoot": {"map": {"picture": "Bed"}}},
        {"name": "By answer", "SetStoreFromChainBlock": {"storeKeyToSaveTo": "hat", "startChain": "Last.Run"}},
        {"name": "Last", "StartWithFetchedInteractionChain": {"collectionConfig": "Judge", "next": "Pick.Run"}},
        {"name": "Pick", "PickTransformRootObjectFromInteractionChain": {"key": "voice", "defaultRoot": "Bed",
            "map": [{"interaction": {"tapId": 1}, "pairedRoot": "Hat"}], "next": "By answer.FinishAndSave"}},
        {"name": "By key", "SetStoreFromChainBlock": {"storeKeyToSaveTo": "bed", "startChain": "Key.Run"}},
        {"name": "Key", "StartWithCustomStringChain": {"starterValue": "root", "next": "Key.Run"},
                        "GetTransformRootFromStoreKeyChain": {"next": "Key.Run"},
                        "PickObjectFromTransformRootChain": {"key": "picture", "next": "By key.FinishAndSave"}})");
    stage.Store().Save("root", Engine::Ref<Engine::Object>(&stage.Get<Engine::Component>("Bed")));
    stage.Get<CommandBlock>("By answer").Run();
    stage.Get<CommandBlock>("By key").Run();
    EXPECT_EQ(stage.Store().First<Engine::Object>("hat")->Describe(), "AudioSource of Hat");
    EXPECT_EQ(stage.Store().First<Engine::Object>("bed")->Describe(), "Bed");
}

TEST(Chains, RunForEachInteraction) {
    AnsweredStage stage(R"(
        {"name": "Each", "SaveObjectChainForEachInteractionBlock": {
            "controllerProperty": "Judge", "interactionsType": "Available", "blocksToRun": ["Tell"],
            "iterations": [{"startChain": "Target.Run", "storeKeyToSaveTo": "word"},
                           {"startChain": "Target.Run", "storeKeyToSaveTo": "again"}]}},
        {"name": "Target", "GetTargetForInteractionChain": {"mapperConfig": "targets", "next": ["Ann.Say", "Each.Finish"]}},
        {"name": "Tell", "InvokeUnityEventBlock": {"eventsToInvoke": {"Ann.Say": "both"}}})");
    stage.Get<CommandBlock>("Each").Run();
    EXPECT_EQ(stage.Told(), "bed | bed | both | cup | cup | both");
}

TEST(Chains, MayBringNothingOrBeLeftOutForAnInteraction) {
    AnsweredStage stage(R"(
        {"name": "Each", "SaveObjectChainForEachInteractionBlock": {
            "controllerProperty": "Judge", "interactionsType": "Available", "blocksToRun": ["Tell"],
            "iterations": [{"startChain": "Thing.Run", "storeKeyToSaveTo": "thing"}]}},
        {"name": "None", "SaveObjectChainForEachInteractionBlock": {
            "controllerProperty": "Judge", "interactionsType": "Available", "blocksToRun": ["Tell"], "iterations": [{}]}},
        {"name": "Thing", "PickObjectFromInteractionChain": {"next": "Each.FinishAndSave"}},
        {"name": "Tell", "InvokeUnityEventBlock": {"eventsToInvoke": {"Ann.Say": "next"}}})");
    stage.Get<CommandBlock>("Each").Run();
    EXPECT_EQ(stage.Told(), "next | next");
    stage.Get<CommandBlock>("None").Run();
    EXPECT_EQ(stage.Told(), "");
}

} // namespace
} // namespace Quillo::Zorbel
