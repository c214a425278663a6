#pragma once

#include <cstddef>
#include <map>
#include <optional>
#include <span>
#include <vector>

#include "units/frames/Frames.h"

namespace Quillo {

ENUMERATION(PhraseStates, NeedsNoun, NeedsAdjective, NeedsVerb, NeedsVerbOrAdjective, Done, DoneWithVerb,
            DoneWithAdjective)

// In this state a word of this kind leads on.
struct PhraseStep {
    PhraseStates state;
    UnitTypes needed;
    PhraseStates next;
};

// Offers words at random, of the kind that the phrase needs next, and each of them once. The child's choice leads to
// the next step; asked the same again, the child finds the same words. A frame serves one phrase.
class PhraseBuilderUIF : public PhraseUIF {
public:
    Unit GetUnitForInteraction(Interaction interaction) override { return map.GetValueForKey(interaction); }
    Units BuildMap(const Interactions& interactions) override;
    void SetSelected(Interaction interaction) override;
    Phrase BuildPhrase() override;

protected:
    using Words = std::map<UnitTypes, Units>;

    PhraseBuilderUIF(Services::LessonActionsService& lessonActions, std::span<const PhraseStep> steps, Words words)
        : words(std::move(words)), lessonActions(lessonActions), steps(steps) {}

    virtual Unit Offer(Interaction interaction);
    virtual Unit OfferNothing() const; // no word is left: fails, unless the game can live with it
    virtual Phrase Build() const = 0;

    // The chosen word of this kind, if there is one yet.
    template <class Word>
    std::optional<Word> Selected() const {
        for (Unit unit : selected) {
            if (const Word* word = unit.As<Word>()) return *word;
        }
        return std::nullopt;
    }

    PhraseStates state = PhraseStates::NeedsNoun;
    Words words; // not offered yet

private:
    void OfferTo(const Interactions& interactions);
    Unit Pick(UnitTypes kind);

    Services::LessonActionsService& lessonActions;
    std::span<const PhraseStep> steps;
    SymmetricMap<Interaction, Unit> map;
    std::optional<PhraseStates> mapped; // the step that the map is for
    Units selected;
};

// A noun, then a verb.
class PhraseWithNounVerbUIF : public PhraseBuilderUIF {
public:
    PhraseWithNounVerbUIF(Services::LessonActionsService& lessonActions, NounVerbPhrases phrase,
                          const std::vector<Nouns>& nouns, const std::vector<Verbs>& verbs, std::size_t numRequired);

private:
    Unit OfferNothing() const override { return {}; }
    Phrase Build() const override;

    NounVerbPhrases phrase;
};

// A noun, then an adjective, which suits a mascot's colour if possible, then a verb.
class PhraseWithNounAdjectiveVerbUIF : public PhraseBuilderUIF {
public:
    PhraseWithNounAdjectiveVerbUIF(Services::LessonActionsService& lessonActions, NounAdjectiveVerbPhrases phrase,
                                   const std::vector<Nouns>& nouns, const std::vector<Adjectives>& adjectives,
                                   const std::vector<Verbs>& verbs);

private:
    Unit Offer(Interaction interaction) override;
    Phrase Build() const override;

    NounAdjectiveVerbPhrases phrase;
};

// A noun, then a verb or an adjective: what the child chooses decides about the phrase.
class PhraseWithNounIsVerbOrAdjectiveUIF : public PhraseBuilderUIF {
public:
    PhraseWithNounIsVerbOrAdjectiveUIF(Services::LessonActionsService& lessonActions, NounVerbPhrases nounVerbPhrase,
                                       NounAdjectivePhrases nounAdjectivePhrase, const std::vector<Nouns>& nouns,
                                       const std::vector<Verbs>& verbs, const std::vector<Adjectives>& adjectives);

private:
    Phrase Build() const override;

    NounVerbPhrases nounVerbPhrase;
    NounAdjectivePhrases nounAdjectivePhrase;
};

} // namespace Quillo
