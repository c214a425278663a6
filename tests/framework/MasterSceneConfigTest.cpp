/*
 * Checks that a master scene configuration read from JSON and written again gives the same text,
 * character for character.
 */
#include "framework/core/MasterSceneConfig.h"

#include <gtest/gtest.h>

namespace Quillo::Zorbel::Configs {
namespace {

TEST(MasterSceneConfig, IsWrittenAsItWasRead) {
    const std::string whole =
        R"({"gameScenes":["kitchen"],)"
        R"("variables":[{"name":"word0","setValueManually":true,"value":"cat","adminValue":null,)"
        R"("mapBuilders":["map"],"assetGenerators":[]}],)"
        R"("interactionCollections":[{"storeKey":"judge","bindToOverlay":true,"autoProcess":false,"inactivityTimeout":5.5,)"
        R"("events":[{"type":"accepted","id":"right"}],"collection":{"finishEachCollection":true,)"
        R"("configs":[{"type":"Set","ignoreRandomisation":false,"randomise":true,"continueOnReject":false,)"
        R"("interactions":[{"tapId":1,"dragId":2,"dropId":3,"ignoreRandomisation":true,"mode":"Tap"}]}],)"
        R"("reRandomise":false,"mapBuilders":["map"]}}],)"
        R"("mapBuilders":[{"layer":1,"randomiseTargets":true,"useVariableValueAsTargetString":false,)"
        R"("mapperStoreKey":"map","multiSize":2}],)"
        R"("loggers":[{"interactionControllerStoreKey":"judge","targetMapStoreKey":"map","storeKey":"log"}]})";
    // The second text has null for four of its lists and the first an empty assetGenerators, so
    // null mustn't turn into an empty list, nor the other way round. As texts are compared, the
    // order of the keys and the lack of spaces count too: a field added to what is written changes
    // both texts here.
    for (const std::string& json :
         {whole, std::string(R"({"gameScenes":["kitchen"],"variables":null,"interactionCollections":null,)"
                             R"("mapBuilders":null,"loggers":null})")}) {
        EXPECT_EQ(MasterSceneConfig::ToJson(MasterSceneConfig::FromJson(json)), json);
    }
}

} // namespace
} // namespace Quillo::Zorbel::Configs
