/*
 * Turns a phrase into a clip by joining the phrase's package with the packages of its words.
 * GetClip calls the Say of the concrete manager, which checks the kind of phrase, finds the
 * package and then collects the words from the managers of nouns, verbs, adjectives and phonics.
 * Whoever asks for a clip must expect null, which stands for a phrase that can't be said.
 */
#include "units/words/PhraseAssetManagers.h"

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "units/words/AssetManagers.h"

namespace Quillo {

using namespace Engine;

COMPONENT(PhraseAssetManager, Component)

PackagedClipPtr PhraseAssetManager::GetClip(const Phrase& phrase) const {
    // Only an absent reference is turned into a log entry and null; other exceptions reach the
    // caller.
    try {
        return Say(phrase);
    } catch (const AbsentReference& absent) {
        Log::Error("{} is not said: {}", phrase.UnitValue(), absent.what());
        return nullptr;
    }
}

Ref<PhrasePackage> PhraseAssetManager::GetPackage(const Phrase& phrase) const {
    // The first package that equals the phrase counts, and empty entries are passed over.
    for (const Ref<PhrasePackage>& package : phrasePackages) {
        if (package && package->Phrase() == phrase) return package;
    }
    return nullptr;
}

// Says phrases of one kind, with words that it gets from the managers of the words.
template <class PhraseKind>
class PhraseAssetManagerOf : public PhraseAssetManager {
public:
    // Each kind has all four references, but its COMPONENT line below lists only those for its own
    // words. A kind whose phrase gains a word needs the manager in that list too.
    Ref<NounAssetManager> nounAssets;
    Ref<VerbAssetManager> verbAssets;
    Ref<AdjectiveAssetManager> adjectiveAssets;
    Ref<PhonicAssetManager> phonicAssets;

private:
    PackagedClipPtr Say(const Phrase& phrase) const override {
        const auto* said = phrase.As<PhraseKind>();
        if (!said) return nullptr;
        // The package is looked up first, so no words are collected for a phrase that has none.
        if (const auto package = GetPackage(phrase)) return package->GetClip(WordsOf(*said));
        const std::string_view name = phrase.UnitValue();
        // An empty phrase may lack a package, so it gives null without an error in the log.
        if (name != "Empty") Log::Error("{} is not said: {} has no package for it", name, Describe());
        return nullptr;
    }

    PhraseWords WordsOf(const PhraseKind& phrase) const {
        const auto find = [](const auto& assets, const auto& word) {
            // The manager is used only if the phrase holds the word, so its reference may stay
            // unset for a word that is left out.
            return word ? assets->GetPackage(*word) : nullptr;
        };
        PhraseWords words;
        // Each line is compiled only for kinds of phrase that have the member, so one function
        // serves them all. A firstNoun goes into the same place as a noun, and only a secondNoun
        // uses the second place.
        if constexpr (requires { phrase.noun; }) words.noun = find(nounAssets, phrase.noun);
        if constexpr (requires { phrase.firstNoun; }) words.noun = find(nounAssets, phrase.firstNoun);
        if constexpr (requires { phrase.secondNoun; }) words.secondNoun = find(nounAssets, phrase.secondNoun);
        if constexpr (requires { phrase.verb; }) words.verb = find(verbAssets, phrase.verb);
        if constexpr (requires { phrase.adjective; }) words.adjective = find(adjectiveAssets, phrase.adjective);
        if constexpr (requires { phrase.phonic; }) words.phonic = find(phonicAssets, phrase.phonic);
        return words;
    }
};

class NounPhraseAssetManager : public PhraseAssetManagerOf<NounPhrase> {};
class VerbPhraseAssetManager : public PhraseAssetManagerOf<VerbPhrase> {};
class AdjectivePhraseAssetManager : public PhraseAssetManagerOf<AdjectivePhrase> {};
class PhonicPhraseAssetManager : public PhraseAssetManagerOf<PhonicPhrase> {};
class NounVerbPhraseAssetManager : public PhraseAssetManagerOf<NounVerbPhrase> {};
class NounNounPhraseAssetManager : public PhraseAssetManagerOf<NounNounPhrase> {};
class NounAdjectivePhraseAssetManager : public PhraseAssetManagerOf<NounAdjectivePhrase> {};
class NounAdjectiveVerbPhraseAssetManager : public PhraseAssetManagerOf<NounAdjectiveVerbPhrase> {};

COMPONENT(NounPhraseAssetManager, PhraseAssetManager, FIELDS(nounAssets))
COMPONENT(VerbPhraseAssetManager, PhraseAssetManager, FIELDS(verbAssets))
COMPONENT(AdjectivePhraseAssetManager, PhraseAssetManager, FIELDS(adjectiveAssets))
COMPONENT(PhonicPhraseAssetManager, PhraseAssetManager, FIELDS(phonicAssets))
COMPONENT(NounVerbPhraseAssetManager, PhraseAssetManager, FIELDS(nounAssets, verbAssets))
COMPONENT(NounNounPhraseAssetManager, PhraseAssetManager, FIELDS(nounAssets))
COMPONENT(NounAdjectivePhraseAssetManager, PhraseAssetManager, FIELDS(nounAssets, adjectiveAssets))
COMPONENT(NounAdjectiveVerbPhraseAssetManager, PhraseAssetManager, FIELDS(nounAssets, verbAssets, adjectiveAssets))

} // namespace Quillo
