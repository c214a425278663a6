#include "units/words/UnitMappingShim.h"

#include <algorithm>
#include <initializer_list>
#include <stdexcept>
#include <type_traits>
#include <utility>

#include <fmt/core.h>

#include "engine/base/Suggestion.h"
#include "engine/base/TypeName.h"

namespace Quillo {

namespace {

template <class Token>
using Keys = std::initializer_list<std::pair<std::string_view, Token>>;

// Keys that need no entry in the manifest.
template <class Token>
constexpr Keys<Token> specialKeys = {};
template <>
constexpr Keys<Nouns> specialKeys<Nouns> = {{"noun_space_star", Nouns::Star}};
template <>
constexpr Keys<NounPhrases> specialKeys<NounPhrases> = {{"phrase_units", NounPhrases::Noun}};
template <>
constexpr Keys<VerbPhrases> specialKeys<VerbPhrases> = {{"phrase_units", VerbPhrases::Verb}};
template <>
constexpr Keys<AdjectivePhrases> specialKeys<AdjectivePhrases> = {{"phrase_units", AdjectivePhrases::Adjective}};
template <>
constexpr Keys<PhonicPhrases> specialKeys<PhonicPhrases> = {{"phrase_units", PhonicPhrases::Phonic}};
template <>
constexpr Keys<NounAdjectivePhrases> specialKeys<NounAdjectivePhrases> = {
    {"phrase_units", NounAdjectivePhrases::AdjectiveNoun}};
template <>
constexpr Keys<NounVerbPhrases> specialKeys<NounVerbPhrases> = {
    {"phrase_units", NounVerbPhrases::NounVerbs},
    {"phrase_units_continuous", NounVerbPhrases::NounIsVerbing},
    {"phrase_bob_is", NounVerbPhrases::BobIsVerbingNoun}};
template <>
constexpr Keys<NounAdjectiveVerbPhrases> specialKeys<NounAdjectiveVerbPhrases> = {
    {"phrase_units", NounAdjectiveVerbPhrases::AdjectiveNounVerbs},
    {"phrase_units_command", NounAdjectiveVerbPhrases::AdjectiveNounVerbs},
    {"phrase_bob_is", NounAdjectiveVerbPhrases::BobIsVerbingAdjectiveNoun}};

} // namespace

template <class Token>
Token UnitMappingShim::Map(std::string_view key) {
    for (const auto& [special, token] : specialKeys<Token>) {
        if (special == key) return token;
    }
    const std::string& value = Find(byKey, key).unitValue;
    if (const auto token = Engine::Parse<Token>(value)) return *token;
    throw std::invalid_argument(
        fmt::format("\"{}\" stands for \"{}\", which is none of the {}", key, value, Engine::TypeName(typeid(Token))));
}

template Nouns UnitMappingShim::Map(std::string_view key);
template Verbs UnitMappingShim::Map(std::string_view key);
template Adjectives UnitMappingShim::Map(std::string_view key);
template Phonics UnitMappingShim::Map(std::string_view key);
template NounPhrases UnitMappingShim::Map(std::string_view key);
template VerbPhrases UnitMappingShim::Map(std::string_view key);
template AdjectivePhrases UnitMappingShim::Map(std::string_view key);
template PhonicPhrases UnitMappingShim::Map(std::string_view key);
template NounAdjectivePhrases UnitMappingShim::Map(std::string_view key);
template NounVerbPhrases UnitMappingShim::Map(std::string_view key);
template NounAdjectiveVerbPhrases UnitMappingShim::Map(std::string_view key);

Unit UnitMappingShim::MapUnit(std::string_view key) {
    if (key.starts_with("noun")) return Noun(Map<Nouns>(key));
    if (key.starts_with("verb")) return Verb(Map<Verbs>(key));
    if (key.starts_with("adjective")) return Adjective(Map<Adjectives>(key));
    return {};
}

const std::string& UnitMappingShim::MapUid(std::string_view uid) { return Find(byUid, uid).key; }

const UnitMappingShim::Entry* UnitMappingShim::FindEntry(std::string_view keyOrUid) {
    if (byKey.empty()) BuildIndex();
    const Index& index = keyOrUid.starts_with("uid") ? byUid : byKey;
    const auto found = index.find(keyOrUid);
    return found == index.end() ? nullptr : found->second;
}

std::string UnitMappingShim::CommonName(std::string_view keyOrUid) {
    const Entry* entry = FindEntry(keyOrUid);
    return entry ? entry->uid : std::string(keyOrUid);
}

std::string UnitMappingShim::SpokenName(std::string_view keyOrUid) {
    const Entry* entry = FindEntry(keyOrUid);
    if (!entry) return std::string(keyOrUid);
    return entry->text.empty() ? entry->key.substr(entry->key.find('_') + 1) : entry->text;
}

bool UnitMappingShim::IsAmong(const std::vector<std::string>& words, std::string_view keyOrUid) {
    const Entry* entry = FindEntry(keyOrUid);
    return words.empty() || std::ranges::any_of(words, [&](const std::string& word) {
               return word == keyOrUid || (entry && (word == entry->unitValue || FindEntry(word) == entry));
           });
}

bool UnitMappingShim::AreAlike(std::string_view one, std::string_view other) {
    const std::string name = SpokenName(one), otherName = SpokenName(other);
    return name == otherName || IsKindOf(one, otherName) || IsKindOf(other, name);
}

// Boots are a kind of boot, and so a kind of shoe. Who takes more steps than there are words goes round in a circle.
bool UnitMappingShim::IsKindOf(std::string_view keyOrUid, std::string_view name) {
    const Entry* entry = FindEntry(keyOrUid);
    for (std::size_t steps = byKey.size(); steps > 0 && entry && !entry->kindOf.empty(); --steps) {
        if (entry->kindOf == name) return true;
        entry = FindEntry(entry->key.substr(0, entry->key.find('_') + 1) + entry->kindOf);
    }
    return false;
}

Unit UnitMappingShim::FindWord(std::string_view keyOrUid) {
    const Entry* entry = FindEntry(keyOrUid);
    if (!entry) return {};
    const auto word = [&]<class Word>(std::type_identity<Word>) -> Unit {
        const auto token = Engine::Parse<decltype(Word::token)>(entry->unitValue);
        return token ? Word(*token) : Unit();
    };
    switch (entry->unitType) {
    case UnitTypes::Noun: return word(std::type_identity<Noun>());
    case UnitTypes::Verb: return word(std::type_identity<Verb>());
    case UnitTypes::Adjective: return word(std::type_identity<Adjective>());
    case UnitTypes::Phonic: return word(std::type_identity<Phonic>());
    default: return {};
    }
}

const UnitMappingShim::Entry* UnitMappingShim::Find(const Unit& word, int which) const {
    const auto& units = manifest.Manifest().units;
    if (!units) return nullptr;
    for (const Entry& entry : *units) {
        if (entry.unitType == word.UnitType() && entry.unitValue == word.UnitValue() && which-- == 0) return &entry;
    }
    return nullptr;
}

const UnitMappingShim::Entry& UnitMappingShim::Find(const Index& index, std::string_view text) {
    if (byKey.empty()) BuildIndex();
    const auto found = index.find(text);
    if (found != index.end()) return *found->second;
    std::vector<std::string_view> known;
    for (const auto& [name, entry] : index) known.push_back(name);
    throw std::out_of_range(
        fmt::format("The units manifest has no unit \"{}\"{}", text, Engine::Suggestion(text, known)));
}

// The first entry of a key counts.
void UnitMappingShim::BuildIndex() {
    const auto& units = manifest.Manifest().units;
    if (!units) return;
    for (const Entry& entry : *units) {
        byKey.emplace(entry.key, &entry);
        byUid.emplace(entry.uid, &entry);
    }
    for (const Entry& entry : *units) {
        if (!entry.continuous.empty()) byUid.emplace(continuousUids.emplace_back("uid_" + entry.continuous), &entry);
    }
}

} // namespace Quillo
