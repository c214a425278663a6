#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "vocabulary/OneOf.h"
#include "vocabulary/Tokens.h"

// What the games teach: words, and phrases built from them. They are plain values without pictures or sounds.
namespace Quillo {

ENUMERATION(UnitTypes, Noun, Verb, Adjective, ActionPhrase, Phonic, Preposition)
WRITTEN_BY_NAME(UnitTypes)

// The token alone tells units of a kind apart: two phrases of one template are equal, whatever words they hold.
template <class Tokens, UnitTypes type>
struct UnitOf {
    constexpr UnitOf(Tokens token) : token(token) {}

    std::string_view UnitValue() const { return Engine::NameOf(token); }
    static constexpr UnitTypes UnitType() { return type; }
    int HashCode() const { return static_cast<int>(token); }

    bool operator==(const UnitOf&) const = default;

    Tokens token;
};

struct Noun : UnitOf<Nouns, UnitTypes::Noun> {};
struct Verb : UnitOf<Verbs, UnitTypes::Verb> {};
struct Adjective : UnitOf<Adjectives, UnitTypes::Adjective> {};
struct Phonic : UnitOf<Phonics, UnitTypes::Phonic> {};

// A word of any kind, or none.
class Unit : public OneOf<Noun, Verb, Adjective, Phonic> {
public:
    using OneOf::OneOf;

    std::string_view UnitValue() const; // "" for none
    UnitTypes UnitType() const;         // fails for none
};

using Units = std::vector<Unit>;

// A sentence and the words that fill it; what was not chosen yet is empty.
template <class Templates>
using PhraseOf = UnitOf<Templates, UnitTypes::ActionPhrase>;

struct NounPhrase : PhraseOf<NounPhrases> {
    std::optional<Noun> noun = {};
};
struct VerbPhrase : PhraseOf<VerbPhrases> {
    std::optional<Verb> verb = {};
};
struct AdjectivePhrase : PhraseOf<AdjectivePhrases> {
    std::optional<Adjective> adjective = {};
};
struct PhonicPhrase : PhraseOf<PhonicPhrases> {
    std::optional<Phonic> phonic = {};
};
struct NounVerbPhrase : PhraseOf<NounVerbPhrases> {
    std::optional<Noun> noun = {};
    std::optional<Verb> verb = {};
};
struct NounNounPhrase : PhraseOf<NounNounPhrases> {
    std::optional<Noun> firstNoun = {};
    std::optional<Noun> secondNoun = {};
};
struct NounAdjectivePhrase : PhraseOf<NounAdjectivePhrases> {
    std::optional<Noun> noun = {};
    std::optional<Adjective> adjective = {};
};
struct NounAdjectiveVerbPhrase : PhraseOf<NounAdjectiveVerbPhrases> {
    std::optional<Noun> noun = {};
    std::optional<Verb> verb = {};
    std::optional<Adjective> adjective = {};
};

// A phrase of any kind, or none: then nothing is said.
class Phrase : public OneOf<NounPhrase, VerbPhrase, AdjectivePhrase, PhonicPhrase, NounVerbPhrase, NounNounPhrase,
                            NounAdjectivePhrase, NounAdjectiveVerbPhrase> {
public:
    using OneOf::OneOf;

    std::string_view UnitValue() const; // "" for none
};

} // namespace Quillo
