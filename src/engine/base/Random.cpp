#include "engine/base/Random.h"

#include <cmath>
#include <cstdlib>
#include <random>
#include <utility>

#include "engine/base/Log.h"

namespace Engine::Random {

namespace {

std::mt19937& Generator() {
    static std::mt19937 generator(std::random_device{}());
    return generator;
}

Script* script = nullptr;

} // namespace

int Between(int low, int high) {
    if (low >= high) return low;
    if (script) return script->Draw(low, high);
    return std::uniform_int_distribution(low, high - 1)(Generator());
}

float Float(float low, float high) {
    if (!(low < high)) return low;
    if (script) return static_cast<float>(script->Draw(static_cast<int>(std::ceil(low)), static_cast<int>(high) + 1));
    constexpr int steps = 1 << 24;
    return std::lerp(low, high, static_cast<float>(std::uniform_int_distribution(0, steps)(Generator())) / steps);
}

void Seed(std::uint32_t seed) { Generator().seed(seed); }

Script::Script(std::vector<int> results) : results(std::move(results)), outer(script) { script = this; }

Script::~Script() { script = outer; }

int Script::Draw(int low, int high) {
    // An exception would only end the callback that draws, and a test could pass without noticing.
    if (drawn == results.size()) {
        Log::Error("Random::Script: no result left for draw {} (from {}, below {})", drawn + 1, low, high);
        std::abort();
    }
    const int result = results[drawn++];
    if (result < low || result >= high) {
        Log::Error("Random::Script: result {} is {}, but the draw is from {}, below {}", drawn, result, low, high);
        std::abort();
    }
    return result;
}

} // namespace Engine::Random
