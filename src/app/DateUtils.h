#pragma once

#include <string_view>

// The months, from 1 to 12, as the interface names them in the current language.
namespace Quillo::DateUtils {

std::string_view GetMonthName(int month);      // "" for other numbers
int ConvertMonthToInt(std::string_view month); // -1 for other texts

} // namespace Quillo::DateUtils
