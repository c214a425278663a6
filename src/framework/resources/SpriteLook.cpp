#include "framework/resources/SpriteLook.h"

#include <algorithm>

#include "engine/base/Records.h"
#include "engine/motion/Rearrange.h"

namespace Quillo::Zorbel {

using namespace Engine;

RECORD(SpriteLook, FIELDS(sprite, color, scale, rotation, position, maskInteraction, orderInLayer))

namespace {

void ForEachTrait(const auto& visit) {
    visit(SpriteTraits::Sprite, &SpriteLook::sprite);
    visit(SpriteTraits::Color, &SpriteLook::color);
    visit(SpriteTraits::Scale, &SpriteLook::scale);
    visit(SpriteTraits::Rotation, &SpriteLook::rotation);
    visit(SpriteTraits::Position, &SpriteLook::position);
    visit(SpriteTraits::MaskInteraction, &SpriteLook::maskInteraction);
    visit(SpriteTraits::OrderInLayer, &SpriteLook::orderInLayer);
}

} // namespace

SpriteLook SpriteLook::Of(const SpriteRenderer& renderer) {
    const Transform& transform = renderer.object->transform;
    return {renderer.sprite,           renderer.colour,          transform.LocalScale(), transform.LocalRotation(),
            transform.LocalPosition(), renderer.maskInteraction, renderer.sortingOrder};
}

void SpriteLook::ApplyTo(SpriteRenderer& renderer) const {
    if (sprite) renderer.sprite = *sprite;
    if (color) renderer.colour = *color;
    Rearrange(*renderer.object, [&](Transform& transform) {
        if (scale) transform.SetLocalScale(*scale);
        if (rotation) transform.SetLocalRotation(*rotation);
        if (position) transform.SetLocalPosition(*position);
    });
    if (maskInteraction) renderer.maskInteraction = *maskInteraction;
    if (orderInLayer) renderer.sortingOrder = *orderInLayer;
}

SpriteLook SpriteLook::Only(const std::vector<SpriteTraits>& traits) const {
    SpriteLook some;
    ForEachTrait([&](SpriteTraits trait, auto SpriteLook::* value) {
        if (std::ranges::count(traits, trait) > 0) some.*value = this->*value;
    });
    return some;
}

SpriteLook SpriteLook::Without(const std::vector<SpriteTraits>& traits) const {
    SpriteLook others = *this;
    ForEachTrait([&](SpriteTraits trait, auto SpriteLook::* value) {
        if (std::ranges::count(traits, trait) > 0) (others.*value).reset();
    });
    return others;
}

SpriteLook SpriteLook::Or(const SpriteLook& other) const {
    SpriteLook both = *this;
    ForEachTrait([&](SpriteTraits, auto SpriteLook::* value) {
        if (!(both.*value)) both.*value = other.*value;
    });
    return both;
}

} // namespace Quillo::Zorbel
