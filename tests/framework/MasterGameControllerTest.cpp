/*
 * Plays whole activities through the controller that loads and unloads them, and compares the log
 * with the expected lines. Loading steps run one after the other, then come "shown" and the loaded
 * event; unloading ends in a call to the app's navigator. The first tests take this path with slow
 * steps, early requests and failures, and the later ones cover complaints about names and words
 * that don't fit, and the pause.
 */
#include "framework/core/MasterGameController.h"

#include <gmock/gmock.h>

#include "app/lesson/PauseService.h"
#include "framework/ActivityStage.h"

namespace Quillo::Zorbel {
namespace {

using namespace Engine;

// An activity with these load and unload callbacks.
std::string Activity(const std::string& loading, const std::string& unloading) {
    // Both arguments are put in as bare JSON, so they have to be lists such as ["Ann.Activate",
    // []]. "Ann.Say" is given no word and gets the loadedEventId, hence "go" in the logs. Ann
    // takes half a second, Bob fails after as long, and Eve's 1000 seconds stand for a step that
    // doesn't end.
    return R"({"objects": [{"name": "Activity", "PauseBindingHandler": {}, "MasterGameController": {
        "loadedEventId": "go", "onLoaded": "Ann.Say", "loadingCallbacks": )" +
           loading + R"(, "unloadingCallbacks": )" + unloading + R"(}},
        {"name": "Ann", "Speaker": {"text": "Ann"}, "SceneTriggerRouter": {"paths": [{"trigger": "go"}]}},
        {"name": "Bob", "Speaker": {"text": "Bob", "fails": true}},
        {"name": "Eve", "Speaker": {"text": "Eve", "seconds": 1000}}]})";
}

TEST(MasterGameController, LoadsStepByStepAndUnloadsInTheSameWay) {
    ActivityStage stage;
    // Saved before the activity exists: the 0 read below shows that the store has been emptied by
    // the time the first step runs.
    stage.Store().Save("old", 1);
    stage.world.scenes.Define("scene_lesson_play", [](Scene& scene) {
        scene.Add("Canvas");
        scene.Add("Canvas").AddChild("Canvas");
        scene.Add("Camera");
    });
    stage.Load("scene_lesson_play");
    stage.Load(Activity(R"(["Ann.Activate", [], {"Ann.Say": "next"}])", R"([{"Ann.Say": "bye"}, "Ann.Activate"])"));
    const auto countCanvases = [&] {
        int count = 0;
        // Counts active roots of whatever name, but not the child "Canvas": three as defined, one
        // while the activity is loaded, three again after it.
        for (const auto& root : stage.world.scenes.Find("scene_lesson_play")->Roots()) count += root->IsActive();
        return count;
    };
    auto& activity = stage.Get<MasterGameController>();
    // Ann.Activate takes 0.5 seconds, so 0.4 is still within the first step and 0.6 is past the
    // last. "next" waits for her, and the empty step between them takes no time.
    stage.Play(0.4);
    EXPECT_EQ(activity.State(), States::Loading);
    EXPECT_EQ(stage.Store().First<int>("old"), 0);
    EXPECT_EQ(stage.Told(), "Ann…");
    stage.Play(0.2);
    EXPECT_EQ(activity.State(), States::Loaded);
    EXPECT_EQ(stage.Told(), "Ann | next | shown | go");
    EXPECT_EQ(countCanvases(), 1);

    activity.End();
    stage.Play(0.4);
    EXPECT_EQ(activity.State(), States::Unloading);
    stage.Play(0.2);
    EXPECT_EQ(activity.State(), States::Unloaded);
    EXPECT_EQ(stage.Told(), "End | bye | Ann… | Ann | left by ExitGame");
    EXPECT_EQ(countCanvases(), 3);
}

