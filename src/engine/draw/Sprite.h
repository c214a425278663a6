#pragma once

#include <filesystem>
#include <functional>
#include <utility>

#include "engine/base/Rect.h"
#include "engine/draw/Picture.h"

namespace Engine {

// A PNG, JPEG or SVG file. It is read when its size or its pixels are first needed.
class Sprite : public Picture {
public:
    explicit Sprite(std::filesystem::path path) : path(std::move(path)) {}

    const std::filesystem::path path;

    glm::vec2 Size() const override;
    // In the world, around its middle: a hundred pixels are one unit.
    Rect Bounds() const;
    std::future<Pixels> Make(float scale) const override;
    // Does the same on whatever thread calls it.
    std::function<Pixels()> Maker(float scale) const;
    float LargestScale() const override;

private:
    mutable glm::vec2 size{0};
};

} // namespace Engine
