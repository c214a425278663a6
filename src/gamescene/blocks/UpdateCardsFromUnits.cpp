/*
 * Makes one card face for each available answer, from the sticker and sound of its word, and hands
 * them all to the card flipper in one call.
 */
#include "engine/scene/ClassTable.h"
#include "framework/core/Block.h"
#include "framework/mechanics/CardFlipper.h"
#include "gamescene/graph/GameState.h"

namespace Quillo::Games {

using Zorbel::ChangeBlock;

// Deals the words of the game as pairs of cards.
class UpdateCardsFromUnits : public ChangeBlock {
public:
    Ref<Zorbel::CardFlipper> cardFlipper;

    void Construct(const GameState& gameState) { state = &gameState; }

private:
    void Change() override {
        std::vector<Zorbel::CardFlipper::Face> faces;
        for (const Interaction& answer : state->Available()) {
            // Only the first unit of an answer gets onto its card.
            const auto word = state->GetPackage(state->GetUnitsForInteraction(answer).at(0));
            faces.push_back({answer, word->sticker, word->AudioClip()});
        }
        // The condition captures the state itself and not this block, and looks at it anew
        // whenever it is called.
        cardFlipper->Setup(faces, [game = state] { return game->IsWaitingForInput(); });
    }

    Ref<const GameState> state;
};

COMPONENT(UpdateCardsFromUnits, ChangeBlock, FIELDS(cardFlipper))

} // namespace Quillo::Games
