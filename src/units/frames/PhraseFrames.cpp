/*
 * Lets a child build a phrase word by word, driven by tables of steps. BuildMap offers words of a
 * kind that the current state needs, SetSelected stores the chosen one and moves the state on, and
 * BuildPhrase fills the sentence with what was selected. The pools of words are filled in the
 * constructors and shrink with each word offered, whether it is chosen or not. The concrete frames
 * differ in their table, their pools and their sentence; one also changes how a word is offered.
 */
#include "units/frames/PhraseFrames.h"

#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

#include "app/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

namespace Quillo {

namespace {

using enum PhraseStates;

// No row starts from Done, and that is how OfferTo knows that the phrase is finished. A new end
// state must stay without a row too.
constexpr PhraseStep nounThenVerb[] = {{NeedsNoun, UnitTypes::Noun, NeedsVerb}, {NeedsVerb, UnitTypes::Verb, Done}};
constexpr PhraseStep nounAdjectiveVerb[] = {{NeedsNoun, UnitTypes::Noun, NeedsAdjective},
                                            {NeedsAdjective, UnitTypes::Adjective, NeedsVerb},
                                            {NeedsVerb, UnitTypes::Verb, Done}};
// Two rows share a state, and their order counts: Offer uses up the verbs before it turns to
// adjectives. With 2 verbs and 3 adjectives, four interactions get 2 verbs and 2 adjectives. The
// two end states record which kind was chosen.
constexpr PhraseStep nounThenVerbOrAdjective[] = {
    {NeedsNoun, UnitTypes::Noun, NeedsVerbOrAdjective},
    {NeedsVerbOrAdjective, UnitTypes::Verb, DoneWithVerb},
    {NeedsVerbOrAdjective, UnitTypes::Adjective, DoneWithAdjective},
};

template <class Word, class Token>
Units ToUnits(const std::vector<Token>& tokens) {
    Units units;
    for (Token token : tokens) units.push_back(Word(token));
    return units;
}

// So many words of the list, chosen at random.
template <class Word, class Token>
Units Draw(const std::vector<Token>& tokens, std::size_t count) {
    std::vector<Token> drawn = Utilities::Randomise(tokens);
    // The minimum keeps resize from growing a short list, which would add words the scene never
    // set: asking for 5 of 3 leaves 3.
    drawn.resize(std::min(count, drawn.size()));
    return ToUnits<Word>(drawn);
}

} // namespace

Units PhraseBuilderUIF::BuildMap(const Interactions& interactions) {
    // Asking again with the same interactions in the same state gives the same words and draws
    // nothing from the pools. The exchange stands first because it has to note the state even when
    // the keys differ; behind the && it could be skipped.
    const bool isAskedAgain = std::exchange(mapped, state) == state && map.Keys() == interactions;
    if (!isAskedAgain) OfferTo(interactions);
    lessonActions.MappedUnits(map.Values(), map.Keys());
    return map.Values();
}

void PhraseBuilderUIF::OfferTo(const Interactions& interactions) {
    map = {};
    // Once the phrase is finished the map stays empty, instead of Offer throwing for want of a
    // fitting step.
    const bool isDone = std::ranges::find(steps, state, &PhraseStep::state) == steps.end();
    for (Interaction interaction : interactions) {
        if (!isDone) map.Add(interaction, Offer(interaction));
    }
}

Unit PhraseBuilderUIF::Offer(Interaction) {
    for (const PhraseStep& step : steps) {
        if (step.state != state) continue;
        // An empty unit means that the pool of this kind is used up, so the search goes on to
        // another row with the same state. When no row yields a word, OfferNothing throws.
        if (const Unit unit = Pick(step.needed)) return unit;
    }
    return OfferNothing();
}

Unit PhraseBuilderUIF::OfferNothing() const { throw std::out_of_range("No more words to offer"); }

Unit PhraseBuilderUIF::Pick(UnitTypes kind) {
    // A reference, so that the erase below shrinks the pool itself and the word isn't drawn a
    // second time.
    Units& left = words[kind];
    if (left.empty()) return {};
    const auto picked = left.begin() + Engine::Random::Between(0, static_cast<int>(left.size()));
    // Copied before the erase, which invalidates the iterator.
    const Unit unit = *picked;
    left.erase(picked);
    lessonActions.WrapShowedUnit(unit);
    return unit;
}

// Takes the word that the last BuildMap gave to the interaction. The map isn't renewed here, so
// BuildMap has to follow before the next choice: a second noun from the old map would find no step
// and throw.
void PhraseBuilderUIF::SetSelected(Interaction interaction) {
    if (!map.HasKey(interaction)) throw std::logic_error("No unit mapped to the interaction");
    const Unit unit = map.GetValueForKey(interaction);
    lessonActions.WrapSelectedUnit(unit);
    if (!unit) throw std::logic_error("Mapped unit is null");

    for (const PhraseStep& step : steps) {
        // State and kind together pick the row: in NeedsVerbOrAdjective an adjective leads to
        // DoneWithAdjective. If no row fits, the state and the selected words stay as they were.
        if (step.state == state && step.needed == unit.UnitType()) {
            selected.push_back(unit);
            state = step.next;
            return;
        }
    }
    throw std::logic_error(
        fmt::format("Wrong type given. {} whereas given: {}", Engine::NameOf(state), Engine::NameOf(unit.UnitType())));
}

// To be called after the last step, since Build reads a selected word for each place in the
// sentence.
Phrase PhraseBuilderUIF::BuildPhrase() {
    const Phrase phrase = Build();
    lessonActions.WrapBuiltPhrase(phrase);
    return phrase;
}

// numRequired limits nouns and verbs separately. The words drawn here have to last for all maps,
// as offered words don't return to their pool.
PhraseWithNounVerbUIF::PhraseWithNounVerbUIF(Services::LessonActionsService& lessonActions, NounVerbPhrases phrase,
                                             const std::vector<Nouns>& nouns, const std::vector<Verbs>& verbs,
                                             std::size_t numRequired)
    : PhraseBuilderUIF(
          lessonActions, nounThenVerb,
          {{UnitTypes::Noun, Draw<Noun>(nouns, numRequired)}, {UnitTypes::Verb, Draw<Verb>(verbs, numRequired)}}),
      phrase(phrase) {}

Phrase PhraseWithNounVerbUIF::Build() const { return NounVerbPhrase{phrase, Selected<Noun>(), Selected<Verb>()}; }

// Nouns and verbs are cut to three each, but the adjectives stay complete, so that Offer can look
// among all of them for a mascot's color.
PhraseWithNounAdjectiveVerbUIF::PhraseWithNounAdjectiveVerbUIF(Services::LessonActionsService& lessonActions,
                                                               NounAdjectiveVerbPhrases phrase,
                                                               const std::vector<Nouns>& nouns,
                                                               const std::vector<Adjectives>& adjectives,
                                                               const std::vector<Verbs>& verbs)
    : PhraseBuilderUIF(lessonActions, nounAdjectiveVerb,
                       {{UnitTypes::Noun, Draw<Noun>(nouns, 3)},
                        {UnitTypes::Verb, Draw<Verb>(verbs, 3)},
                        {UnitTypes::Adjective, ToUnits<Adjective>(adjectives)}}),
      phrase(phrase) {}

Unit PhraseWithNounAdjectiveVerbUIF::Offer(Interaction interaction) {
    if (state == NeedsVerb) Engine::Log::Info("{} verbs left", words[UnitTypes::Verb].size());
    const auto* mascot = interaction.As<QuilloInteraction>();
    if (state == NeedsAdjective && mascot) {
        const auto colour = Engine::Parse<Adjectives>(Engine::NameOf(mascot->color));
        // A mascot gets the adjective named like its own color, if the pool still has it. The
        // erase both tests for that and takes it out, so a second mascot of the same color falls
        // through to the random draw below.
        if (colour && std::erase(words[UnitTypes::Adjective], Unit(Adjective(*colour)))) return Adjective(*colour);
    }
    return PhraseBuilderUIF::Offer(interaction);
}

Phrase PhraseWithNounAdjectiveVerbUIF::Build() const {
    // The sentence takes noun, verb, adjective, although the child chooses the adjective before
    // the verb.
    return NounAdjectiveVerbPhrase{phrase, Selected<Noun>(), Selected<Verb>(), Selected<Adjective>()};
}

// With at most 2 verbs and 3 adjectives, the second step can serve no more than five interactions,
// as many as there are nouns at most for the first.
PhraseWithNounIsVerbOrAdjectiveUIF::PhraseWithNounIsVerbOrAdjectiveUIF(Services::LessonActionsService& lessonActions,
                                                                       NounVerbPhrases nounVerbPhrase,
                                                                       NounAdjectivePhrases nounAdjectivePhrase,
                                                                       const std::vector<Nouns>& nouns,
                                                                       const std::vector<Verbs>& verbs,
                                                                       const std::vector<Adjectives>& adjectives)
    : PhraseBuilderUIF(lessonActions, nounThenVerbOrAdjective,
                       {{UnitTypes::Noun, Draw<Noun>(nouns, 5)},
                        {UnitTypes::Verb, Draw<Verb>(verbs, 2)},
                        {UnitTypes::Adjective, Draw<Adjective>(adjectives, 3)}}),
      nounVerbPhrase(nounVerbPhrase),
      nounAdjectivePhrase(nounAdjectivePhrase) {}

Phrase PhraseWithNounIsVerbOrAdjectiveUIF::Build() const {
    // The end state decides the sentence. Any state but DoneWithVerb is treated as the adjective
    // case, so the phrase must be finished by now.
    if (state == DoneWithVerb) return NounVerbPhrase{nounVerbPhrase, Selected<Noun>(), Selected<Verb>()};
    return NounAdjectivePhrase{nounAdjectivePhrase, Selected<Noun>(), Selected<Adjective>()};
}

} // namespace Quillo
