#pragma once

#include <string>

namespace Engine {

// A name that nothing else in the world has, such as "0b1e8a52-6f3d-4c7e-9a41-d2c85f90e716".
std::string NewGuid();

} // namespace Engine
