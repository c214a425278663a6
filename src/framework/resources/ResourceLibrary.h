#pragma once

#include "engine/base/Text.h"
#include "framework/resources/AssetRequest.h"
#include "units/words/PackagedClips.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Zorbel {

// The value of a word or of several, whatever name the scene or the lesson has for each. Null when there is none.
template <class Value>
const Value* FindByWords(const Engine::OrderedMap<std::string, Value>& values, const std::string& ids,
                         UnitMappingShim& mapping) {
    const Value* const known = values.Find(ids);
    if (known || values.IsEmpty()) return known;
    const auto common = [&](const std::string& names) {
        std::vector<std::string> all;
        for (const std::string& name : Engine::Split(names, ',')) all.push_back(mapping.CommonName(name));
        return all;
    };
    const auto wanted = common(ids);
    for (const auto& [names, value] : values) {
        if (common(names) == wanted) return &value;
    }
    return nullptr;
}

// Has the looks or the sounds of words, by their ids.
template <class Value>
class ResourceLibrary : public AssetResourceLoader {
public:
    Engine::OrderedMap<std::string, Value> resources; // those of its own

    virtual std::optional<Value> Find(const std::string& ids) const = 0;
};

using SpriteLibrary = ResourceLibrary<SpriteLook>;
using AudioLibrary = ResourceLibrary<Recording>;

} // namespace Quillo::Zorbel
