/*
 * Each step keeps the game's state from Construct and reads it only in Activate, so it acts on the
 * answers as they stand when the graph reaches it. From there the accepted or last units lead to a
 * reward, a spoken clip or a picture. Construct must therefore come before Activate. Some steps
 * end without waiting a frame when there is nothing to do.
 */
#include "app/Colors.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "framework/core/Block.h"
#include "gamescene/GameState.h"
#include "units/GameAudioSource.h"

// Steps that every scene of a graph game may need.
namespace Quillo::Games {

using Zorbel::VisualController;

// The sticker and a star for the last accepted answer.
class ShowStickerController : public VisualController {
public:
    void Construct(const GameState& gameState) { state = &gameState; }

    Routine Activate() override {
        // The test for emptiness also guards back(), which is undefined on an empty list. Without
        // a sticker or an accepted answer the step ends at once.
        if (state->Sticker() && !state->SelectedUnits().empty()) {
            co_await state->Sticker()->Reward(state->SelectedUnits().back());
        }
    }

private:
    Ref<const GameState> state;
};

COMPONENT(ShowStickerController, VisualController)

// Waits, but not while the game is paused.
class TimeController : public VisualController {
public:
    float secondsToWait = 0;

    void Construct(const GameState& gameState) { state = &gameState; }

    Routine Activate() override {
        // A paused frame is waited for but adds nothing. With 1 second to wait and frames of 0.25
        // seconds, four unpaused frames are enough. Zero or less ends at once.
        for (float elapsed = 0; elapsed < secondsToWait;) {
            if (!state->IsPaused()) elapsed += world.clock.FrameSeconds();
            co_await Engine::NextFrame();
        }
    }

private:
    Ref<const GameState> state;
};

COMPONENT(TimeController, VisualController, FIELDS(secondsToWait))

ENUMERATION(PhraseTypes, None, Correct, Incorrect, Unit, Prompt, CorrectUnit)

// Says something about the question or the answers.
class PhraseAudioManager : public VisualController {
public:
    PhraseTypes phraseType = PhraseTypes::None;
    // Has no effect when `loop` is set, as that is tested first.
    bool waitForFinish = true;
    int unitId = 0;       // of the answer whose word it says
    int correctIndex = 0; // of the accepted answer whose word it says
    bool loop = false;    // says it again and again, until something else is said

    void Construct(GameState& gameState, GameAudioSource& gameAudioSource) {
        state = &gameState;
        gameAudio = &gameAudioSource;
    }

    Routine Activate() override {
        // The phrase is chosen at each activation, so the same block can say something else later.
        // When there is no clip for it, the step ends without a sound.
        const PackagedClipPtr clip = state->GetClip(Choose());
        if (!clip) co_return;
        if (loop) {
            co_await gameAudio->Ask(clip, 4);
        } else if (waitForFinish) {
            co_await gameAudio->PlayNowAndWait(clip);
        } else {
            // Not awaited, so the graph goes on while the clip plays.
            gameAudio->PlayNow(clip, false);
        }
    }

private:
    Phrase Choose() const {
        switch (phraseType) {
        case PhraseTypes::None: break;
        case PhraseTypes::Correct: return state->GenerateCorrectPhrase();
        case PhraseTypes::Incorrect: return state->GenerateIncorrectPhrase();
        case PhraseTypes::Prompt: return state->GeneratePromptPhrase();
        case PhraseTypes::Unit: {
            const InteractionUnit* answer = state->GetInteractionUnitByUnitId(unitId);
            return answer ? WordAlone(answer->units) : Phrase();
        }
        case PhraseTypes::CorrectUnit: {
            // A negative index becomes a huge unsigned number, so the one comparison below catches
            // it, too. With two accepted answers, 0 and 1 give a word, while 2 and -1 give an
            // empty phrase.
            const auto index = static_cast<std::size_t>(correctIndex);
            return index < state->SelectedUnits().size() ? WordAlone(state->SelectedUnits()[index]) : Phrase();
        }
        }
        return {};
    }

    static Phrase WordAlone(const Units& units) {
        // Only the first unit is spoken, however many the answer has. A unit that is none of the
        // four kinds below ends in the empty phrase.
        const Unit unit = units.empty() ? Unit() : units.front();
        if (const auto* noun = unit.As<Noun>()) return NounPhrase{NounPhrases::Noun, *noun};
        if (const auto* verb = unit.As<Verb>()) return VerbPhrase{VerbPhrases::Verb, *verb};
        if (const auto* adjective = unit.As<Adjective>())
            return AdjectivePhrase{AdjectivePhrases::Adjective, *adjective};
        if (const auto* phonic = unit.As<Phonic>()) return PhonicPhrase{PhonicPhrases::Phonic, *phonic};
        return {};
    }

    Ref<GameState> state;
    Ref<GameAudioSource> gameAudio;
};

COMPONENT(PhraseAudioManager, VisualController, FIELDS(phraseType, waitForFinish, unitId, correctIndex, loop))

// Puts the picture of the last answer's word on some things…
class SetSpriteFromLastInteraction : public VisualController {
public:
    std::vector<Ref<Engine::SpriteRenderer>> spriteRenderers;

    void Construct(const GameState& gameState) { state = &gameState; }

    Routine Activate() override {
        // Two units would compete for the same renderers. An empty list is allowed: the loop below
        // then does nothing and the old pictures stay.
        if (state->LastUnits().size() > 1) throw std::logic_error("Ambiguous unit to set sprite from");
        for (const Unit& unit : state->LastUnits()) Show(unit);
        co_return;
    }

protected:
    // Called for one unit at most, as Activate refuses more. A derived class replaces this to show
    // the unit in another way. Entries of the list aren't tested, so each must be set.
    virtual void Show(const Unit& unit) const {
        for (const auto& renderer : spriteRenderers) renderer->sprite = state->GetPackage(unit)->sticker;
    }

    Ref<const GameState> state;
};

// … or paints them, when the word is a colour. Any other word's picture is on the `pictures`.
class SetColourFromLastInteraction : public SetSpriteFromLastInteraction {
public:
    std::vector<Ref<Engine::SpriteRenderer>> pictures;

private:
    // A colour paints the renderers and empties the pictures. Any other word fills the pictures
    // and leaves the renderers in the colour that they had.
    void Show(const Unit& unit) const override {
        const auto* adjective = unit.As<Adjective>();
        // Only an adjective is looked up. One that isn't a colour gives no value and is treated
        // like any other word.
        const auto colour = adjective ? Colors::GetColor(adjective->token) : std::nullopt;
        for (const auto& renderer : spriteRenderers) {
            if (colour) renderer->colour = *colour;
        }
        for (const auto& picture : pictures) {
            // The empty asset removes a picture left by an earlier word. The package is asked for
            // only when its sticker is needed.
            picture->sprite = colour ? Engine::Asset<Engine::Sprite>() : state->GetPackage(unit)->sticker;
        }
    }
};

COMPONENT(SetSpriteFromLastInteraction, VisualController, FIELDS(spriteRenderers))
COMPONENT(SetColourFromLastInteraction, SetSpriteFromLastInteraction, FIELDS(pictures))

} // namespace Quillo::Games
