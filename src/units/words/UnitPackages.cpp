#include "units/words/UnitPackages.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(LocalisedNounPackage, Component,
          FIELDS(nextLanguage, word, wordClip, beginsWithVowel, nominativeArticle, accusativeArticle, possessiveArticle,
                 articleBeforeVowel, indefiniteArticle, isPlural, associatedNounClip))
COMPONENT(LocalisedVerbPackage, Component,
          FIELDS(nextLanguage, word = "verbString", wordClip = "infinitiveClip",
                 presentContinuousClip = "presentContinousClip", presentSimpleClip, infinitiveClipWithPreposition,
                 presentContinuousClipWithPreposition = "presentContinousClipWithPreposition",
                 presentSimpleClipWithPreposition))
COMPONENT(LocalisedAdjectivePackage, Component,
          FIELDS(nextLanguage, word = "adjectiveString", wordClip = "adjectiveClip", beginsWithVowel))
COMPONENT(LocalisedPhonicPackage, Component, FIELDS(nextLanguage, word, wordClip))
COMPONENT(LocalisedActivityPackage, Component, FIELDS(activityName))

COMPONENT(AtomicUnitPackage, Component, FIELDS(color))
COMPONENT(NounPackage, AtomicUnitPackage, FIELDS(sticker = "nounImage", token, firstLanguage, actor))
COMPONENT(VerbPackage, AtomicUnitPackage, FIELDS(sticker = "verbImage", token, firstLanguage, actor))
COMPONENT(AdjectivePackage, AtomicUnitPackage, FIELDS(sticker = "adjImage", token, firstLanguage))
COMPONENT(PhonicPackage, AtomicUnitPackage,
          FIELDS(sticker = "phonicImage", token = "unit", firstLanguage, dottedPhonicImage))
COMPONENT(StorybookPackage, AtomicUnitPackage, FIELDS(sticker, clip, name))

namespace {

// The word after the article is the noun itself, or an adjective: "the apple", "the red apple".
Recording ArticleOf(const LocalisedNounPackage& noun, Articles article, const LocalisedWord& next) {
    const bool isDefinite = article == Articles::Nominative || article == Articles::Accusative;
    if (isDefinite && next.beginsWithVowel && noun.articleBeforeVowel) return noun.articleBeforeVowel;
    switch (article) {
    case Articles::Nominative: return noun.nominativeArticle;
    case Articles::Accusative: return noun.accusativeArticle;
    case Articles::Possessive: return noun.possessiveArticle;
    default: return nullptr;
    }
}

PackagedClipPtr Single(Recording recording) { return Make<PackagedClipSingle>(std::move(recording)); }

} // namespace

PackagedClipPtr NounPackage::GetClip(Articles article) const {
    Recording spoken = ArticleOf(*firstLanguage, article, *firstLanguage);
    if (!spoken && article != Articles::None) spoken = ArticleOf(*firstLanguage, Articles::Nominative, *firstLanguage);
    return spoken ? Make<PackagedClipList>(PackagedClips{Single(spoken), Clip()}) : Clip();
}

PackagedClipPtr NounPackage::GetClip(const AdjectivePackage& adjective, Articles article) const {
    const Recording spoken = ArticleOf(*firstLanguage, article, *adjective.firstLanguage);
    return Make<PackagedClipList>(PackagedClips{Single(spoken), adjective.Clip(), Clip()});
}

PackagedClipPtr VerbPackage::GetClip(VerbTenses tense, bool requiresPreposition) const {
    const LocalisedVerbPackage& verb = *firstLanguage;
    const auto choose = [&](const Recording& plain, const Recording& withPreposition) {
        return Single(requiresPreposition && withPreposition ? withPreposition : plain);
    };
    switch (tense) {
    case VerbTenses::PresentContinuous:
        return choose(verb.presentContinuousClip, verb.presentContinuousClipWithPreposition);
    case VerbTenses::PresentSimple: return choose(verb.presentSimpleClip, verb.presentSimpleClipWithPreposition);
    case VerbTenses::Infinitive: return choose(verb.wordClip, verb.infinitiveClipWithPreposition);
    }
    return Clip();
}

Recording SaidAs(VerbTenses form, const AtomicUnitPackage& word) {
    const auto* verb = dynamic_cast<const VerbPackage*>(&word);
    if (verb && form == VerbTenses::PresentContinuous) return verb->firstLanguage->presentContinuousClip;
    if (verb && form == VerbTenses::PresentSimple) return verb->firstLanguage->presentSimpleClip;
    return word.AudioClip();
}

} // namespace Quillo
