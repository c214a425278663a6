/*
 * Finds nouns by their token in a directory, and makes clips for phrases of a single word. A
 * phrase leads to its token, then to the word's package and its clip. The lookup throws rather
 * than giving null, so Say uses its result unchecked.
 */
#include "units/words/DirectoryPackages.h"

#include <stdexcept>

#include <fmt/core.h>

#include "engine/scene/ClassTable.h"

namespace Quillo {

using namespace Engine;

COMPONENT(UnitDirectoryPackageController, Component, FIELDS(nouns))
COMPONENT(PhraseAssetControllerShim, PhraseAssetManager, FIELDS(units))

Ref<AtomicUnitPackage> UnitDirectoryPackageController::GetPackage(const Unit& unit) {
    if (!unit.As<Noun>()) throw std::invalid_argument("Unit type not supported");
    if (!nouns) throw std::logic_error("Nouns directory is missing");
    if (const auto package = nouns->GetPackage(unit.UnitValue())) return package;
    throw std::out_of_range(fmt::format("Could not find noun ({}) in directory", unit.UnitValue()));
}

PackagedClipPtr PhraseAssetControllerShim::Say(const Phrase& phrase) const {
    const auto say = [&](auto token, decltype(token) alone, const auto& word) -> PackagedClipPtr {
        // A token other than the lone word or Empty gives null. Empty, or a lone token without its
        // word, gives a silence of zero seconds, which still finishes and tells its listeners.
        if (token != alone && token != decltype(token)::Empty) return nullptr;
        if (token != alone || !word) return Make<SilentPackagedClip>(0.0f);
        return units->GetPackage(*word)->Clip();
    };
    if (const auto* noun = phrase.As<NounPhrase>()) return say(noun->token, NounPhrases::Noun, noun->noun);
    if (const auto* verb = phrase.As<VerbPhrase>()) return say(verb->token, VerbPhrases::Verb, verb->verb);
    if (const auto* adjective = phrase.As<AdjectivePhrase>()) {
        return say(adjective->token, AdjectivePhrases::Adjective, adjective->adjective);
    }
    return nullptr;
}

} // namespace Quillo
