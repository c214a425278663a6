/*
 * Checks how turned cards become an answer for the judge. Pressing a card turns it over, the
 * flipper waits for the turn to end and looks for a pair, and a pair is sent as the interaction
 * its cards share. The judge then tells "pair" through Ann and, with one interaction in its
 * collection, is finished.
 */
#include <gtest/gtest.h>

#include "framework/ActivityStage.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "framework/mechanics/CardFlipper.h"

namespace Quillo::Zorbel {
namespace {

// Two cards that belong together.
class PairOfCards : public ActivityStage {
public:
    PairOfCards() {
        // Both cards carry tap 1, which makes them a pair. The front starts hidden and the back
        // visible, so the cards lie face down.
        const auto card = [](int number) {
            return fmt::format(
                R"({{"name": "Card {0}", "PlayingCard": {{"interaction": {{"tapId": 1}}, "cardFront": "Front {0}",
                "cardBack": "Back {0}", "picture": "Card {0}"}}, "SpriteRenderer": {{}}, "children": [{{"name": "Front {0}", "active": false}}, {{"name": "Back {0}"}}]}})",
                number);
        };
        Load(R"({"objects": [{"name": "Ann", "Speaker": {}},
            {"name": "Judge", "LoggingController": {}, "SingleInteractionCollectionHumble":
                {"interactionConfigs": [{"interaction": {"tapId": 1}}]},
             "InteractionCollectionController": {"interactionCollectionHumble": "Judge", "loggingConfig": "Judge",
                "bindToOverlay": true, "acceptedEventId": "pair", "callbacks": "Ann.Say"}},
            {"name": "Voice", "AudioSource": {}, "SequencedAudioSource": {}, "AudioSourceController": {"source": "."}},
            {"name": "Cards", "CardFlipper": {"cards": ["Card 1", "Card 2"], "controller": "Judge", "voice": "Voice"}}, )" +
             card(1) + "," + card(2) + "]}");
    }
    // Presses the card itself, without looking for what lies under a pointer.
    void Turn(const char* card) { Get<PlayingCard>(card).OnPointerPressed(); }
};

TEST(CardFlipper, TellsOfAPairAsSoonAsTheJudgeListens) {
    PairOfCards cards;
    auto& judge = cards.Get<InteractionCollectionController>();
    judge.Enable();
    cards.Turn("Card 1");
    // Gives the first card time to turn before the second is pressed.
    cards.Play(1.5);
    cards.Turn("Card 2");
    cards.Play(0.5);
    judge.Disable(); // while the child looks at the second card
    // Three seconds are more than the turn needs, so the silence comes from the judge. The pair is
    // kept meanwhile and sent soon after the judge is enabled, without another press.
    cards.Play(3);
    EXPECT_EQ(cards.Told(), "");
    judge.Enable();
    cards.Play(0.1);
    EXPECT_EQ(cards.Told(), "pair");
    EXPECT_TRUE(judge.Collection().IsFinished());
}

// As in a scene with an odd number of cards.
TEST(CardFlipper, TakesACardWithoutAnotherOneForAPairAndNeedsNoVoice) {
    PairOfCards cards;
    // The flipper's list shrinks to Card 1, so a single turn has to finish the collection.
    cards.Get<CardFlipper>().cards.pop_back();
    cards.Get<CardFlipper>().voice = nullptr;
    cards.Get<InteractionCollectionController>().Enable();
    cards.Turn("Card 1");
    cards.Play(1.5);
    EXPECT_TRUE(cards.Get<InteractionCollectionController>().Collection().IsFinished());
}

TEST(CardFlipper, ClosesTheCardsThatItDealsAnew) {
    PairOfCards cards;
    cards.Get<InteractionCollectionController>().Enable();
    cards.Turn("Card 1");
    cards.Play(1.5);
    EXPECT_TRUE(cards.Get<PlayingCard>("Card 1").IsFaceUp());
    // Dealing anew must also forget the card that was already open. Card 2 has the same
    // interaction, so if Card 1 still counted, turning it would complete a pair.
    cards.Get<CardFlipper>().Setup({{TapInteraction{1}, nullptr, nullptr}}, [] { return true; });
    EXPECT_FALSE(cards.Get<PlayingCard>("Card 1").IsFaceUp());
    cards.Turn("Card 2");
    cards.Play(1.5);
    EXPECT_EQ(cards.Told(), "") << "that was the first card";
}

} // namespace
} // namespace Quillo::Zorbel
