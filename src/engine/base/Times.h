#pragma once

#include <chrono>
#include <string>
#include <string_view>

// Times as files and messages hold them: "2020-06-01T09:30:05.25+01:00".
namespace Engine {

// Time{} stands for a time that was never set.
using Time = std::chrono::system_clock::time_point;

// The local time with its offset; "0001-01-01T00:00:00" if never set.
std::string TimeText(Time time);

// Without an offset the text means local time. Throws std::invalid_argument if it is no time.
Time ParseTime(std::string_view text);

} // namespace Engine
