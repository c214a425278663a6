#pragma once

#include <cmath>

namespace Quillo::Rounding {

// Halfway, away from zero: 5 gives 6. Videos need even widths and heights.
inline int ToNearestEvenInteger(double number) { return 2 * static_cast<int>(std::lround(number / 2)); }

} // namespace Quillo::Rounding
