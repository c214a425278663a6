/*
 * Maps interactions to words for frames that use one word throughout or a list of them, and tells
 * the lesson actions about the mapping. BuildMap returns one unit for each interaction, in the
 * same order. The list version draws on its Choices, which the constructor fills through the
 * mapper service.
 */
#include "units/frames/UnitFrames.h"

#include <concepts>

#include "app/Lists.h"

namespace Quillo {

namespace {

template <class Word>
constexpr const char* exhausted = "No more nouns to build interaction"; // of phonics and adjectives, too
template <>
constexpr const char* exhausted<Verb> = "No more verbs to build interaction";

} // namespace

template <class Word>
Units UnitUIF<Word>::BuildMap(const Interactions& available) {
    // The same word is repeated: three interactions give three equal units. Verbs aren't reported
    // here, while the list version below reports every kind.
    const Units units(available.size(), word);
    if constexpr (!std::same_as<Word, Verb>) phrases.lessonActions.MappedUnits(units, available);
    return units;
}

PhonicUIF::PhonicUIF(WordPhrases<Phonic> phrases, const std::vector<Phonics>& phonics, bool toRandomise)
    : UnitUIF(phrases, Phonic((toRandomise ? Utilities::Randomise(phonics) : phonics).at(0))) {}

template <class Word>
UnitsListUIF<Word>::UnitsListUIF(WordPhrases<Word> phrases, const Tokens& words, bool randomize,
                                 const Services::InteractionToUnitMapperService& mapper)
    : phrases(phrases), words(mapper.InitialiseUnitsList<Word>(words, randomize), exhausted<Word>) {}

template <class Word>
Unit UnitsListUIF<Word>::GetUnitForInteraction(Interaction interaction) {
    return words.MappedTo(interaction);
}

template <class Word>
Units UnitsListUIF<Word>::BuildMap(const Interactions& available) {
    Units units;
    for (Interaction interaction : available) units.push_back(words.For(interaction));
    phrases.lessonActions.MappedUnits(units, available);
    return units;
}

template <class Word>
Phrase UnitsListUIF<Word>::GetPrompt(const Interactions& acceptable) {
    // The empty check protects front(), and without a prompt no word is looked up.
    if (acceptable.empty() || !phrases.HasPrompt()) return phrases.Prompt();
    return phrases.Prompt(words.For(acceptable.front()));
}

// The template bodies are in this source file, so a further kind of word needs its own
// instantiation here to link.
template class UnitUIF<Noun>;
template class UnitUIF<Verb>;
template class UnitUIF<Adjective>;
template class UnitUIF<Phonic>;
template class UnitsListUIF<Noun>;
template class UnitsListUIF<Verb>;
template class UnitsListUIF<Adjective>;
template class UnitsListUIF<Phonic>;

} // namespace Quillo
