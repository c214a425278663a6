/*
 * Each gate answers IsOpen by asking the game's state anew, so the same gate can be open at one
 * moment and closed at the next. Gates hold only their settings and a reference to that state,
 * which Construct must set before the first question. They ask about a word, an answer's place, a
 * number of accepted answers, a mascot's colour or a certain interaction. The templates and
 * AnswerGate hold the shared questions, and the small classes derived from them add the kind of
 * word or answer.
 */
#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "framework/core/Block.h"
#include "gamescene/graph/GameState.h"

// Gates that let a scene play what stands behind them only at certain moments of a graph game.
namespace Quillo::Games {

using Zorbel::GateBlock;

ENUMERATION(UnitConditions, None, IfRemaining, IfLastInteraction, IfWasCorrectInteraction, CurrentInteraction,
            IfIsCorrectInteraction)

class ConditionalBlock : public GateBlock {
public:
    // Where a check ends in `!= isNot`, a set flag turns the result round: true != true is false,
    // so the gate closes.
    bool isNot = false;

    void Construct(const GameState& gameState) { state = &gameState; }

protected:
    Ref<const GameState> state;
};

COMPONENT(ConditionalBlock, GateBlock, FIELDS(isNot = "not"))

// Asks about a word.
template <class Word>
class WordGate : public ConditionalBlock {
public:
    UnitConditions condition = UnitConditions::None;
    int correctUnitIndex = 0; // of an answer, for the two conditions that ask about a certain one
    // Takes its type from the word's own token, so one template serves nouns, verbs and
    // adjectives.
    decltype(Word::token) word{};

    bool IsOpen() override {
        const Unit unit = Word(word);
        switch (condition) {
        // Open whatever `isNot` says.
        case UnitConditions::None: return true;
        case UnitConditions::IfRemaining: return state->IsUnitRemaining(unit) != isNot;
        case UnitConditions::IfLastInteraction: return state->WasUnitLastInteraction(unit) != isNot;
        case UnitConditions::IfWasCorrectInteraction:
            return state->WasUnitCorrectInteraction(unit, correctUnitIndex) != isNot;
        case UnitConditions::CurrentInteraction: return state->IsCorrectUnit(unit) != isNot;
        case UnitConditions::IfIsCorrectInteraction: return state->IsCorrectUnit(unit, correctUnitIndex);
        }
        // Reached only with a value outside the enumeration, as each condition returns above.
        return false;
    }
};

// An empty class gives each form of the template a plain name, under which it is registered below.
class NounConditionalBlock : public WordGate<Noun> {};
class VerbConditionalBlock : public WordGate<Verb> {};
class AdjectiveConditionalBlock : public WordGate<Adjective> {};

// The one member `word` gets a different field name in each block, after its kind of word.
COMPONENT(NounConditionalBlock, ConditionalBlock, FIELDS(condition, correctUnitIndex, word = "noun"))
COMPONENT(VerbConditionalBlock, ConditionalBlock, FIELDS(condition, correctUnitIndex, word = "verb"))
COMPONENT(AdjectiveConditionalBlock, ConditionalBlock, FIELDS(condition, correctUnitIndex, word = "adjective"))

// Asks about the answer at a place, whatever its words are.
class UnitConditionalBlock : public ConditionalBlock {
public:
    UnitConditions condition = UnitConditions::None;
    int unitId = 0;
    int correctUnitIndex = 0; // of an accepted answer

    bool IsOpen() override {
        // Stands before the lookup, so `unitId` needn't match an answer when there is no
        // condition.
        if (condition == UnitConditions::None) return true;
        const InteractionUnit* answer = state->GetInteractionUnitByUnitId(unitId);
        // An unknown id keeps the gate closed, even when `isNot` is set.
        if (!answer) return false;
        switch (condition) {
        case UnitConditions::IfRemaining: {
            // Kept in a variable so that the search and its end belong to the same list. With
            // `isNot` set, the gate is closed while the answer remains and opens once it is gone.
            const Interactions remaining = state->Remaining();
            return (std::ranges::find(remaining, answer->interaction) != remaining.end()) != isNot;
        }
        case UnitConditions::IfLastInteraction: return (state->LastInteraction() == answer->interaction) != isNot;
        case UnitConditions::IfWasCorrectInteraction:
            // One matching word of the answer is enough. An answer without units keeps the gate
            // closed.
            return std::ranges::any_of(answer->units, [this](const Unit& unit) {
                return state->WasUnitCorrectInteraction(unit, correctUnitIndex);
            });
        default: return false;
        }
    }
};

COMPONENT(UnitConditionalBlock, ConditionalBlock, FIELDS(condition, unitId, correctUnitIndex))

// After so many accepted answers.
class CorrectAnswerConditionalBlock : public ConditionalBlock {
public:
    int count = 0;

