#include <algorithm>

#include "framework/audio/AudioSourceController.h"
#include "framework/core/StoreComponent.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "units/AnswerGenerator.h"

// Pairs: the child turns two cards at a time, and those that belong together stay open.
namespace Quillo::Zorbel {

using namespace Engine;

class PlayingCard : public AnswerGenerator {
public:
    Interaction interaction; // the answer that a pair gives; both of its cards have it
    Ref<SceneObject> cardFront;
    Ref<SceneObject> cardBack;
    SceneEvent<> opened;
    SceneEvent<> closed;
    SceneEvent<> solved;

    Event<Ref<PlayingCard>> pressed;

    Interaction Answer() const override { return interaction; }
    void OnPointerPressed() override { pressed.Raise(this); }

    bool IsFaceUp() const { return cardFront->IsActive(); }
    void Turn(bool faceUp) {
        cardFront->SetActive(faceUp);
        cardBack->SetActive(!faceUp);
        (faceUp ? opened : closed).Raise();
    }
};

COMPONENT(PlayingCard, AnswerGenerator, FIELDS(interaction, cardFront, cardBack, opened, closed, solved))

// Its judge hears only of pairs, and must be bound to the overlay.
class CardFlipper : public StoreComponent, public IAskingGame {
public:
    std::vector<Ref<PlayingCard>> cards;
    InteractionControllerProperty controller;
    Ref<AudioSourceController> voice; // says what an opened card has given it
    SceneEvent<> mismatched;

    void Construct(PauseService& pause) { isPaused.Follow(pause); }

    bool IsWaitingForInput() const override {
        return !isRevealing && !isPaused && controller.Fetch(store)->IsWaitingForInput();
    }
    // Any card will do to begin with; what is right then is to find the other one.
    Interactions Acceptable() const override {
        const auto next = turnedCard ? std::ranges::find(cards, turnedCard)
                                     : std::ranges::find_if(cards, [](const auto& card) { return !card->IsFaceUp(); });
        return next == cards.end() ? Interactions() : Interactions{(*next)->interaction};
    }

protected:
    void OnWake() override {
        for (const Ref<PlayingCard>& card : cards) card->pressed.Add(this, &CardFlipper::TurnCard);
    }

private:
    void TurnCard(Ref<PlayingCard> card) {
        if (isRevealing || isPaused) return;
        if (card == turnedCard) {
            turnedCard = nullptr;
            card->Turn(false);
        } else if (!card->IsFaceUp()) {
            StartRoutine(Reveal(card));
        }
    }

    Routine Reveal(Ref<PlayingCard> card) {
        isRevealing = true;
        co_await Until([this] { return controller.Fetch(store)->IsWaitingForInput(); });
        card->Turn(true);
        voice->Play({.blockForPlayCount = 1});
        co_await Seconds(1.2); // to look at it
        co_await Until([this] { return !isPaused && !voice->IsPlaying(); });
        isRevealing = false;

        const Ref<PlayingCard> other = std::exchange(turnedCard, nullptr);
        if (!other) {
            turnedCard = card;
        } else if (other->interaction == card->interaction) {
            for (const auto& each : {other, card}) each->solved.Raise();
            card->GenerateEvent();
        } else {
            mismatched.Raise();
            for (const auto& each : {other, card}) each->Turn(false);
        }
    }

    Ref<PlayingCard> turnedCard; // the first of two
    bool isRevealing = false;
    PauseFlag isPaused;
};

COMPONENT(CardFlipper, StoreComponent, FIELDS(cards, controller, voice, mismatched))

} // namespace Quillo::Zorbel
