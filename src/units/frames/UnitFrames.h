#pragma once

#include <vector>

#include "units/answers/InteractionToUnitMapperService.h"
#include "units/frames/Frames.h"

namespace Quillo {

// The phrase around one word, for each kind of word.
NounPhrase PhraseAround(Noun);
VerbPhrase PhraseAround(Verb);
AdjectivePhrase PhraseAround(Adjective);
PhonicPhrase PhraseAround(Phonic);

template <class Word>
using PhraseWith = decltype(PhraseAround(std::declval<Word>()));
template <class Word>
using WordPhrases = FramePhrases<PhraseWith<Word>>;

// Every interaction stands for the same word.
template <class Word>
class UnitUIF : public UnitsUIF {
public:
    UnitUIF(WordPhrases<Word> phrases, Word word) : phrases(phrases), word(word) {}

    Unit GetUnitForInteraction(Interaction) override { return word; }
    Units BuildMap(const Interactions& available) override;
    Phrase GetPrompt(const Interactions&) override { return phrases.Prompt(word); }
    Phrase GetCorrect(Interaction) override { return phrases.Correct(word); }
    Phrase GetIncorrect(Interaction, const Interactions&) override { return phrases.Incorrect(word); }

private:
    WordPhrases<Word> phrases;
    Word word;
};

using NounUIF = UnitUIF<Noun>;
using VerbUIF = UnitUIF<Verb>;
using AdjectiveUIF = UnitUIF<Adjective>;

// Takes the first of several phonics, or any.
class PhonicUIF : public UnitUIF<Phonic> {
public:
    PhonicUIF(WordPhrases<Phonic> phrases, const std::vector<Phonics>& phonics, bool toRandomise);
};

// Each interaction stands for a word of its own, which it keeps.
template <class Word>
class UnitsListUIF : public UnitsUIF {
public:
    using Tokens = std::vector<decltype(Word::token)>;

    // The interactions of the game must have their order by now.
    UnitsListUIF(WordPhrases<Word> phrases, const Tokens& words, bool randomize,
                 const Services::InteractionToUnitMapperService& mapper);

    Unit GetUnitForInteraction(Interaction interaction) override;
    Units BuildMap(const Interactions& available) override;
    Phrase GetPrompt(const Interactions& acceptable) override;
    Phrase GetCorrect(Interaction correct) override { return phrases.Correct(words.Of(correct)); }
    Phrase GetIncorrect(Interaction incorrect, const Interactions&) override {
        return phrases.Incorrect(words.Of(incorrect));
    }

private:
    WordPhrases<Word> phrases;
    Choices<Word> words;
};

using NounsListUIF = UnitsListUIF<Noun>;
using VerbsListUIF = UnitsListUIF<Verb>;
using AdjectivesListUIF = UnitsListUIF<Adjective>;
using PhonicsListUIF = UnitsListUIF<Phonic>;

} // namespace Quillo
