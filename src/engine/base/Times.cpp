/*
 * Writes points in time as local calendar text and reads them back. Writing splits a time into
 * whole seconds, which become the calendar fields, and a fraction counted in ten-millionths.
 * Reading moves one pointer through the text: first the fields, then the fraction, then the offset
 * if there is one. The year 1 stands for a time never set in both directions and skips the
 * calendar work.
 */
#include "engine/base/Times.h"

#include <cstdlib>
#include <ctime>
#include <ratio>
#include <stdexcept>

#include <fmt/core.h>

namespace Engine {

namespace {

constexpr std::string_view neverSet = "0001-01-01T00:00:00";
constexpr int fractionDigits = 7;
using Fraction = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

// ".25" for a quarter of a second, nothing for a whole one.
std::string FractionText(Fraction fraction) {
    if (fraction.count() == 0) return "";
    // Zeros in front count, so the number is padded to seven digits before those at the end go:
    // 2,500,000 becomes ".2500000" and then ".25", while 500 becomes ".00005".
    std::string text = fmt::format(".{:0{}}", fraction.count(), fractionDigits);
    text.erase(text.find_last_not_of('0') + 1);
    return text;
}

// Reads what FractionText writes and moves the text on behind it. Digits beyond the last are passed over.
Fraction ParseFraction(const char*& text) {
    Fraction fraction{};
    if (*text != '.') return fraction;
    ++text;
    Fraction place = std::chrono::seconds(1);
    for (; *text >= '0' && *text <= '9'; ++text) {
        // For ".25" this adds 2 × 1,000,000 and 5 × 100,000. After seven digits place is 1, and
        // the next division makes it 0, so later digits add nothing.
        place /= 10;
        fraction += (*text - '0') * place;
    }
    return fraction;
}

} // namespace

std::string TimeText(Time time) {
    if (time == Time{}) return std::string(neverSet);
    // Rounds down also before 1970, which keeps the fraction from being negative: a quarter of a
    // second before 1970 is second -1 and ".75".
    const auto seconds = std::chrono::floor<std::chrono::seconds>(time);
    const std::time_t wholeSeconds = std::chrono::system_clock::to_time_t(seconds);
    std::tm local;
    localtime_r(&wholeSeconds, &local);
    // The sign is written on its own, so the minutes must be positive: an offset of -12600 seconds
    // gives 210 minutes and "-03:30".
    const long minutes = std::abs(local.tm_gmtoff) / 60;
    return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}{}{}{:02}:{:02}", local.tm_year + 1900, local.tm_mon + 1,
                       local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec,
                       FractionText(std::chrono::floor<Fraction>(time - seconds)), local.tm_gmtoff < 0 ? '-' : '+',
                       minutes / 60, minutes % 60);
}

Time ParseTime(std::string_view text) {
    // strptime needs a terminating zero, which a string_view doesn't promise.
    const std::string whole(text);
    const auto Refuse = [&] { return std::invalid_argument(fmt::format("\"{}\" is no time", whole)); };

    std::tm fields{};
    const char* rest = strptime(whole.c_str(), "%Y-%m-%dT%H:%M:%S", &fields);
    if (!rest) throw Refuse();
    const Fraction fraction = ParseFraction(rest);

    const int year = fields.tm_year + 1900;
    // Must come before the check of the range, which would refuse the year 1.
    if (year == 1) return {};
    if (year < 1700 || year > 2200) throw Refuse(); // beyond what Time holds

    std::time_t seconds;
    if (*rest == '\0') {
        // Lets mktime find out whether summer time holds on that date; the 0 from the start would
        // claim that it doesn't.
        fields.tm_isdst = -1;
        seconds = std::mktime(&fields);
    } else {
        rest = strptime(rest, "%z", &fields);
        if (!rest || *rest != '\0') throw Refuse();
        // Taken out first, because timegm may overwrite the field. "09:30:05+01:00" is read as if
        // it were UTC and then loses 3600 seconds, which gives 08:30:05 UTC.
        const long offset = fields.tm_gmtoff;
        seconds = timegm(&fields) - offset;
    }
    return std::chrono::system_clock::from_time_t(seconds) + fraction;
}

} // namespace Engine
