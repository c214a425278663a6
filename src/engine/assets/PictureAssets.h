#pragma once

#include <string>
#include <vector>

#include <glm/vec3.hpp>

#include "engine/assets/Asset.h"
#include "engine/base/Colour.h"
#include "engine/draw/Sprite.h"

namespace Engine {

// A picture, and how it shall be shown. Its file:
//
//     { "sprite": "pictures/words/cat.svg", "colour": "#f7a072", "scale": [0.5, 0.5, 1] }
struct SpriteAsset {
    static constexpr bool isJson = true;

    SpriteAsset() = default;
    explicit SpriteAsset(const std::string& file);

    Asset<Sprite> sprite;
    Colour colour;
    glm::vec3 position{0};
    glm::vec3 rotation{0};
    glm::vec3 scale{1};
};

// The pieces that a picture is cut into: from the top down, or clockwise from the upper left corner. Its file:
//
//     { "pieces": ["puzzles/cat/ears.svg", "puzzles/cat/body.svg", "puzzles/cat/paws.svg"] }
struct PuzzleAsset {
    static constexpr bool isJson = true;

    PuzzleAsset() = default;
    explicit PuzzleAsset(const std::string& file);

    std::vector<Asset<Sprite>> pieces;
};

} // namespace Engine