TEST(MasterGameController, LeavesOnceAndAsItWasFirstTold) {
    using Overlays::GameUiOverlay;
    // The first request decides, and the second changes nothing. After 1 second loading is over;
    // after 0.1 Ann is still speaking, and the Reset waits until loading is done, so its log has
    // the same lines as the others.
    const struct {
        void (GameUiOverlay::*first)();
        void (GameUiOverlay::*second)();
        double after;
        const char* told;
    } cases[]{
        {&GameUiOverlay::Skip, &GameUiOverlay::Quit, 1, "Ann… | Ann | shown | go | bye | left by Skip"},
        {&GameUiOverlay::Quit, &GameUiOverlay::Exit, 1, "Ann… | Ann | shown | go | bye | left by Quit"},
        {&GameUiOverlay::Reset, &GameUiOverlay::Skip, 0.1, "Ann… | Ann | shown | go | bye | left by Reset"},
        {&GameUiOverlay::Exit, &GameUiOverlay::Exit, 1, "Ann… | Ann | shown | go | bye | left by ExitGame"},
    };
    for (const auto& [first, second, after, told] : cases) {
        ActivityStage stage;
        stage.Load(Activity(R"([null, "Ann.Activate"])", R"([{"Ann.Say": "bye"}])"));
        stage.Play(after);
        auto& ui = stage.Service<GameUiOverlay>();
        (ui.*first)();
        (ui.*second)();
        stage.Play(1);
        EXPECT_EQ(stage.Told(), told);
    }
}

TEST(MasterGameController, LeavesWhenItCannotLoadAndWhenItCannotUnload) {
    // A step that fails in loading ends it: "next" is not said, and the app is told to pass the
    // game over. A step that fails in unloading is logged and the rest still runs, as "bye" shows.
    const struct {
        const char* loading;
        const char* unloading;
        const char* told;
    } cases[]{
        {R"(["Ann.Fail", {"Ann.Say": "next"}])", "[]",
         "MasterGameController of Activity can't go on: no voice | passed over"},
        {R"(["Bob.Activate", {"Ann.Say": "next"}])", "[]",
         "Bob… | Speaker of Bob: no voice | MasterGameController of Activity can't go on: no voice | passed over"},
        {"[]", R"(["Ann.Fail", {"Ann.Say": "bye"}])",
         "shown | go | End | MasterGameController of Activity can't unload everything: no voice | bye | "
         "left by ExitGame"},
        {"[]", R"(["Eve.Activate"])",
         "shown | go | End | Eve… | The game of scene \"\" does not stop | left by ExitGame"},
    };
    for (const auto& [loading, unloading, told] : cases) {
        ActivityStage stage;
        stage.Load(Activity(loading, unloading));
        stage.Play(1);
        // Only the last two cases get here loaded; the first two have already been passed over.
        if (stage.Get<MasterGameController>().State() == States::Loaded) stage.Get<MasterGameController>().End();
        // Long enough for the controller to give up on Eve.
        stage.Play(6);
        EXPECT_EQ(stage.Told(), told);
    }
}

TEST(MasterGameController, IsFoundByABlockThatEndsIt) {
    for (const char* reference : {"{}", R"({"controller": {"storeId": "root"}})", R"({"controller": "Activity"})"}) {
        SCOPED_TRACE(reference);
        ActivityStage stage;
        // Once loaded, the controller sends "go" through the Router to Story, whose EndGameBlock
        // has to find the controller: without any reference, by the key "root" that
        // SaveComponentToStore gives it, or by the name of its object.
        stage.Load(std::string(R"({"objects": [
            {"name": "Activity", "SaveComponentToStore": {"variables": {"root": "Activity.MasterGameController"}},
             "MasterGameController": {"loadingCallbacks": ["Activity.Load"], "onLoaded": "Router.Trigger", "loadedEventId": "go"}},
            {"name": "Router", "SceneTriggerRouter": {"paths": [{"trigger": "go", "node": "Story"}]}},
            {"name": "Story", "EndGameBlock": )") +
                   reference + "}]}");
        stage.Play(0.1);
        EXPECT_EQ(stage.Told(), "shown | End | left by ExitGame");
    }
}

TEST(MasterGameController, TellsOfNamesThatNobodyGivesAMeaning) {
    ActivityStage stage;
    // Story is inactive and nothing runs it, so the complaints come from looking through the
    // scene, not from playing it. "won" and "lives" have something that saves them, "root" and
    // "wonn" don't, and "go" is not the "Go" that the router listens for.
    stage.Load(R"({"objects": [
        {"name": "Activity", "SaveIntToStore": {"variables": {"lives": 3}},
         "MasterGameController": {"loadedEventId": "go", "loadingCallbacks": ["Activity.Load"]},
         "SceneTriggerRouter": {"paths": [{"trigger": "Go", "node": "Story"}]}},
        {"name": "Story", "active": false, "SaveBoolToStoreBlock": {"storeKeyToSaveTo": "won"}, "children": [
            {"name": "Gates", "IfIntIsGate": {"intResource": "lives"},
             "IfBoolIsGate": [{"boolResource": "won"}, {"boolResource": "wonn"}]},
            {"name": "End", "EndGameBlock": {"controller": {"storeId": "root"}}}]}]})");
    stage.Play(0.1);
    EXPECT_EQ(stage.Told(),
              "shown | EndGameBlock of Story/End reads \"root\", which nothing saves | "
              "IfBoolIsGate of Story/Gates reads \"wonn\", which nothing saves | "
              "MasterGameController of Activity sends \"go\", which nothing hears");
}

