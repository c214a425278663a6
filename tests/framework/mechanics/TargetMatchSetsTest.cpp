#include <gtest/gtest.h>

#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "framework/interactions/TargetMap.h"

namespace Quillo::Zorbel {
namespace {

// Six cards, of which 1 and 2, 3 and 4, 5 and 6 belong together.
class Cards : public ActivityStage {
public:
    explicit Cards(const std::string& fields = "") {
        const auto animals = Engine::Make<TargetMap>();
        std::string cards;
        for (int i = 1; i <= 6; ++i) {
            (*animals)[TapInteraction{i}] = std::array{"cat", "dog", "cow"}[static_cast<std::size_t>(i - 1) / 2];
            cards += fmt::format(R"({}{{"interaction": {{"tapId": {}}}}})", i == 1 ? "" : ",", i);
        }
        Store().Save("animals", animals);
        Load(R"({"objects": [{"name": "Ann", "Speaker": {}}, {"name": "Judge", "LoggingController": {},
            "SingleInteractionCollectionHumble": {"collectionType": "Set", "interactionConfigs": [)" +
             cards + R"(]},
            "InteractionCollectionController": {"interactionCollectionHumble": "Judge", "loggingConfig": "Judge",
                "autoProcess": false, "sendInteractedEvents": true, "interactedEventId": "card",
                "acceptedEventId": "right", "rejectedEventId": "wrong",
                "callbacks": ["Router.Trigger", "Ann.Say"]},
            "TargetMatchSetController": {"controllerProperty": "Judge", "keyForMap": "animals", "callbacks": ["Ann.Say", "Router.Trigger"],
                "firstRevealedEvent": "first", "matchedEvent": "match", "allMatchedEvent": "all",
                "mismatchedEvent": "mismatch")" +
             fields + R"(}},
            {"name": "Router", "SceneTriggerDemux": {"paths": [{"trigger": "card", "callbacks": "Judge.OnInteraction"},
                                                             {"trigger": "open", "callbacks": "Mate.Run"}]}},
            {"name": "Begin", "InvokeUnityEventBlock": {"eventsToInvoke": "Judge.Init"}},
            {"name": "Two", "IfTargetMatchSetRevealedInteractionsIsGate": {"controllerProperty": "Judge", "index": 2}},
            {"name": "Mate", "SaveTargetMatchSetInteractionToStoreBlock":
                {"controllerProperty": "Judge", "interactionToSave": "Unrevealed", "keyOrPrefix": "mate"}},
            {"name": "Rest", "SaveTargetMatchSetInteractionToStoreBlock":
                {"controllerProperty": "Judge", "interactionToSave": "Hidden", "saveAll": true, "keyOrPrefix": "rest"}}]})");
        Frame();
        Get<InteractionCollectionController>().Enable();
    }

    std::string Turn(int card) {
        Get<InteractionCollectionController>().OnUserInteraction(TapInteraction{card});
        return Told();
    }
};

TEST(TargetMatchSets, AcceptWhatBelongsTogether) {
    Cards cards;
    EXPECT_EQ(cards.Turn(1), "first | card");
    EXPECT_EQ(cards.Turn(1), "match | card") << "the same card does not complete the pair";
    EXPECT_EQ(cards.Turn(2), "all | right | right | card");
    EXPECT_EQ(cards.Turn(2), "") << "it is gone";
    EXPECT_EQ(cards.Turn(3), "first | card");
    EXPECT_EQ(cards.Turn(5), "mismatch | wrong | wrong | card");
    EXPECT_EQ(cards.Turn(5), "first | card") << "everything was hidden again";
    EXPECT_EQ(cards.Turn(6), "all | right | right | card");
}

TEST(TargetMatchSets, KnowWhatMatchesWhenTheyTellOfTheFirst) {
    Cards cards(R"(, "revealedEvent": "open")");
    cards.Get<CommandBlock>("Mate").Run();
    EXPECT_EQ(cards.Store().First<Interaction>("mate"), TapInteraction{1});
    EXPECT_EQ(cards.Turn(4), "open | first | card");
    EXPECT_EQ(cards.Store().First<Interaction>("mate"), TapInteraction{3});
    cards.Get<CommandBlock>("Begin").Run();
    cards.Get<CommandBlock>("Mate").Run();
    EXPECT_EQ(cards.Store().First<Interaction>("mate"), TapInteraction{1}) << "nothing is revealed";
}

TEST(TargetMatchSets, MayLeaveAMismatchOpen) {
    Cards cards(R"(, "resetOnMismatch": false, "processRejectOnMismatch": false)");
    cards.Turn(1);
    EXPECT_FALSE(cards.Get<GateBlock>("Two").IsOpen());
    EXPECT_EQ(cards.Turn(3), "mismatch | card");
    EXPECT_TRUE(cards.Get<GateBlock>("Two").IsOpen());
    cards.Get<CommandBlock>("Mate").Run();
    EXPECT_EQ(cards.Store().First<Interaction>("mate"), TapInteraction{2});
    cards.Get<CommandBlock>("Rest").Run();
    EXPECT_EQ(cards.Store().First<Interaction>("rest1"), TapInteraction{4});
    EXPECT_EQ(cards.Turn(2), "all | right | right | card");
}

} // namespace
} // namespace Quillo::Zorbel
