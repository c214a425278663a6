#pragma once

#include "framework/resources/AssetRequest.h"
#include "units/words/PackagedClips.h"

namespace Quillo::Zorbel {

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
