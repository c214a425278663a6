#pragma once

#include <array>
#include <span>

namespace Engine {

// How loud each of 1024 equal ranges is, from the lowest pitch to that of half the sample rate: 1 for a full wave.
std::array<float, 1024> SpectrumOf(std::span<const float, 2048> values);

} // namespace Engine
