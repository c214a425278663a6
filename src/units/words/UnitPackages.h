#pragma once

#include <string>

#include "engine/base/Colour.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "units/words/PackagedClips.h"
#include "vocabulary/Units.h"

// How words look and sound. A scene holds a package for each word that it shows or says:
//
//     { "name": "dog",
//       "NounPackage": { "token": "Dog", "nounImage": "pictures/words/dog.svg", "firstLanguage": "." },
//       "LocalisedNounPackage": { "word": "dog", "wordClip": "sounds/words/dog.ogg" } }
namespace Quillo {

ENUMERATION(Articles, None, Nominative, Accusative, Possessive)
ENUMERATION(VerbTenses, Infinitive, PresentContinuous, PresentSimple)

// A package for one language names that for the next. The first one is spoken.
template <class Package>
Engine::Ref<Package> GetLanguage(Engine::Ref<Package> first, int remaining) {
    for (; remaining > 0 && first; --remaining) first = first->nextLanguage;
    return first;
}

class LocalisedWord : public Engine::Component {
public:
    std::string word;
    Recording wordClip;           // of a verb, its infinitive
    bool beginsWithVowel = false; // as it is said: "hour" does, "unicorn" doesn't
};

class LocalisedNounPackage : public LocalisedWord {
public:
    Engine::Ref<LocalisedNounPackage> nextLanguage;
    Recording nominativeArticle, accusativeArticle, possessiveArticle;
    Recording articleBeforeVowel;  // in place of the first two, where it sounds otherwise: "thee apple"
    std::string indefiniteArticle; // "a", "an", "some", or none as for "Mummy" and "rain"
    bool isPlural = false;
    Recording associatedNounClip; // what the thing sounds like
};

class LocalisedVerbPackage : public LocalisedWord {
public:
    Engine::Ref<LocalisedVerbPackage> nextLanguage;
    Recording presentContinuousClip, presentSimpleClip;
    Recording infinitiveClipWithPreposition, presentContinuousClipWithPreposition, presentSimpleClipWithPreposition;
};

class LocalisedAdjectivePackage : public LocalisedWord {
public:
    Engine::Ref<LocalisedAdjectivePackage> nextLanguage;
};

class LocalisedPhonicPackage : public LocalisedWord {
public:
    Engine::Ref<LocalisedPhonicPackage> nextLanguage;
};

class LocalisedActivityPackage : public Engine::Component {
public:
    std::string activityName;
};

// The picture, colour, text and recording of one word.
class AtomicUnitPackage : public Engine::Component {
public:
    Engine::Asset<Engine::Sprite> sticker;
    Engine::Colour color;

    virtual Recording AudioClip() const = 0;
    virtual std::string String() const = 0;
    virtual Quillo::Unit Unit() const = 0;
    PackagedClipPtr Clip() const { return Engine::Make<PackagedClipSingle>(AudioClip()); }
};

template <class Word, class LocalisedPackage>
class WordPackage : public AtomicUnitPackage {
public:
    decltype(Word::token) token{};
    Engine::Ref<LocalisedPackage> firstLanguage;

    Recording AudioClip() const override { return firstLanguage->wordClip; }
    std::string String() const override { return firstLanguage->word; }
    Quillo::Unit Unit() const override { return Word(token); }
};

class AdjectivePackage : public WordPackage<Adjective, LocalisedAdjectivePackage> {};

class NounPackage : public WordPackage<Noun, LocalisedNounPackage> {
public:
    Engine::Ref<Engine::SceneObject> actor; // shows the noun in a phrase that the child has built

    bool IsPlural() const { return firstLanguage->isPlural; }
    Recording& AssociatedNounClip() const { return firstLanguage->associatedNounClip; }

    std::string StringWithArticle(Articles) const { return String(); } // articles are heard, not written
    // An article that nobody recorded is replaced by the nominative one, or left out.
    PackagedClipPtr GetClip(Articles article) const;
    // Here it is left out.
    PackagedClipPtr GetClip(const AdjectivePackage& adjective, Articles article) const;
};

class VerbPackage : public WordPackage<Verb, LocalisedVerbPackage> {
public:
    Engine::Ref<Engine::SceneObject> actor; // acts the verb out there

    PackagedClipPtr GetClip(VerbTenses tense, bool requiresPreposition = false) const;
};

class PhonicPackage : public WordPackage<Phonic, LocalisedPhonicPackage> {
public:
    Engine::Asset<Engine::Sprite> dottedPhonicImage;
};

// How a word is said: a verb in this form, and any other as it is.
Recording SaidAs(VerbTenses form, const AtomicUnitPackage& word);

// Stands for a story, not for a word.
class StorybookPackage : public AtomicUnitPackage {
public:
    Recording clip;
    std::string name;

    Recording AudioClip() const override { return clip; }
    std::string String() const override { return name; }
    Quillo::Unit Unit() const override { return {}; }
};

} // namespace Quillo