TEST(MasterGameController, TellsWhatItDoesNotPlayOfTheLesson) {
    ActivityStage stage;
    // word0 takes "noun_cat" without a complaint. word1 would repeat it and keeps the scene's own
    // "noun_cup", which is reported; so is "wrod2", which the scene doesn't have.
    stage.BeginGame({{"word0", "noun_cat"}, {"word1", "noun_cat"}, {"wrod2", "noun_dog"}});
    stage.Load(R"({"objects": [{"name": "Activity", "MasterGameController": {"loadingCallbacks": ["Activity.OnLoad"]},
        "ZorbelConfigurationInput": {"variableValues": [{"variableName": "word0", "variableValue": "noun_bed"},
                                                        {"variableName": "word1", "variableValue": "noun_cup"}]}}]})");
    stage.Play(0.1);
    EXPECT_THAT(stage.Told(),
                testing::EndsWith("shown | The game \"tea\" plays \"noun_cup\" in place of \"noun_cat\" | "
                                  "The game \"tea\" has no variable \"wrod2\""));
}

TEST(MasterGameController, IsContentWithNamesThatHaveAMeaning) {
    ActivityStage stage;
    // Loaded straight into the service, as BeginGame makes only a ZorbelGameConfiguration.
    const std::shared_ptr<Curriculum::SimpleGameConfiguration> game(new Curriculum::SimpleGameConfiguration);
    game->units = {"noun_cat"};
    stage.Service<GameLoading::GameLoadingConfigurationService>().Load({.metadata = game});
    // Some names here are put together from others and must not be complained about: "unit0"
    // stands for the first of the units, and "open0" is the prefix "open" with a number.
    stage.Load(R"({"objects": [{"name": "Lamp"},
        {"name": "Activity", "UnitsConfigurationInput": {}, "SaveToLoadedStore": {"handlers": "Activity.SaveToStore"},
         "MasterGameController": {"loadingCallbacks": ["Activity.OnLoad", "Activity.Load"],
                                  "loadedEventId": "begin", "onLoaded": {"Lamp.SetActive": true}}},
        {"name": "Judge", "LoggingController": {}, "SingleInteractionCollectionHumble": {},
         "InteractionCollectionController": {"interactionCollectionHumble": "Judge", "loggingConfig": "Judge",
            "acceptedEventId": "yes", "sendRejectEvents": false, "rejectedEventId": "no"}},
        {"name": "Story", "SaveTargetMatchSetInteractionToStoreBlock": {"saveAll": true, "keyOrPrefix": "open"},
         "IfStringIsGate": {"variableName": "unit0"},
         "SaveTargetsToStoreBlock": {"targets": [{"interaction": {"storeId": "open0"}, "keyToSaveTo": "first"}]}}]})");
    stage.Play(0.1);
    EXPECT_EQ(stage.Told(), "shown");
}

TEST(MasterGameController, HoldsTheActivityWhileTheMenuIsOpen) {
    ActivityStage stage;
    stage.Load(Activity(R"(["Activity.Load"])", R"(["Activity.Unload"])"));
    stage.Play(0.1);
    std::string heard;
    auto& pause = stage.Service<PauseService>();
    const Connection paused = pause.GamePaused.Connect([&] { heard += "paused "; });
    const Connection resumed = pause.GameResumed.Connect([&] { heard += "resumed "; });
    auto& ui = stage.Service<Overlays::GameUiOverlay>();
    ui.Pause();
    ui.Resume();
    ui.Skip();
    stage.Play(0.1);
    // The activity has been left by now, so this Pause no longer gets through, and `heard` stays
    // as it was.
    ui.Pause();
    EXPECT_EQ(heard, "paused resumed ");
    EXPECT_EQ(stage.Told(), "shown | go | left by Skip");
}

} // namespace
} // namespace Quillo::Zorbel
