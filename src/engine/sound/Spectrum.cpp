#include "engine/sound/Spectrum.h"

#include <cmath>
#include <cstddef>
#include <numbers>
#include <utility>

namespace Engine {

namespace {

constexpr std::size_t size = 2048;

struct Complex {
    float real = 0, imaginary = 0;
};

// Around the circle, as far as half way.
std::array<Complex, size / 2> Turns() {
    std::array<Complex, size / 2> turns;
    for (std::size_t i = 0; i < turns.size(); ++i) {
        const double angle = -2 * std::numbers::pi * static_cast<double>(i) / size;
        turns[i] = {static_cast<float>(std::cos(angle)), static_cast<float>(std::sin(angle))};
    }
    return turns;
}

} // namespace

// The fast Fourier transform: of pairs, then of pairs of pairs, and so on.
std::array<float, 1024> SpectrumOf(std::span<const float, 2048> values) {
    static const auto turns = Turns();
    std::array<Complex, size> waves;
    std::size_t mirrored = 0; // the binary digits of i from behind
    for (std::size_t i = 0; i < size; ++i) {
        waves[mirrored].real = values[i];
        std::size_t digit = size / 2;
        while (mirrored & digit) mirrored ^= std::exchange(digit, digit / 2);
        mirrored |= digit;
    }
    for (std::size_t half = 1; half < size; half *= 2) {
        for (std::size_t begin = 0; begin < size; begin += 2 * half) {
            for (std::size_t i = 0; i < half; ++i) {
                const auto [cos, sin] = turns[i * (size / 2 / half)];
                Complex& one = waves[begin + i];
                Complex& other = waves[begin + i + half];
                const Complex turned{other.real * cos - other.imaginary * sin,
                                     other.real * sin + other.imaginary * cos};
                other = {one.real - turned.real, one.imaginary - turned.imaginary};
                one = {one.real + turned.real, one.imaginary + turned.imaginary};
            }
        }
    }
    std::array<float, 1024> loudness;
    for (std::size_t i = 0; i < loudness.size(); ++i) {
        loudness[i] = std::hypot(waves[i].real, waves[i].imaginary) * 2 / size;
    }
    return loudness;
}

} // namespace Engine