    // The number must match exactly: with a count of 2 the gate is open after two answers and
    // closed again after three. With `isNot` it is open at every number but two. The signed size
    // can be compared with the int directly.
    bool IsOpen() override { return (std::ssize(state->SelectedUnits()) == count) != isNot; }
};

COMPONENT(CorrectAnswerConditionalBlock, ConditionalBlock, FIELDS(count))

// The same, as the judge of the game counts them.
class LayerConditionalBlock : public ConditionalBlock {
public:
    int layer = 0;

    // Compares the values themselves, whatever the signedness of the two types, so a negative
    // layer never equals a large unsigned count.
    bool IsOpen() override { return std::cmp_equal(state->CountAccepted(), layer) != isNot; }
};

COMPONENT(LayerConditionalBlock, ConditionalBlock, FIELDS(layer))

// Asks what the mascot of a colour stands for.
template <class Word>
class MascotWordGate : public ConditionalBlock {
public:
    QuilloColors cubeColor = QuilloColors::Red;
    decltype(Word::token) word{};

    bool IsOpen() override {
        // The state is asked by interaction, so the colour is first turned into the one for
        // finding that mascot.
        const Units units = state->GetUnitsForInteraction(QuilloInteraction{QuilloEvents::Found, cubeColor});
        // The word may stand anywhere among the units. When there are none, the gate is closed.
        return std::ranges::find(units, Unit(Word(word))) != units.end();
    }
};

class CubeNounConditionalBlock : public MascotWordGate<Noun> {};
class CubeAdjectiveConditionalBlock : public MascotWordGate<Adjective> {};

COMPONENT(CubeNounConditionalBlock, ConditionalBlock, FIELDS(cubeColor, word = "noun"))
COMPONENT(CubeAdjectiveConditionalBlock, ConditionalBlock, FIELDS(cubeColor, word = "adjective"))

// Whether an answer is right now, or was the last one.
class AnswerGate : public ConditionalBlock {
public:
    // Must be changed in the scene: None, the default, makes IsOpen throw, as does any condition
    // but the two that it handles.
    UnitConditions condition = UnitConditions::None;

    bool IsOpen() override {
        // The last answer is judged by IsLike, which may be looser than equality. For the current
        // question the complete Answer must be among the acceptable ones.
        if (condition == UnitConditions::IfLastInteraction) return IsLike(state->LastInteraction());
        if (condition != UnitConditions::CurrentInteraction) throw std::logic_error("The condition is not implemented");
        const Interactions right = state->Acceptable();
        return std::ranges::find(right, Answer()) != right.end();
    }

private:
    virtual Interaction Answer() const = 0;
    virtual bool IsLike(const Interaction& last) const = 0;
};

class CubeConditionalBlock : public AnswerGate {
public:
    QuilloColors cubeColor = QuilloColors::Red;

private:
    Interaction Answer() const override { return QuilloInteraction{QuilloEvents::Found, cubeColor}; }
    bool IsLike(const Interaction& last) const override {
        const auto* mascot = last.As<QuilloInteraction>();
        // Only the colour is compared, not the event. A last answer of another kind gives null and
        // closes the gate.
        return mascot && mascot->color == cubeColor;
    }
};

class TapConditionalBlock : public AnswerGate {
public:
    int tapId = 0;

private:
    Interaction Answer() const override { return TapInteraction{tapId}; }
    bool IsLike(const Interaction& last) const override { return last == Answer(); }
};

class DropConditionalBlock : public AnswerGate {
public:
    int dragId = 0;
    int dropId = 0;
    // The two flags matter only for the last answer. Answer uses both ids whatever the flags say.
    bool ignoreDrag = false;
    bool ignoreDrop = false;

private:
    Interaction Answer() const override { return DropInteraction{dragId, dropId}; }
    bool IsLike(const Interaction& last) const override {
        const auto* drop = last.As<DropInteraction>();
        // With `ignoreDrag` set and a `dropId` of 3, anything dropped on 3 opens the gate. With
        // both flags set, any drop does, but still no answer of another kind.
        return drop && (ignoreDrag || drop->dragId == dragId) && (ignoreDrop || drop->dropId == dropId);
    }
};

COMPONENT(CubeConditionalBlock, ConditionalBlock, FIELDS(condition, cubeColor))
COMPONENT(TapConditionalBlock, ConditionalBlock, FIELDS(condition, tapId))
COMPONENT(DropConditionalBlock, ConditionalBlock, FIELDS(condition, dragId, dropId, ignoreDrag, ignoreDrop))

} // namespace Quillo::Games
