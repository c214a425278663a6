#include "engine/base/Guid.h"

#include <random>

#include <fmt/core.h>

namespace Engine {

// Draws from the system, not from Random: a seeded game must not give a second file the name of the first.
std::string NewGuid() {
    std::random_device system;
    const unsigned a = system(), b = system(), c = system(), d = system();
    constexpr unsigned version = 0x4000, variant = 0x8000;
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", a, b >> 16, version | (b & 0x0fff),
                       variant | (c & 0x3fff), c >> 16, d);
}

} // namespace Engine
