/*
 * Checks the maps and lists that say which word or thing an interaction is about, made while an
 * activity loads and then saved in the store. The words come from the game's configuration, pass
 * one after another to a builder as variables, and are joined to the interactions of a layered
 * collection. The tests compare the saved result, or the message told when no map could be made.
 */
#include <gmock/gmock.h>

#include "framework/interactions/AnsweredStage.h"

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;

// Loads an activity about tea and milk with three layers of two cups each, and tells what it knows of them.
std::string MapOf(const std::string& builder, const std::string& onLoad = R"("Map.CreateMap")") {
    ActivityStage stage;
    stage.BeginGame({{"word0", "tea"}, {"word1", "milk"}});
    stage.Load(R"({"objects": [{"name": "Map", )" + builder + R"(},
        {"name": "Cups", "DropInteractionMultiSetCrossHumble": {"layerCount": 3, "dropIds": [1], "dragIds": [1, 2]},
         "LayeredInteractionCollectionMapLoader": {
            "originalCollection": "Cups.DropInteractionMultiSetCrossHumble", "onLoad": )" +
               onLoad + R"(},
         "ZorbelConfigurationInput": {
            "sets": [{"prefix": "word", "counts": [2], "variable": {"onLoad": "Map.LoadVariable"}}]},
         "SaveToLoadedStore": {"handlers": "Map.SaveMapToStore"},
         "RunBlockController": {"blockHolder": ".", "runOnStart": true},
         "InvokeUnityEventBlock": {"eventsToInvoke": ["Cups.ZorbelConfigurationInput.OnLoad",
            "Cups.LayeredInteractionCollectionMapLoader.OnLoad", "Cups.Load"]}}]})");
    stage.Frame();
    // Messages of blocks that failed are told too, so they stand at the front of the result.
    std::string all = stage.Told();
    // The key may hold a map or a list, and asking for the wrong type gives nothing. Map entries
    // are written as drag id and target, such as 1tea, list entries as the target alone.
    if (const auto map = stage.Store().First<TargetMap>("map")) {
        for (const auto& [interaction, target] : *map) {
            all += fmt::format("{}{} ", interaction.As<DropInteraction>()->dragId, target);
        }
    }
    if (const auto list = stage.Store().First<TargetList>("map")) {
        for (const std::string& target : *list) all += target + " ";
    }
    return all;
}

TEST(TargetMaps, TellWhatTheInteractionsAreAbout) {
    const std::string key = R"("storeKeyToUseForSavingMap": "map")";
    const std::string values = R"("useVariableValueAsTargetString": true, )" + key;
    // Without the option for values the target is the variable's name, with it the value. The
    // single builder gives both drags the variable that was loaded last, which is word1 with milk.
    EXPECT_EQ(MapOf("\"VariableLayerTargetMapBuilder\": {" + key + "}"), "1word0 2word1 ");
    EXPECT_EQ(MapOf("\"VariableLayerTargetMapBuilder\": {" + values + "}"), "1tea 2milk ");
    EXPECT_EQ(MapOf("\"SingleVariableLayerTargetMapBuilder\": {" + values + "}"), "1milk 2milk ");
    EXPECT_EQ(MapOf(R"("ManualLayerTargetMapBuilder": {"configs": [{"targetId": "cup"}, {"targetId": "jug"}], )" + key +
                    "}, \"UnitsListToStore\": {}"),
              "1cup 2jug ");
    // A list needs no map to be made, so nothing is called when the collection has loaded.
    EXPECT_EQ(MapOf("\"UnitsListToStore\": {" + values + "}", "[]"), "tea milk ");
}

TEST(TargetMaps, FollowALessonWhoseWordsAreRefused) {
    ActivityStage stage;
    stage.BeginGame({{"word0", "tea"}, {"word1", "mud"}});
    stage.Load(R"({"objects": [{"name": "Words", "SaveToLoadedStore": {"handlers": "Words.SaveMapToStore"},
         "UnitsListToStore": {"useVariableValueAsTargetString": true, "storeKeyToUseForSavingMap": "words"}},
        {"name": "Jug", "ResourceAssetLoadingController": {"only": ["tea", "milk"]}},
        {"name": "Cup", "ZorbelConfigurationInput": {"sets": [{"prefix": "word", "counts": [2],
            "variable": {"variableValue": "milk", "onLoad": ["Words.LoadVariable", "Jug.Register"]}}]},
         "InvokeUnityEventBlock": {"eventsToInvoke": ["Words.Load", "Cup.OnLoad"]}}]})");
    // Words is saved before Cup loads its variables, so the list is still empty when it enters the
    // store.
    stage.Get<CommandBlock>("Cup").Run();
    // The jug knows tea and milk but not mud. The second word therefore ends as milk, the value
    // written in the activity itself.
    EXPECT_THAT(*stage.Store().First<TargetList>("words"), ElementsAre("tea", "milk")) << "the list goes on filling";
    stage.TakeLog();
}

TEST(TargetMaps, AreNotMadeForOtherLayersOrNumbers) {
    const std::string key = R"("storeKeyToUseForSavingMap": "map")";
    const std::string builder = "InvokeUnityEventBlock of Cups: ";
    // Three layers are numbered 0 to 2, so there is no layer 3. The whole text is compared, which
    // also proves that nothing was saved under the key.
    EXPECT_EQ(MapOf("\"VariableLayerTargetMapBuilder\": {\"layer\": 3, " + key + "}"),
              builder + "The map was not created: map");
    // A layer has two interactions, drags 1 and 2 on drop 1. Sets of 3 for each of the 2 words
    // would need 6.
    EXPECT_EQ(
        MapOf("\"VariableLayerTargetMapBuilder\": {\"multiSize\": 3, " + key + "}"),
        builder + "The number of interactions (2) does not match 6: the size of the set (3) for each unit (total=2)");
}

} // namespace
} // namespace Quillo::Zorbel
