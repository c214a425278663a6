#pragma once

#include <optional>
#include <vector>

#include "engine/draw/SpriteRenderer.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

ENUMERATION(SpriteTraits, Sprite, Color, Scale, Rotation, Position, MaskInteraction, OrderInLayer)

// How a picture looks, as far as anybody says.
struct SpriteLook {
    std::optional<Engine::Asset<Engine::Sprite>> sprite;
    std::optional<Engine::Colour> color;
    std::optional<glm::vec3> scale, rotation, position; // of the object, relative to its parent
    std::optional<Engine::MaskInteraction> maskInteraction;
    std::optional<int> orderInLayer;

    static SpriteLook Of(const Engine::SpriteRenderer& renderer);
    // What nobody has said stays.
    void ApplyTo(Engine::SpriteRenderer& renderer) const;

    SpriteLook Only(const std::vector<SpriteTraits>& traits) const;
    SpriteLook Without(const std::vector<SpriteTraits>& traits) const;
    // The other look tells what this one doesn't.
    SpriteLook Or(const SpriteLook& other) const;
};

// A picture that lies in the store.
struct SpriteResource : Engine::Object {
    explicit SpriteResource(SpriteLook look) : look(std::move(look)) {}

    const SpriteLook look;
};

// The pieces of a picture that lie there.
class SpriteList : public Engine::Object, public std::vector<Engine::Asset<Engine::Sprite>> {};

template <>
inline constexpr std::string_view missing<SpriteResource> =
    "Resource Id: {} could not be fetched from store as UnitAssetResource";
template <>
inline constexpr std::string_view missing<SpriteList> = missing<SpriteResource>;

} // namespace Quillo::Zorbel
