/*
 * Reads picture files into pixels multiplied by their alpha. SVG files are drawn at the size asked
 * for; others are decoded whole and halved while the scale allows it. `Maker` packs this work with
 * its own copy of the path, and `Make` hands it to `InBackground`. `Size` needs no finished pixels
 * from there: it reads the file itself, once, and remembers the result.
 */
#include "engine/draw/Sprite.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <stdexcept>
#include <string_view>

#include <SDL_image.h>
#include <fmt/core.h>
#include <glm/common.hpp>

#include "engine/base/Background.h"

namespace Engine {

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

bool IsVector(const std::filesystem::path& path) { return path.extension() == ".svg"; }

// The surface's pixels, multiplied by their alpha.
Pixels Take(SDL_Surface* loaded, const std::filesystem::path& path) {
    // Owns the surface from here on, so it is freed on every way out, exceptions included. Null is
    // allowed, and ends in the exception below.
    Surface surface(loaded, SDL_FreeSurface);
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0));
    if (!surface) throw std::runtime_error(fmt::format("Can't show {}: {}", path.native(), SDL_GetError()));

    Pixels pixels(surface->w, surface->h);
    for (int y = 0; y < pixels.height; ++y) {
        // Rows of a surface can be padded, so they are found by its pitch and not by the width.
        const auto* from = static_cast<const std::uint8_t*>(surface->pixels) + y * surface->pitch;
        std::uint8_t* to = pixels.Row(y);
        for (int x = 0; x < pixels.width; ++x, from += 4, to += 4) {
            const int alpha = from[3];
            // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255, which is 100.
            for (int part = 0; part < 3; ++part) to[part] = static_cast<std::uint8_t>((from[part] * alpha + 127) / 255);
            to[3] = from[3];
        }
    }
    return pixels;
}

Pixels DrawVectors(const std::filesystem::path& path, glm::ivec2 size) {
    SDL_RWops* file = SDL_RWFromFile(path.c_str(), "rb");
    SDL_Surface* loaded = file ? IMG_LoadSizedSVG_RW(file, size.x, size.y) : nullptr;
    // The loader leaves the file open. A failure goes on as null to `Take`, which throws.
    if (file) SDL_RWclose(file);
    return Take(loaded, path);
}

SDL_Surface* Load(const std::filesystem::path& path) {
    // Otherwise several threads would do it at once.
    [[maybe_unused]] static const int formats = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG);
    return IMG_Load(path.c_str());
}

Pixels ReadPixels(const std::filesystem::path& path, float scale) {
    Pixels pixels = Take(Load(path), path);
    // Stops before there are fewer pixels than the scale asks for: 0.3 halves once and leaves 0.6,
    // 0.25 halves twice. A side of 1 would become 0.
    for (; scale <= 0.5f && std::min(pixels.width, pixels.height) > 1; scale *= 2) pixels = pixels.Halved();
    return pixels;
}

// The value of an attribute of the <svg> element that is a plain number or a list of them.
std::vector<float> Numbers(std::string_view element, std::string_view attribute) {
    std::vector<float> numbers;
    // The space in front keeps "width" from being found in "stroke-width". Together with the
    // equals sign and the quote it makes the 3 characters skipped below.
    const auto found = element.find(fmt::format(" {}=\"", attribute));
    if (found == std::string_view::npos) return numbers;
    const char* text = element.data() + found + attribute.size() + 3;
    for (char* end;; text = end) {
        const float number = std::strtof(text, &end);
        // Ends at whatever is no number, so "24px" gives 24. A percentage is left out, as it tells
        // no size by itself.
        if (end == text || *end == '%') return numbers;
        numbers.push_back(number);
    }
}

// From the head of the file, so that a scene is laid out without decoding its pictures.
glm::vec2 ReadSize(const std::filesystem::path& path) {
    // Filled with zeros, so that a short or missing file can still be searched and indexed below.
    std::string head(4096, '\0');
    std::ifstream file(path, std::ios::binary);
    file.read(head.data(), static_cast<std::streamsize>(head.size()));

    if (IsVector(path)) {
        const auto start = head.find("<svg");
        if (start == std::string::npos) return {};
        const std::string element = head.substr(start, head.find('>', start) - start);
        const auto width = Numbers(element, "width"), height = Numbers(element, "height");
        if (!width.empty() && !height.empty()) return {width[0], height[0]};
        const auto view = Numbers(element, "viewBox");
        // The third and fourth numbers are width and height: "0 0 24 16" gives 24 by 16.
        return view.size() == 4 ? glm::vec2(view[2], view[3]) : glm::vec2(0);
    }
    if (head.starts_with("\x89PNG")) {
        const auto number = [&](int at) {
            float value = 0;
            // PNG stores width and height from bytes 16 and 20 on, highest byte first: 0, 0, 1, 44
            // is 300.
            for (int i = 0; i < 4; ++i) value = value * 256 + static_cast<unsigned char>(head[at + i]);
            return value;
        };
        return {number(16), number(20)};
    }
    // For other formats the whole file is decoded just to learn its size.
    const Surface surface(Load(path), SDL_FreeSurface);
    return surface ? glm::vec2(surface->w, surface->h) : glm::vec2(0);
}

} // namespace

glm::vec2 Sprite::Size() const {
    if (size.x <= 0) {
        size = ReadSize(path);
        if (size.x <= 0 || size.y <= 0) size = {100, 100}; // it can't be read: what is shown instead needs a size
    }
    return size;
}

Rect Sprite::Bounds() const {
    const glm::vec2 half = Size() / 200.0f;
    return {-half, half};
}

float Sprite::LargestScale() const { return IsVector(path) ? Picture::LargestScale() : 1; }

std::future<Pixels> Sprite::Make(float scale) const { return InBackground(Maker(scale)); }

std::function<Pixels()> Sprite::Maker(float scale) const {
    if (IsVector(path)) {
        // Rounded up and at least one pixel: 24 at scale 1.6 gives 39. `Size` is called here and
        // not in the returned function, which so needs nothing of the sprite when it runs.
        const glm::ivec2 wanted = glm::max(glm::ceil(Size() * scale), glm::vec2(1));
        return [path = path, wanted] { return DrawVectors(path, wanted); };
    }
    return [path = path, scale] { return ReadPixels(path, scale); };
}

} // namespace Engine
