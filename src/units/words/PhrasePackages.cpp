#include "units/words/PhrasePackages.h"

#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(LocalisedPhrasePackage, Component,
          FIELDS(nextLanguage, phrase, singularPhrase, pluralPhrase, nounPrecedesPhrase))

COMPONENT(PhrasePackage, Component, FIELDS(firstLanguage))
COMPONENT(NounPhrasePackage, PhrasePackage, FIELDS(phrase, requiredArticle))
COMPONENT(NounWithAssociatedPhrasePackage, NounPhrasePackage)
COMPONENT(VerbPhrasePackage, PhrasePackage,
          FIELDS(phrase, verbTense = "verbTenses", requiresPreposition, verbPrecedesPhrase))
COMPONENT(AdjectivePhrasePackage, PhrasePackage, FIELDS(phrase))
COMPONENT(PhonicPhrasePackage, PhrasePackage, FIELDS(phrase, phonicPrecedesPhrase))
COMPONENT(NounVerbPhrasePackage, PhrasePackage,
          FIELDS(phrase, requiredArticle, verbTense, requiresPreposition, nounIsObject))
COMPONENT(NounNounPhrasePackage, PhrasePackage, FIELDS(phrase, requiredFirstArticle, requiredSecondArticle))
COMPONENT(NounAdjectivePhrasePackage, PhrasePackage, FIELDS(phrase, requiredArticle))
COMPONENT(NounAdjectiveVerbPhrasePackage, PhrasePackage,
          FIELDS(phrase, requiredArticle, verbTense, requiresPreposition, nounIsObject))

namespace {

PackagedClipPtr Silence(float seconds) { return Make<SilentPackagedClip>(seconds); }
PackagedClipPtr Say(PackagedClips clips) { return Make<PackagedClipList>(std::move(clips)); }
PackagedClipPtr SayWith(PackagedClipPtr word, PackagedClipPtr carrier, bool wordComesFirst) {
    if (!wordComesFirst) std::swap(word, carrier);
    return Say({word, carrier});
}

// "The dog jumps", but "The dogs jump".
PackagedClipPtr VerbAfter(const PhraseWords& words, VerbTenses tense, bool requiresPreposition, bool nounIsObject) {
    const bool isOfMany = !nounIsObject && tense == VerbTenses::PresentSimple && words.noun->IsPlural();
    return words.verb->GetClip(isOfMany ? VerbTenses::Infinitive : tense, requiresPreposition);
}

} // namespace

PackagedClipPtr LocalisedPhrasePackage::GetClip(bool isPlural) const {
    const Recording& recording = isPlural && pluralPhrase ? pluralPhrase : singularPhrase;
    return recording ? Make<PackagedClipSingle>(recording) : Silence(0);
}

PackagedClipPtr NounPhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.noun) return Silence(0);
    const auto carrier = firstLanguage->GetClip(words.noun->IsPlural());
    return SayWith(words.noun->GetClip(requiredArticle), carrier, firstLanguage->nounPrecedesPhrase);
}

PackagedClipPtr NounWithAssociatedPhrasePackage::GetClip(const PhraseWords& words) const {
    const auto phrase = NounPhrasePackage::GetClip(words);
    return words.noun ? Say({phrase, Make<PackagedClipSingle>(words.noun->AssociatedNounClip())}) : phrase;
}

PackagedClipPtr VerbPhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.verb) return Silence(0);
    const auto verb = words.verb->GetClip(verbTense, requiresPreposition);
    return SayWith(verb, firstLanguage->GetClip(false), verbPrecedesPhrase);
}

PackagedClipPtr AdjectivePhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.adjective) return Silence(0);
    return SayWith(words.adjective->Clip(), firstLanguage->GetClip(false), firstLanguage->nounPrecedesPhrase);
}

PackagedClipPtr PhonicPhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.phonic) return Silence(0);
    return SayWith(words.phonic->Clip(), firstLanguage->GetClip(false), phonicPrecedesPhrase);
}

PackagedClipPtr NounVerbPhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.noun || !words.verb) return Silence(1);
    const auto noun = words.noun->GetClip(requiredArticle);
    const auto verb = VerbAfter(words, verbTense, requiresPreposition, nounIsObject);
    const auto carrier = firstLanguage->GetClip(words.noun->IsPlural());
    if (phrase == NounVerbPhrases::NounIsVerbing) return Say({noun, carrier, verb});
    return nounIsObject ? Say({carrier, verb, noun}) : Say({noun, verb, carrier});
}

PackagedClipPtr NounNounPhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.noun || !words.secondNoun) return Silence(1);
    const auto first = words.noun->GetClip(requiredFirstArticle);
    const auto second = words.secondNoun->GetClip(requiredSecondArticle);
    const bool isAboutSecond = phrase == NounNounPhrases::SecondNoNot; // "Those are the glasses"
    const auto carrier = firstLanguage->GetClip((isAboutSecond ? words.secondNoun : words.noun)->IsPlural());
    switch (phrase) {
    case NounNounPhrases::TheNounWantsToGoNoun: return Say({first, carrier, second});
    case NounNounPhrases::FirstNoNot: return Say({carrier, first});
    case NounNounPhrases::SecondNoNot: return Say({carrier, second});
    case NounNounPhrases::FirstNoun: return Say({first});
    case NounNounPhrases::SecondNoun: return Say({second});
    default: return Say({carrier, first, second});
    }
}

PackagedClipPtr NounAdjectivePhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.noun) return Silence(1);
    const auto carrier = firstLanguage->GetClip(words.noun->IsPlural());
    if (!words.adjective) return Say({words.noun->GetClip(requiredArticle), carrier});
    if (phrase == NounAdjectivePhrases::NounIsAdjective) {
        return Say({words.noun->GetClip(requiredArticle), carrier, words.adjective->Clip()});
    }
    return Say({carrier, words.noun->GetClip(*words.adjective, requiredArticle)});
}

PackagedClipPtr NounAdjectiveVerbPhrasePackage::GetClip(const PhraseWords& words) const {
    if (!words.noun || !words.verb || !words.adjective) return Silence(1);
    const auto noun = words.noun->GetClip(*words.adjective, requiredArticle);
    const auto verb = VerbAfter(words, verbTense, requiresPreposition, nounIsObject);
    const auto carrier = firstLanguage->GetClip(words.noun->IsPlural());
    return nounIsObject ? Say({carrier, verb, noun}) : Say({noun, verb, carrier});
}

} // namespace Quillo
