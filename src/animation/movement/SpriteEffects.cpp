#include <optional>

#include <fmt/core.h>

#include "animation/acting/GameActor.h"
#include "engine/base/OrderedMap.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"

// Looks that a scene prepares for a sprite, for its events to choose from by name. An outline that glows is shown and
// hidden by OutlineGlow.SetEnabled.
namespace Quillo::Games {

class ColorSpriteEffect : public Component {
public:
    Ref<Engine::Visual> sprite; // or an image of the interface
    Engine::Colour baseColor;
    Engine::OrderedMap<std::string, Engine::Colour> colors;

    void SetToColor(const std::string& id) {
        const Engine::Colour* const color = colors.Find(id);
        if (!color) throw std::runtime_error(fmt::format("Could not find color with id: {}", id));
        sprite->colour = *color;
    }
    void SetToBaseColor() { sprite->colour = baseColor; }
};

COMPONENT(ColorSpriteEffect, Component, FIELDS(sprite, baseColor, colors) OPERATIONS(SetToColor, SetToBaseColor))

class LayerOrderSpriteEffect : public Component {
public:
    Ref<Engine::SpriteRenderer> sprite;
    Engine::OrderedMap<std::string, int> layers; // sorting orders

    void SetToOrder(const std::string& id) {
        if (!previousOrderInLayer) previousOrderInLayer = sprite->sortingOrder;
        const int* const order = layers.Find(id);
        if (!order) {
            throw std::runtime_error(
                fmt::format("Could not find layer with id: {} in layers (count = {})", id, layers.Count()));
        }
        sprite->sortingOrder = *order;
    }
    void RevertToOriginalOrder() { sprite->sortingOrder = previousOrderInLayer.value_or(sprite->sortingOrder); }

private:
    std::optional<int> previousOrderInLayer;
};

COMPONENT(LayerOrderSpriteEffect, Component, FIELDS(sprite, layers) OPERATIONS(SetToOrder, RevertToOriginalOrder))

} // namespace Quillo::Games
