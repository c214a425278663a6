#pragma once

#include <optional>
#include <utility>
#include <vector>

#include "units/answers/InteractionToUnitMapperService.h"
#include "units/frames/Frames.h"

namespace Quillo {

// Each interaction stands for two words, say a big dog. Every new map deals out new pairs.
template <class Contract, class PhraseKind, class Pair>
class PairsUif : public Contract {
public:
    Units GetUnitsForInteraction(Interaction interaction) override;
    std::vector<Units> BuildMap(const Interactions& available) override;
    Phrase GetPrompt(const Interactions& acceptable) override;
    Phrase GetIncorrect(Interaction incorrect) override;

protected:
    // The words of a pair stand as in the phrase.
    PairsUif(FramePhrases<PhraseKind> phrases, std::vector<Pair> pairs);

    FramePhrases<PhraseKind> phrases;
    Choices<Pair> pairs;
};

using NounAndAdjective = std::pair<Noun, Adjective>;
using NounAndNoun = std::pair<Noun, Noun>;

template <class PhraseKind, class Pair>
class PairsListUif : public PairsUif<MultiUnitsUif, PhraseKind, Pair> {
public:
    Phrase GetCorrect(Interaction correct) override;

protected:
    using PairsUif<MultiUnitsUif, PhraseKind, Pair>::PairsUif;
};

// One noun, with an adjective for each interaction.
class NounWithAdjectivesListUif : public PairsListUif<NounAdjectivePhrase, NounAndAdjective> {
public:
    // The interactions of the game must have their order by now.
    NounWithAdjectivesListUif(FramePhrases<NounAdjectivePhrase> phrases, const std::vector<Nouns>& nouns,
                              const std::vector<Adjectives>& adjectives, bool randomise,
                              const Services::InteractionToUnitMapperService& mapper);
};

// Two nouns that belong together for each interaction.
class NounWithNounListUif : public PairsListUif<NounNounPhrase, NounAndNoun> {
public:
    NounWithNounListUif(FramePhrases<NounNounPhrase> phrases, const std::vector<Nouns>& firstNouns,
                        const std::vector<Nouns>& secondNouns);
};

// Every noun with every adjective, in random order but noun by noun.
class AdjectiveNounPairsMultiListUif : public PairsUif<UnitsMultiListUif, NounAdjectivePhrase, NounAndAdjective> {
public:
    AdjectiveNounPairsMultiListUif(FramePhrases<NounAdjectivePhrase> phrases, const std::vector<Nouns>& nouns,
                                   const std::vector<Adjectives>& adjectives);

    void SetSelected(Interaction interaction) override { selected = pairs.For(interaction); }
    Phrase GetCorrect() override;

private:
    std::optional<NounAndAdjective> selected; // last
};

} // namespace Quillo
