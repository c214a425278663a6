#pragma once

#include "framework/core/Properties.h"
#include "framework/resources/SpriteLook.h"

namespace Quillo::Zorbel {

ENUMERATION(AssetKinds, Sprite, SpriteList, AudioClips, Bool, Color, Object)

// Something that an activity needs and finds by the ids of words.
struct AssetRequest {
    AssetKinds kind = AssetKinds::Sprite;
    SavedKeyProperty resourceId; // the key by which the store will have it
    std::string ids;             // "cat", or "cat,dog"
    SpriteLook look;             // of a sprite, whatever the loaded one looks like
};

// Knows things of one kind or several.
class AssetResourceLoader : public Engine::Component {
public:
    // Puts into the store what is asked for. False when it doesn't have it.
    virtual bool Load(const AssetRequest& request, GameStore& store) = 0;
};

} // namespace Quillo::Zorbel
