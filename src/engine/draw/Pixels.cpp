/*
 * Halves pictures and writes them to PNG files.
 */
#include "engine/draw/Pixels.h"

#include <stdexcept>

#include <SDL_image.h>
#include <fmt/core.h>

namespace Engine {

// Each new pixel is the average of a block of two by two. An odd last row or column is dropped: 5
// becomes 2, and 1 becomes 0.
Pixels Pixels::Halved() const {
    Pixels half(width / 2, height / 2);
    for (int y = 0; y < half.height; ++y) {
        const std::uint8_t* upper = Row(2 * y);
        const std::uint8_t* lower = Row(2 * y + 1);
        std::uint8_t* out = half.Row(y);
        for (int x = 0; x < half.width; ++x, upper += 8, lower += 8) {
            // The added 2 rounds to the nearest: 10, 10, 11 and 11 give 44 / 4 = 11.
            for (int part = 0; part < 4; ++part) {
                *out++ =
                    static_cast<std::uint8_t>((upper[part] + upper[part + 4] + lower[part] + lower[part + 4] + 2) / 4);
            }
        }
    }
    return half;
}

void Pixels::SavePng(const std::filesystem::path& path) const {
    // The surface borrows these bytes, so they have to outlive it.
    auto* data = const_cast<std::uint8_t*>(bytes.data()); // only read
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(data, width, height, 32, 4 * width, SDL_PIXELFORMAT_RGBA32);
    const bool saved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    SDL_FreeSurface(surface);
    if (!saved) throw std::runtime_error(fmt::format("Can't write {}: {}", path.native(), SDL_GetError()));
}

} // namespace Engine
