#include "framework/interactions/InteractionCollectionController.h"

#include <gmock/gmock.h>

#include "framework/GameLog.h"
#include "framework/interactions/TargetMap.h"

namespace Quillo::Zorbel {
namespace {

using testing::ElementsAre;

const TapInteraction hat{1};
const TapInteraction cup{2};

// The child taps a hat and then a cup. What the controller triggers is said.
class AnsweringTheController : public testing::Test {
protected:
    InteractionCollectionController& Load(const std::string& fields = "", const std::string& others = "") {
        stage.Load(R"({"objects": [{"name": "Ann", "Speaker": {}}, {"name": "Judge",
            "LoggingController": {"targetMaps": ["names", "colours"]},
            "SingleInteractionCollectionHumble":
                {"interactionConfigs": [{"interaction": {"tapId": 1}}, {"interaction": {"tapId": 2}}]},
            "InteractionCollectionController": {
                "interactionCollectionHumble": "Judge", "callbacks": "Ann.Say", "loggingConfig": "Judge",
                "acceptedEventId": "right", "rejectedEventId": "wrong", "inactiveEventId": "asleep",
                "interactedEventId": "touched", "enabledEventId": "on", "disabledEventId": "off")" +
                   fields + "}}" + others + "]}");
        return stage.Get<InteractionCollectionController>();
    }

    ActivityStage stage;
    const std::shared_ptr<TargetMap> names = Engine::Make<TargetMap>();
    const std::shared_ptr<TargetMap> colours = Engine::Make<TargetMap>();

    void SetUp() override {
        (*names)[hat] = "hat";
        (*names)[cup] = "cup";
        (*colours)[cup] = "red";
        stage.Store().Save("names", names);
        stage.Store().Save("colours", colours);
    }
};

TEST_F(AnsweringTheController, CountsOnlyWhileItWaitsForOne) {
    InteractionCollectionController& controller = Load(R"(, "sendInteractedEvents": true, "sendEnableEvents": true,
                                                          "sendDisableEvents": true, "bindToOverlay": true)");
    auto& overlay = stage.Service<Overlays::InteractionOverlay>();
    auto& pause = stage.Service<PauseService>();
    overlay.Send(hat);
    controller.Enable();
    pause.OnGamePaused();
    overlay.Send(hat);
    pause.OnGameResumed();
    overlay.Send(TapInteraction{3});
    EXPECT_EQ(controller.LastInteraction(), Interaction());
    EXPECT_EQ(stage.Told(), "on");
    overlay.Send(cup);
    EXPECT_EQ(stage.Told(), "touched | wrong");
    overlay.Send(hat);
    EXPECT_EQ(controller.PreviousAcceptableInteractions(), Interactions{hat});
    overlay.Send(cup);
    EXPECT_EQ(stage.Told(), "touched | right | touched | right");
    overlay.Send(cup);
    EXPECT_EQ(stage.Told(), "") << "all is done";
    controller.Disable();
    EXPECT_EQ(stage.Told(), "off");
}

TEST_F(AnsweringTheController, CanBeJudgedBySomebodyElse) {
    InteractionCollectionController& controller = Load(R"(, "autoProcess": false, "sendAcceptEvents": false)");
    controller.Enable();
    controller.OnUserInteraction(hat);
    EXPECT_EQ(controller.LastInteraction(), hat);
    EXPECT_EQ(controller.Collection().LayerIndex(), 0);
    controller.Accept(hat);
    EXPECT_EQ(controller.Collection().LayerIndex(), 1);
    EXPECT_EQ(stage.Told(), "");
}

TEST_F(AnsweringTheController, GoesToTheLessonLogAsItWasBeforeTheJudgement) {
    GameLog log(stage);
    InteractionCollectionController& controller = Load();
    controller.Enable();
    controller.OnUserInteraction(hat);
    controller.OnUserInteraction(cup);
    EXPECT_THAT(log.Events(),
                ElementsAre(R"({"InteractionId":"right","SelectedTarget":["hat"],"AcceptedTargets":[],)"
                            R"("AvailableTargets":[["hat"],["cup","red"]],"AcceptableTargets":[["hat"]],)"
                            R"("EventType":"User Interaction","Time":"…","Version":"1.0"})",
                            R"({"InteractionId":"right","SelectedTarget":["cup","red"],"AcceptedTargets":[["hat"]],)"
                            R"("AvailableTargets":[["hat"],["cup","red"]],"AcceptableTargets":[["cup","red"]],)"
                            R"("EventType":"User Interaction","Time":"…","Version":"1.0"})"));
}

TEST_F(AnsweringTheController, CountsWhenItsNameIsUnknownToTheLog) {
    InteractionCollectionController& controller = Load();
    controller.Enable();
    stage.Store().ClearAll();
    controller.OnUserInteraction(hat);
    EXPECT_THAT(stage.Told(), testing::HasSubstr("Nothing matching id: names of type TargetMap"));
    EXPECT_EQ(controller.Collection().LayerIndex(), 1);
}

TEST_F(AnsweringTheController, IsAskedForAgainAndAgain) {
    InteractionCollectionController& controller = Load(R"(, "inactivityTimeout": 2)");
    controller.Enable();
    stage.Play(1.9);
    controller.OnUserInteraction(hat);
    stage.Play(2.2);
    EXPECT_EQ(stage.Told(), "right | Inactivity timeout: 1 | asleep | Inactivity timeout: 2 | asleep");
    controller.Disable();
    stage.Play(3);
    controller.Enable();
    stage.Play(1.9);
    stage.Service<PauseService>().OnGamePaused();
    EXPECT_EQ(stage.Told(), "");
    stage.Play(0.2);
    EXPECT_EQ(stage.Told(), "Inactivity timeout: 1 | asleep");
    stage.Play(1.5);
    stage.Service<PauseService>().OnGameResumed();
    stage.Play(1.9);
    EXPECT_EQ(stage.Told(), "") << "what came in the pause is heard only now";
    stage.Play(0.2);
    EXPECT_EQ(stage.Told(), "Inactivity timeout: 2 | asleep");
    controller.OnUnload();
    stage.Play(3);
    EXPECT_EQ(stage.Told(), "");
}

TEST_F(AnsweringTheController, HasItsFullTimeAfterAPromptThatHeldItBack) {
    InteractionCollectionController& controller =
        Load(R"(, "inactivityTimeout": 2, "callbacks": ["Judge.Disable", "Ann.Say"])");
    controller.Enable();
    stage.Play(3);
    controller.Enable();
    stage.Play(1.9);
    EXPECT_EQ(stage.Told(), "Inactivity timeout: 1 | asleep");
}

TEST_F(AnsweringTheController, IsOptionalWhereItOnlyNoticesIdleness) {
    InteractionCollectionController& controller = Load(R"(, "inactivityTimeout": 2, "bindToOverlay": true)");
    controller.interactionCollectionHumble = nullptr;
    controller.Enable();
    stage.Service<Overlays::InteractionOverlay>().Send(hat);
    stage.Play(2.1);
    EXPECT_EQ(stage.Told(), "Inactivity timeout: 1 | asleep");
}

} // namespace
} // namespace Quillo::Zorbel
