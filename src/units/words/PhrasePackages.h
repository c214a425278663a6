#pragma once

#include "units/words/UnitPackages.h"

// How phrases sound: a recording such as "Where is", and the words that go with it, in the order of the phrase.
namespace Quillo {

class LocalisedPhrasePackage : public Engine::Component {
public:
    Engine::Ref<LocalisedPhrasePackage> nextLanguage;
    std::string phrase;
    Recording singularPhrase;
    Recording pluralPhrase; // the singular one does if it is missing
    bool nounPrecedesPhrase = false;

    PackagedClipPtr GetClip(bool isPlural) const;
};

// Those that a phrase has no word for, or nobody recorded, are absent.
struct PhraseWords {
    Engine::Ref<NounPackage> noun = {};
    Engine::Ref<NounPackage> secondNoun = {};
    Engine::Ref<VerbPackage> verb = {};
    Engine::Ref<AdjectivePackage> adjective = {};
    Engine::Ref<PhonicPackage> phonic = {};
};

class PhrasePackage : public Engine::Component {
public:
    Engine::Ref<LocalisedPhrasePackage> firstLanguage;

    virtual Quillo::Phrase Phrase() const = 0; // without words
    std::string String() const { return firstLanguage->phrase; }

    // A short silence when a word is missing.
    virtual PackagedClipPtr GetClip(const PhraseWords& words) const = 0;
};

template <class PhraseKind>
class PhrasePackageOf : public PhrasePackage {
public:
    decltype(PhraseKind::token) phrase{};

    Quillo::Phrase Phrase() const override { return PhraseKind{phrase}; }
};

class NounPhrasePackage : public PhrasePackageOf<NounPhrase> {
public:
    Articles requiredArticle{};

    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

// After the phrase, the thing itself is heard.
class NounWithAssociatedPhrasePackage : public NounPhrasePackage {
public:
    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

class VerbPhrasePackage : public PhrasePackageOf<VerbPhrase> {
public:
    VerbTenses verbTense{};
    bool requiresPreposition = false;
    bool verbPrecedesPhrase = false;

    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

class AdjectivePhrasePackage : public PhrasePackageOf<AdjectivePhrase> {
public:
    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

class PhonicPhrasePackage : public PhrasePackageOf<PhonicPhrase> {
public:
    bool phonicPrecedesPhrase = false;

    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

class NounVerbPhrasePackage : public PhrasePackageOf<NounVerbPhrase> {
public:
    Articles requiredArticle{};
    VerbTenses verbTense{};
    bool requiresPreposition = false;
    bool nounIsObject = false; // else its subject

    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

class NounNounPhrasePackage : public PhrasePackageOf<NounNounPhrase> {
public:
    Articles requiredFirstArticle{};
    Articles requiredSecondArticle{};

    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

class NounAdjectivePhrasePackage : public PhrasePackageOf<NounAdjectivePhrase> {
public:
    Articles requiredArticle{};

    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

class NounAdjectiveVerbPhrasePackage : public PhrasePackageOf<NounAdjectiveVerbPhrase> {
public:
    Articles requiredArticle{};
    VerbTenses verbTense{};
    bool requiresPreposition = false;
    bool nounIsObject = false; // else its subject

    PackagedClipPtr GetClip(const PhraseWords& words) const override;
};

} // namespace Quillo
