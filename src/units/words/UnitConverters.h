#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "units/words/UnitMappingShim.h"

namespace Quillo {

// Gives the word of a unit's key or id. Nothing means that no pictures and sounds can be loaded for it.
class UnitConverterShim : public Engine::Object {
public:
    explicit UnitConverterShim(UnitMappingShim& mapping) : mapping(mapping) {}

    Unit Convert(std::string_view unit);

private:
    UnitMappingShim& mapping;
};

// Builds a phrase around one noun; there is none for other words, or for several.
class PhraseConverterShim : public Engine::Object {
public:
    explicit PhraseConverterShim(UnitMappingShim& mapping) : mapping(mapping) {}

    Phrase Convert(const std::string& phrase, const std::vector<std::string>& units);

private:
    UnitMappingShim& mapping;
};

} // namespace Quillo
