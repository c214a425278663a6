/*
 * Checks the components that fill an activity's store and the one that gives input variables their
 * values. Fill() puts components on an object named Store, runs the operations through its
 * InvokeUnityEventBlock and returns the failure as text; the tests then ask the store what it
 * holds. Services such as the game configuration are read when the operations run, so a test sets
 * them before it calls Fill().
 */
#include <gmock/gmock.h>

#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;

// Has an object with these components do these operations, and tells what went wrong.
std::string Fill(ActivityStage& stage, const std::string& components, const std::string& operations) {
    // Takes away the scene of an earlier call, so that one stage can be filled again; the first
    // call has nothing to take away.
    stage.world.scenes.Unload("test");
    // The components are JSON members without braces around them and may not be empty, since a
    // comma follows them. The operations are a whole JSON value, one string or an array.
    stage.Load(R"({"objects": [{"name": "Ann", "Speaker": {}}, {"name": "Store", )" + components +
               R"(, "InvokeUnityEventBlock": {"eventsToInvoke": )" + operations + "}}]}");
    return FailureOf([&] { stage.Get<CommandBlock>("Store").Run(); });
}

TEST(StoreFillers, SaveWhatTheSceneHas) {
    ActivityStage stage;
    EXPECT_EQ(Fill(stage, R"("SaveComponentToStore": {"variables": {"ann": "Ann.Speaker"}},
                             "SaveGameObjectToStore": {"variables": {"stage": "Store"}},
                             "SaveIntToStore": {"variables": {"lives": 3, "points": 7}},
                             "SaveStringToStore": {"variables": {"colour": "red"}})",
                   R"(["Store.SaveComponentToStore.Load", "Store.SaveGameObjectToStore.Load",
                       "Store.SaveIntToStore.Load", "Store.SaveStringToStore.Load"])"),
              "no failure");
    // What was saved as a Speaker is found when a Block is asked for.
    EXPECT_EQ(stage.Store().First<Block>("ann"), stage["Ann"].Get<Block>());
    EXPECT_EQ(stage.Store().First<Engine::SceneObject>("").Get(), &stage["Store"]);
    EXPECT_THAT(stage.Store().FindAll<int>(""), ElementsAre(3, 7));
    EXPECT_EQ(stage.Store().First<std::string>("colour"), "red");

    // The blocks set lives to 2, then to 1, and the first copy makes points 1. The key "lifes"
    // isn't in the store, so the last copy reports it and leaves points at 1.
    stage.Load(R"({"objects": [{"name": "Blocks", "RunBlockController": {"blockHolder": ".", "runOnStart": true},
        "SaveBoolToStoreBlock": {"storeKeyToSaveTo": "won", "value": true},
        "SaveIntToStoreBlock": [{"storeKeyToSaveTo": "lives", "value": 2}, {"storeKeyToSaveTo": "lives", "value": 1}],
        "CopyItemInStoreBlock": [{"storeKeyForItem": "lives", "storeKeyToSaveTo": "points"},
                                 {"storeKeyForItem": "lifes", "storeKeyToSaveTo": "points"}]}]})");
    stage.Frame();
    EXPECT_TRUE(stage.Store().First<bool>("won"));
    EXPECT_THAT(stage.Store().FindAll<int>(""), ElementsAre(1, 1));
    EXPECT_EQ(stage.Told(), "CopyItemInStoreBlock of Blocks: Cannot find item to copy with key: lifes in scene :test");
}

TEST(StoreFillers, SaveWhatIsPlayedAndByWhom) {
    ActivityStage stage;
    stage.Service<Services::ConfigService>().config = {.userFirstName = "Eve", .childAvatarId = 5};
    EXPECT_EQ(Fill(stage, R"("SaveContextToStore": {"childFirstName": "child", "userFirstName": "user",
                                                    "childAvatarId": "avatar"},
                             "SaveConfigurationToStore": {"gameId": "game", "loadedWithSettings": "menu"})",
                   R"(["Store.OnLoad", "Store.SaveConfigurationToStore.OnLoad"])"),
              "no failure");
    // The config sets no first name for the child, so no third string is saved; Eve is the user
    // and "tea" the game's id.
    EXPECT_THAT(stage.Store().FindAll<std::string>(""), ElementsAre("Eve", "tea"));
    EXPECT_EQ(stage.Store().First<int>("avatar"), 5);
    EXPECT_TRUE(stage.Store().First<bool>("menu"));

    auto& configurations = stage.Service<GameLoading::GameLoadingConfigurationService>();
    // An empty configuration has no metadata. The game id and the component type need it, while
    // the setting for audio recording does without.
    configurations.Load({});
    const std::string load = R"("Store.OnLoad")";
    EXPECT_EQ(Fill(stage, R"("SaveConfigurationToStore": {"enabledAudioRecording": "voice"})", load), "no failure");
    EXPECT_EQ(Fill(stage, R"("SaveConfigurationToStore": {"gameId": "game"})", load),
              "No metadata in configuration to find Game Id and save to: game");
    EXPECT_EQ(Fill(stage, R"("SaveConfigurationToStore": {"componentType": "type"})", load),
              "No metadata in configuration to find component type and save to: type");
}

TEST(ZorbelConfigurationInput, GivesVariablesTheirValuesUpToOneThatIsMissing) {
    ActivityStage stage;
    stage.BeginGame({{"words", "uid_tea,,uid_cup"}});
    const std::string save = R"(, "SaveToLoadedStore": {"handlers": "Store.SaveToStore"})";
    // Three variables get their values before the fourth stops the work: words from the
    // configuration, colour by hand, and drink from its own value, as the configuration has none
    // for it. The fourth has neither.
    EXPECT_EQ(Fill(stage,
                   R"("ZorbelConfigurationInput": {"variableValues": [
                {"variableName": "words", "onLoad": {"Ann.Say": "words"}},
                {"variableName": "colour", "setValueManually": true, "variableValue": "red", "onLoad": {"Ann.Say": "colour"}},
                {"variableName": "drink", "variableValue": "milk", "onLoad": {"Ann.Say": "drink"}},
                {"variableName": "missing"}]})" +
                       save,
                   R"(["Store.Load", "Store.OnLoad"])"),
              "Configuration does not contain a value for name missing");
    EXPECT_EQ(stage.Told(), "Saving | colour : red  | words | colour | drink");
    // Two commas in a row leave an empty entry between them, so the cup stays third.
    EXPECT_THAT(stage.Store().First<InputVariable>("words")->GetValues(), ElementsAre("uid_tea", "", "uid_cup"))
        << "what is stored is the variable itself, whose value came later";
    EXPECT_EQ(stage.Store().First<InputVariable>("colour")->GetValue(), "red");
    EXPECT_EQ(stage.Store().First<InputVariable>("drink")->GetValue(), "milk") << "as usual";

    stage.Service<GameLoading::GameLoadingConfigurationService>().Load({});
    EXPECT_EQ(Fill(stage, R"("ZorbelConfigurationInput": {"variableValues": [{"variableName": "words"}]})",
                   R"("Store.OnLoad")"),
              "No Zorbel Game Configuration available to read from");
}

} // namespace
} // namespace Quillo::Zorbel
