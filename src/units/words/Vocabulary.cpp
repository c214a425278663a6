#include "units/words/Vocabulary.h"

#include <algorithm>
#include <cctype>

#include <fmt/core.h>

#include "engine/base/Disk.h"
#include "engine/scene/ClassTable.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo {

using namespace Engine;

COMPONENT(Vocabulary, Component)

namespace {

using Entry = UnitMappingShim::Entry;

// "ice_cream" of "noun_ice_cream"
std::string NameOf(const Entry& entry) { return entry.key.substr(entry.key.find('_') + 1); }

std::string TextOf(const Entry& entry) {
    std::string text = entry.text.empty() ? NameOf(entry) : entry.text;
    std::ranges::replace(text, '_', ' ');
    return text;
}

// "ice_cream" for "ice cream": words that are written alike share their sound.
std::string SoundOf(std::string text) {
    for (char& letter : text) letter = letter == ' ' ? '_' : static_cast<char>(std::tolower(letter));
    return text;
}

Recording Sound(std::string_view folder, std::string_view name) {
    return Recording::Named(fmt::format("sounds/{}/{}.ogg", folder, name));
}
Recording Said(std::string_view word) { return Sound("words", word); }

// As it is said, not as it is written.
bool BeginsWithVowel(std::string_view text) {
    return text.find_first_of("aeiou") == 0 && text != "one" && text != "unicorn";
}

std::string IndefiniteArticle(const Entry& entry) {
    if (entry.plural) return "some";
    const std::string text = TextOf(entry);
    if (!entry.countable || std::isupper(static_cast<unsigned char>(text[0]))) return "";
    return BeginsWithVowel(text) ? "an" : "a";
}

void AddForms(LocalisedNounPackage& noun, const Entry& entry) {
    noun.isPlural = entry.plural;
    noun.indefiniteArticle = IndefiniteArticle(entry);
    if (entry.article) {
        noun.nominativeArticle = noun.accusativeArticle = Said("the");
        noun.articleBeforeVowel = Said("thee");
        noun.possessiveArticle = Said("my");
    }
    const std::string name = NameOf(entry);
    if (Disk::Exists(Disk::Join(Disk::assetsFolder, fmt::format("sounds/things/{}.ogg", name)))) {
        noun.associatedNounClip = Sound("things", name);
    }
}
void AddForms(LocalisedVerbPackage& verb, const Entry& entry) {
    verb.presentContinuousClip = Said(entry.continuous);
    verb.presentSimpleClip = Said(entry.simple);
    if (entry.preposition.empty()) return;
    const auto before = [&](const std::string& form) { return Said(form + "_" + entry.preposition); };
    verb.infinitiveClipWithPreposition = before(NameOf(entry));
    verb.presentContinuousClipWithPreposition = before(entry.continuous);
    verb.presentSimpleClipWithPreposition = before(entry.simple);
}
void AddForms(LocalisedAdjectivePackage&, const Entry&) {}
void AddForms(LocalisedPhonicPackage&, const Entry&) {}

template <class Package>
void Fill(Package& package, const Entry& entry) {
    constexpr bool isPhonic = std::is_same_v<Package, PhonicPackage>;
    const auto picture = [&](std::string_view kind) {
        const std::string file = entry.picture.empty() ? NameOf(entry) : entry.picture;
        return Asset<Sprite>::Named(fmt::format("pictures/{}/{}{}.svg", isPhonic ? "letters" : "words", file, kind));
    };
    if (!package.sticker) package.sticker = picture("");
    if constexpr (isPhonic) package.dottedPhonicImage = picture("_dotted");

    if (package.firstLanguage) return;
    using Language = std::remove_reference_t<decltype(*package.firstLanguage)>;
    package.firstLanguage = &package.object->template Add<Language>([&](Language& language) {
        language.word = TextOf(entry);
        language.beginsWithVowel = BeginsWithVowel(language.word);
        language.wordClip = isPhonic ? Sound("letters", NameOf(entry)) : Said(SoundOf(language.word));
        AddForms(language, entry);
    });
}

template <class Package, class Word>
Ref<AtomicUnitPackage> Add(SceneObject& parent, const Word& word, const Entry& entry) {
    Package& package = parent.AddChild(NameOf(entry)).Add<Package>([&](Package& added) { added.token = word.token; });
    Fill(package, entry);
    return &package;
}

} // namespace

void Vocabulary::Construct(UnitMappingShim& mappingShim) { mapping = &mappingShim; }

Ref<AtomicUnitPackage> Vocabulary::Get(const Unit& word, int which) {
    const Entry* entry = word ? mapping->Find(word, which) : nullptr;
    if (!entry) return nullptr;
    Ref<AtomicUnitPackage>& package = made[entry->key];
    if (package) return package;
    if (const auto* noun = word.As<Noun>()) package = Add<NounPackage>(*object, *noun, *entry);
    if (const auto* verb = word.As<Verb>()) package = Add<VerbPackage>(*object, *verb, *entry);
    if (const auto* adjective = word.As<Adjective>()) package = Add<AdjectivePackage>(*object, *adjective, *entry);
    if (const auto* phonic = word.As<Phonic>()) package = Add<PhonicPackage>(*object, *phonic, *entry);
    return package;
}

template <class Package>
void Vocabulary::Complete(Package& package) const {
    if (const Entry* entry = mapping->Find(package.Unit())) Fill(package, *entry);
}

template void Vocabulary::Complete(NounPackage& package) const;
template void Vocabulary::Complete(VerbPackage& package) const;
template void Vocabulary::Complete(AdjectivePackage& package) const;
template void Vocabulary::Complete(PhonicPackage& package) const;

} // namespace Quillo
