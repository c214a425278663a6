/*
 * Deals out pairs of words to the interactions of a game and fills the sentences with them. The
 * constructors prepare the whole queue of pairs, and Choices gives the next one to an interaction
 * that has none yet. BuildMap starts a new round by forgetting who had which pair, but the queue
 * moves on, so it must be long enough for all rounds. The sentences and the reports to the lesson
 * go through FramePhrases.
 */
#include "units/frames/PairFrames.h"

#include "app/Lists.h"

namespace Quillo {

namespace {

// The pair holds the noun first, as the phrase takes it, but the units list the adjective first:
// (dog, big) becomes {big, dog}.
Units UnitsOf(const NounAndAdjective& pair) { return {pair.second, pair.first}; }

Units UnitsOf(const NounAndNoun& pair) { return {pair.first, pair.second}; }

std::vector<NounAndAdjective> PairOneNoun(const std::vector<Nouns>& nouns, const std::vector<Adjectives>& adjectives,
                                          bool randomise, const Services::InteractionToUnitMapperService& mapper) {
    // Throws std::out_of_range when there are no nouns, even if there are adjectives.
    const Noun noun((randomise ? Utilities::Randomise(nouns) : nouns).at(0));
    const auto words = mapper.InitialiseUnitsList<Adjective>(adjectives, randomise);
    std::vector<NounAndAdjective> pairs;
    pairs.reserve(words.size());
    for (Adjective adjective : words) pairs.emplace_back(noun, adjective);
    return pairs;
}

std::vector<NounAndNoun> PairInOrder(const std::vector<Nouns>& firstNouns, const std::vector<Nouns>& secondNouns) {
    std::vector<NounAndNoun> pairs;
    // Surplus second nouns are ignored: 3 first and 4 second nouns give 3 pairs. With 4 and 3,
    // at(3) throws std::out_of_range.
    for (std::size_t i = 0; i < firstNouns.size(); ++i) pairs.emplace_back(firstNouns[i], secondNouns.at(i));
    return pairs;
}

// Takes both lists by value because it shuffles them in place. The adjectives are shuffled again
// for each noun, so nouns a and b with x and y may give b-y, b-x, a-x, a-y.
std::vector<NounAndAdjective> PairAll(std::vector<Nouns> nouns, std::vector<Adjectives> adjectives) {
    std::vector<NounAndAdjective> pairs;
    Utilities::Shuffle(nouns);
    for (Nouns noun : nouns) {
        Utilities::Shuffle(adjectives);
        for (Adjectives adjective : adjectives) pairs.emplace_back(noun, adjective);
    }
    return pairs;
}

} // namespace

template <class Contract, class PhraseKind, class Pair>
PairsUif<Contract, PhraseKind, Pair>::PairsUif(FramePhrases<PhraseKind> phrases, std::vector<Pair> pairs)
    : phrases(phrases), pairs(std::move(pairs), "No more nouns to build interaction") {}

template <class Contract, class PhraseKind, class Pair>
Units PairsUif<Contract, PhraseKind, Pair>::GetUnitsForInteraction(Interaction interaction) {
    // Throws std::logic_error for an interaction without a pair, so that a mere look-up never uses
    // one up.
    return UnitsOf(pairs.MappedTo(interaction));
}

template <class Contract, class PhraseKind, class Pair>
std::vector<Units> PairsUif<Contract, PhraseKind, Pair>::BuildMap(const Interactions& available) {
    // With 6 pairs and 4 interactions the first map takes four; the second gets the last two and
    // throws at its third interaction, before anything is reported.
    pairs.Forget();
    std::vector<Units> units;
    for (Interaction interaction : available) units.push_back(UnitsOf(pairs.For(interaction)));
    phrases.lessonActions.MappedUnits(units, available);
    return units;
}

template <class Contract, class PhraseKind, class Pair>
Phrase PairsUif<Contract, PhraseKind, Pair>::GetPrompt(const Interactions& acceptable) {
    // Leaves before front(), which must not be called on an empty list. Without a prompt no pair
    // is taken from the queue either.
    if (acceptable.empty() || !phrases.HasPrompt()) return phrases.Prompt();
    const auto [first, second] = pairs.For(acceptable.front());
    return phrases.Prompt(first, second);
}

template <class Contract, class PhraseKind, class Pair>
Phrase PairsUif<Contract, PhraseKind, Pair>::GetIncorrect(Interaction incorrect) {
    // An interaction that is not mapped yet is dealt a pair here, whether or not a sentence
    // follows.
    const auto [first, second] = pairs.For(incorrect);
    return phrases.Incorrect(first, second);
}

template <class PhraseKind, class Pair>
Phrase PairsListUif<PhraseKind, Pair>::GetCorrect(Interaction correct) {
    const auto [first, second] = this->pairs.For(correct); // taken even when nothing is said
    return this->phrases.Correct(first, second);
}

// The member templates are defined in this source file, so a new combination of phrase and pair
// needs its own line here, or users of it won't link.
template class PairsListUif<NounAdjectivePhrase, NounAndAdjective>;
template class PairsListUif<NounNounPhrase, NounAndNoun>;
template class PairsUif<UnitsMultiListUif, NounAdjectivePhrase, NounAndAdjective>;

NounWithAdjectivesListUif::NounWithAdjectivesListUif(FramePhrases<NounAdjectivePhrase> phrases,
                                                     const std::vector<Nouns>& nouns,
                                                     const std::vector<Adjectives>& adjectives, bool randomise,
                                                     const Services::InteractionToUnitMapperService& mapper)
    : PairsListUif(phrases, PairOneNoun(nouns, adjectives, randomise, mapper)) {}

NounWithNounListUif::NounWithNounListUif(FramePhrases<NounNounPhrase> phrases, const std::vector<Nouns>& firstNouns,
                                         const std::vector<Nouns>& secondNouns)
    : PairsListUif(phrases, PairInOrder(firstNouns, secondNouns)) {}

AdjectiveNounPairsMultiListUif::AdjectiveNounPairsMultiListUif(FramePhrases<NounAdjectivePhrase> phrases,
                                                               const std::vector<Nouns>& nouns,
                                                               const std::vector<Adjectives>& adjectives)
    : PairsUif(phrases, PairAll(nouns, adjectives)) {}

// Before the first SetSelected this says and reports nothing. BuildMap leaves the selected pair
// alone, so SetSelected has to come before this in each step, or the pair of the step before is
// named again.
Phrase AdjectiveNounPairsMultiListUif::GetCorrect() {
    return selected ? phrases.Correct(selected->first, selected->second) : Phrase();
}

} // namespace Quillo
