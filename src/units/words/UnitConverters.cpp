#include "units/words/UnitConverters.h"

#include <stdexcept>

#include <fmt/core.h>

namespace Quillo {

Unit UnitConverterShim::Convert(std::string_view unit) {
    return mapping.MapUnit(unit.starts_with("uid") ? mapping.MapUid(unit) : unit);
}

Phrase PhraseConverterShim::Convert(const std::string& phrase, const std::vector<std::string>& units) {
    Units words;
    for (const std::string& unit : units) words.push_back(mapping.MapUnit(unit));
    if (words.empty()) throw std::invalid_argument(fmt::format("Phrase ({}) must have at least one unit", phrase));

    const Noun* noun = words.front().As<Noun>();
    if (words.size() > 1 || !noun) return {};
    return NounPhrase{mapping.Map<NounPhrases>(phrase), *noun};
}

} // namespace Quillo
