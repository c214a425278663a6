/*
 * Keeps a float from 0 to 1 by clamping it in the constructor that plain floats pass through, and
 * reads and writes it as a JSON number.
 */
#pragma once

#include <algorithm>

#include "engine/base/FieldKinds.h"

namespace Engine {

// A number that is held from 0 to 1, whatever is assigned to it.
class Fraction {
public:
    constexpr Fraction(float value = 0) : value(std::clamp(value, 0.0f, 1.0f)) {}
    constexpr operator float() const { return value; }
    // 0.8 plus 0.5 is a float of 1.3, which the constructor brings back to 1.
    constexpr Fraction& operator+=(float change) { return *this = value + change; }
    constexpr Fraction& operator-=(float change) { return *this = value - change; }

private:
    float value;
};

template <>
struct FieldKind<Fraction> {
    static void Read(Fraction& value, const Json& json, Reading& reading) {
        if (const auto number = ReadNumber(json, reading)) value = static_cast<float>(*number);
    }
    static Json Write(Fraction value) { return static_cast<float>(value); }
};

} // namespace Engine
