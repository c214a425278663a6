#include "app/Lists.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "framework/mechanics/TileCycle.h"
#include "gamescene/blocks/Changes.h"
#include "gamescene/graph/GameState.h"
#include "units/touch/AnswerGenerator.h"

// A picture in parts. The top one shows the answer; the child slides the rows below it until the picture is whole.
namespace Quillo::Games {

using Engine::SpriteRenderer;
using Engine::Until;
using Sprites = std::vector<Engine::Asset<Engine::Sprite>>;
using Zorbel::Directions;
using Zorbel::TileCycleController;

// Each row has a tile for every answer. A whole picture gives the answer, once; then nothing moves until the tiles are
// dealt anew.
class TileSlider : public TileCycleController {
public:
    Ref<SpriteRenderer> topTile;
    std::vector<Ref<SceneObject>> outlines; // of the rows; that of the one which was moved last is shown

    void Construct(const GameState& gameState, Overlays::InteractionOverlay& interactionOverlay) {
        state = &gameState;
        interactions = &interactionOverlay;
    }

    // No row begins with the part that is wanted.
    void ResetOrders() {
        isSolved = false;
        Init();
        for (Row& row : rows) {
            Utilities::Shuffle(row.columns);
            if (row.Column() == CurrentAnswer()) std::swap(row.columns.front(), row.columns.back());
            Place(row);
        }
        ShowOutline(0);
    }

    // The parts of an answer's picture, from the top down.
    void SetSpritesForIndex(const Sprites& sprites, std::size_t answer) {
        if (sprites.size() <= rows.size()) throw std::runtime_error("The picture has fewer parts than there are rows");
        if (answer == CurrentAnswer()) topTile->sprite = sprites[0];
        for (std::size_t i = 0; i < rows.size(); ++i) {
            if (answer >= rows[i].tiles.size()) throw std::runtime_error("A row has no tile for the answer");
            rows[i].tiles[answer]->Get<SpriteRenderer>()->sprite = sprites[i + 1];
        }
    }

    Routine Slide(std::size_t row, Directions direction) {
        if (isSolved || IsAnimating()) co_return;
        ShowOutline(row);
        co_await SpinOne(row, direction);
        isSolved = IsAligned() && rows.front().Column() == CurrentAnswer();
        if (!isSolved) co_return;
        co_await Until([this] { return state->IsWaitingForInput() && !state->IsPaused(); });
        interactions->Send(state->Acceptable().front());
    }

    // The answer, if a row gets closer to it this way.
    Interaction AnswerBeyond(std::size_t index, Directions direction) const {
        const Interactions wanted = state->Acceptable();
        const auto& columns = rows.at(index).columns; // none before the room is first shown
        if (wanted.empty() || columns.empty() || isSolved) return {};
        const auto place = [&](std::size_t column) { return std::ranges::find(columns, column) - columns.begin(); };
        const auto count = std::ssize(columns);
        const auto toTheLeft = (place(CurrentAnswer()) - place(rows[index].Column().value()) + count) % count;
        const auto steps = direction == Directions::Left ? toTheLeft : count - toTheLeft;
        return toTheLeft > 0 && 2 * steps <= count ? wanted.front() : Interaction();
    }

private:
    // The place of the answer that is asked for among all of them.
    std::size_t CurrentAnswer() const {
        const auto& answers = state->InteractionUnits();
        const Interactions wanted = state->Acceptable();
        const auto found =
            std::ranges::find(answers, wanted.empty() ? Interaction() : wanted.front(), &InteractionUnit::interaction);
        return static_cast<std::size_t>(found - answers.begin());
    }

    void ShowOutline(std::size_t row) const {
        for (std::size_t i = 0; i < outlines.size(); ++i) outlines[i]->SetActive(i == row);
    }

    Ref<const GameState> state;
    Ref<Overlays::InteractionOverlay> interactions;
    bool isSolved = false;
};

COMPONENT(TileSlider, TileCycleController, FIELDS(topTile, outlines))

// Slides a row by one tile when it is touched. It stands for the answer that it leads to.
class TileArrow : public AnswerGenerator {
public:
    Ref<TileSlider> tileSlider;
    std::size_t row = 0;
    Directions direction = Directions::Left;

    Interaction Answer() const override { return tileSlider->AnswerBeyond(row, direction); }
    void OnPointerPressed() override { tileSlider->StartRoutine(tileSlider->Slide(row, direction)); }
};

COMPONENT(TileArrow, AnswerGenerator, FIELDS(tileSlider, row, direction))

class UpdateTileSprites : public ChangeBlock {
public:
    Ref<TileSlider> tileSlider;
    std::size_t tileIndex = 0; // of the answer
    Sprites sprites;           // the parts of its picture, from the top down

private:
    void Change() override { tileSlider->SetSpritesForIndex(sprites, tileIndex); }
};

class ResetTileOrders : public ChangeBlock {
public:
    Ref<TileSlider> tileSlider;

private:
    void Change() override { tileSlider->ResetOrders(); }
};

COMPONENT(UpdateTileSprites, ChangeBlock, FIELDS(tileSlider, tileIndex, sprites))
COMPONENT(ResetTileOrders, ChangeBlock, FIELDS(tileSlider))

} // namespace Quillo::Games
