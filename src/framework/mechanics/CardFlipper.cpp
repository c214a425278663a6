/*
 * Runs a game of pairs. Setup deals the faces where the game supplies them; a press on a card
 * reaches TurnCard, which may start Reveal, and that shows the card, lets its word be heard and
 * settles what it means. Two members carry the state between presses: turnedCard is the open card
 * that still waits for its partner, and isRevealing bars further presses while one is being
 * settled.
 */
#include "framework/mechanics/CardFlipper.h"

#include <algorithm>

#include "app/Lists.h"
#include "engine/base/FlagGuard.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Zorbel {

using namespace Engine;

COMPONENT(PlayingCard, AnswerGenerator, FIELDS(interaction, cardFront, cardBack, opened, closed, solved, picture))
COMPONENT(CardFlipper, StoreComponent, FIELDS(cards, controller, voice, mismatched))

void PlayingCard::Turn(bool faceUp) {
    cardFront->SetActive(faceUp);
    cardBack->SetActive(!faceUp);
    // Raised after the switch, so that listeners find IsFaceUp already changed.
    Run([&] { (faceUp ? opened : closed).Raise(); });
}

void CardFlipper::Setup(const std::vector<Face>& faces, std::function<bool()> isGameAsking) {
    if (2 * faces.size() != cards.size()) {
        throw std::runtime_error("Number of sprites does not match number of cards");
    }
    isAsked = std::move(isGameAsking);
    turnedCard = nullptr;
    const auto shuffled = Utilities::Randomise(cards);
    for (std::size_t i = 0; i < shuffled.size(); ++i) {
        // Neighbours in the shuffled list share a face: places 4 and 5 both get faces[2]. The
        // check at the top keeps this index in range.
        const auto& [interaction, picture, word] = faces[i / 2];
        shuffled[i]->interaction = interaction;
        shuffled[i]->picture->sprite = picture;
        shuffled[i]->word = word;
        if (shuffled[i]->IsFaceUp()) shuffled[i]->Turn(false);
    }
}

Interactions CardFlipper::Acceptable() const {
    // Both cards of a pair have the same interaction, so that of the open card names its partner
    // too. When no card is waiting and none is closed, the result is empty.
    const auto next = turnedCard ? std::ranges::find(cards, turnedCard)
                                 : std::ranges::find_if(cards, [](const auto& card) { return !card->IsFaceUp(); });
    return next == cards.end() ? Interactions() : Interactions{(*next)->interaction};
}

void CardFlipper::OnWake() {
    for (const Ref<PlayingCard>& card : cards) card->pressed.Add(this, &CardFlipper::TurnCard);
}

void CardFlipper::TurnCard(Ref<PlayingCard> card) {
    if (isRevealing || isPaused) return;
    // A second press on the waiting card takes it back. Solved cards are face up and match neither
    // branch.
    if (card == turnedCard) {
        turnedCard = nullptr;
        card->Turn(false);
    } else if (!card->IsFaceUp()) {
        StartRoutine(Reveal(card));
    }
}

Routine CardFlipper::Reveal(Ref<PlayingCard> card) {
    // Held through all the waits below until the routine ends, so TurnCard drops presses
    // meanwhile.
    const FlagGuard revealing(isRevealing);
    co_await Until([this] { return isAsked(); });
    card->Turn(true);
    Run([&] { // whatever is wrong with the voice, the game goes on
        if (!voice) return;
        if (card->word) voice->LoadClip(ZorbelAudioClip{.audioClip = card->word});
        voice->Play({.blockForPlayCount = 1});
    });
    co_await Seconds(1.2); // to look at it
    co_await Until([this] { return !isPaused && !(voice && voice->IsPlaying()); });

    // Cleared in any case; only a first card that has a partner is remembered again. With cards A,
    // A and B, opening A waits, opening B after it closes both, and B opened first counts as
    // solved at once.
    const Ref<PlayingCard> other = std::exchange(turnedCard, nullptr);
    const auto belongsToIt = [&](const auto& each) { return each != card && each->interaction == card->interaction; };
    if (!other && std::ranges::any_of(cards, belongsToIt)) {
        turnedCard = card;
    } else if (other && other->interaction != card->interaction) {
        Run([this] { mismatched.Raise(); });
        for (const auto& each : {other, card}) each->Turn(false);
    } else { // a pair, or a card that has no other one
        for (const auto& each : {other, card}) {
            if (each) Run([&] { each->solved.Raise(); });
        }
        co_await Until([this] { return !isPaused && isAsked(); }); // nobody else will tell of the pair
        card->GenerateEvent();
    }
}

} // namespace Quillo::Zorbel
