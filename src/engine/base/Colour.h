#pragma once

namespace Engine {

// Parts from 0 to 1. They are kept as they are set; only what is drawn is held in that range.
struct Colour {
    float red = 1, green = 1, blue = 1, alpha = 1;

    static constexpr Colour Bytes(int red, int green, int blue, int alpha = 255) {
        return {red / 255.0f, green / 255.0f, blue / 255.0f, alpha / 255.0f};
    }
    constexpr Colour WithAlpha(float value) const { return {red, green, blue, value}; }

    friend constexpr bool operator==(const Colour&, const Colour&) = default;
    friend constexpr Colour operator*(const Colour& one, const Colour& other) {
        return {one.red * other.red, one.green * other.green, one.blue * other.blue, one.alpha * other.alpha};
    }
};

} // namespace Engine
