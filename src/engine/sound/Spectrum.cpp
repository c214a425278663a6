#include "engine/sound/Spectrum.h"

#include <cmath>
#include <cstddef>
#include <cstdint>
#include <numbers>
#include <utility>

namespace Engine {

namespace {

constexpr std::size_t size = 1024;

// Complex numbers, whose parts lie apart so that the processor takes several at once.
template <std::size_t count>
struct Waves {
    std::array<float, count> real, imaginary;
};

struct Tables {
    Waves<2 * size> turns;                    // from `span` on, half a circle in so many steps: 1, 2, 4 and so on
    std::array<std::uint16_t, size> mirrored; // the binary digits of each number from behind
};

Tables MakeTables() {
    Tables tables{};
    for (std::size_t span = 1; span <= size; span *= 2) {
        for (std::size_t i = 0; i < span; ++i) {
            const double angle = -std::numbers::pi * static_cast<double>(i) / static_cast<double>(span);
            tables.turns.real[span + i] = static_cast<float>(std::cos(angle));
            tables.turns.imaginary[span + i] = static_cast<float>(std::sin(angle));
        }
    }
    for (std::size_t i = 0; i < size; ++i) {
        tables.mirrored[i] = static_cast<std::uint16_t>(tables.mirrored[i / 2] / 2 + (i % 2) * size / 2);
    }
    return tables;
}

// Makes waves of twice the span out of pairs. The span is known to the compiler, which then works on several at once.
template <std::size_t span>
void Combine(Waves<size + 1>& waves, const Waves<2 * size>& turns) {
    if constexpr (span > 1) Combine<span / 2>(waves, turns);
    auto& [real, imaginary] = waves;
    const float* const cos = &turns.real[span];
    const float* const sin = &turns.imaginary[span];
    for (std::size_t begin = 0; begin < size; begin += 2 * span) {
        for (std::size_t i = 0; i < span; ++i) {
            const std::size_t one = begin + i, other = one + span;
            const float turnedReal = real[other] * cos[i] - imaginary[other] * sin[i];
            const float turnedImaginary = real[other] * sin[i] + imaginary[other] * cos[i];
            real[other] = real[one] - turnedReal;
            imaginary[other] = imaginary[one] - turnedImaginary;
            real[one] += turnedReal;
            imaginary[one] += turnedImaginary;
        }
    }
}

} // namespace

// The fast Fourier transform: of pairs, then of pairs of pairs, and so on. Every other value counts as imaginary, which
// halves the work, and is told apart at the end.
std::array<float, 1024> SpectrumOf(std::span<const float, 2048> values) {
    static const Tables tables = MakeTables();
    const auto& [cos, sin] = tables.turns;
    Waves<size + 1> waves; // the last one is the first again
    auto& [real, imaginary] = waves;
    for (std::size_t i = 0; i < size; ++i) {
        real[tables.mirrored[i]] = values[2 * i];
        imaginary[tables.mirrored[i]] = values[2 * i + 1];
    }
    Combine<size / 2>(waves, tables.turns);
    real[size] = real[0];
    imaginary[size] = imaginary[0];
    std::array<float, size> loudness;
    for (std::size_t i = 0; i < size; ++i) {
        const std::size_t opposite = size - i;
        const float oddReal = imaginary[i] + imaginary[opposite], oddImaginary = real[opposite] - real[i];
        const float a = real[i] + real[opposite] + oddReal * cos[size + i] - oddImaginary * sin[size + i];
        const float b = imaginary[i] - imaginary[opposite] + oddReal * sin[size + i] + oddImaginary * cos[size + i];
        loudness[i] = a * a + b * b;
    }
    for (float& each : loudness) each = std::sqrt(each) / (2 * size);
    return loudness;
}

} // namespace Engine
