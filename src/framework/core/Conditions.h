#pragma once

#include "engine/base/Enumeration.h"

namespace Quillo::Zorbel {

// How gates look at numbers. "Even" and "Odd" need no other number.
ENUMERATION(Conditions, Equal, NotEqual, GreaterThan, LessThan, Even, Odd)

constexpr bool Holds(int number, Conditions condition, int other) {
    switch (condition) {
    case Conditions::Equal: return number == other;
    case Conditions::NotEqual: return number != other;
    case Conditions::GreaterThan: return number > other;
    case Conditions::LessThan: return number < other;
    case Conditions::Even: return number % 2 == 0;
    case Conditions::Odd: return number % 2 != 0;
    }
    return false;
}

} // namespace Quillo::Zorbel
