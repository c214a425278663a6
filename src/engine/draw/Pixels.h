#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

#include "engine/base/Colour.h"

namespace Engine {

// A picture in memory: rows from the top, four bytes a pixel, colours already multiplied by their alpha.
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;

    Pixels() = default;
    Pixels(int width, int height) : width(width), height(height), bytes(4u * width * height) {}

    std::uint8_t* Row(int y) { return &bytes[4u * width * y]; }
    const std::uint8_t* Row(int y) const { return &bytes[4u * width * y]; }

    // Half as wide and high.
    Pixels Halved() const;
    void SavePng(const std::filesystem::path& path) const;
};

} // namespace Engine
