/*
 * Turns JSON into booleans, texts, times, colours and numbers, and writes colours back. A value of
 * the wrong kind is reported to the Reading and the target keeps what it held before. The number
 * helpers return an empty optional in that case, so their callers assign only when it is filled.
 * Reading goes on after a mistake, so one pass can collect several.
 */
#include "engine/base/FieldKinds.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <fmt/format.h>

#include "engine/base/Suggestion.h"

namespace Engine {

void FieldKind<bool>::Read(bool& value, const Json& json, Reading& reading) {
    if (const auto* flag = json.If<bool>()) {
        value = *flag;
    } else {
        reading.ReportKind("true or false", json);
    }
}

void FieldKind<std::string>::Read(std::string& value, const Json& json, Reading& reading) {
    if (json.IsNull()) {
        value.clear();
    } else if (const auto* text = json.If<std::string>()) {
        value = *text;
    } else if (!reading.refusesUnknownMembers && json.If<std::int64_t>()) {
        value = json.Write(); // other programs may send an id as a number
    } else {
        reading.ReportKind("a text", json);
    }
}

void FieldKind<Time>::Read(Time& value, const Json& json, Reading& reading) {
    const auto* text = json.If<std::string>();
    try {
        // The assignment happens only once ParseTime has returned, so a throw leaves the old time
        // in place.
        value = ParseTime(text ? *text : "");
    } catch (const std::invalid_argument&) {
        reading.ReportKind("a time such as \"2020-06-01T09:30:05+01:00\"", json);
    }
}

void FieldKind<Colour>::Read(Colour& value, const Json& json, Reading& reading) {
    const auto* text = json.If<std::string>();
    // Seven characters are "#" and three pairs of digits, nine add the alpha. With the digits
    // checked here, std::stoi below can't throw.
    const bool isColour = text && (text->size() == 7 || text->size() == 9) && text->front() == '#' &&
                          text->find_first_not_of("0123456789abcdefABCDEF", 1) == text->npos;
    if (!isColour) return reading.ReportKind("a colour such as \"#ff8800\"", json);
    // In "#ff8800", part 1 starts at character 3 and reads "88", which is 136.
    const auto part = [&](std::size_t index) { return std::stoi(text->substr(1 + 2 * index, 2), nullptr, 16); };
    value = Colour::Bytes(part(0), part(1), part(2), text->size() == 9 ? part(3) : 255);
}

Json FieldKind<Colour>::Write(const Colour& value) {
    // Clamping keeps each part to two digits: 2.0 would otherwise become 510, or "1fe", and Read
    // would refuse the length. 0.5 gives 127.5, rounded to 128, or "80".
    const auto byte = [](float part) { return std::lround(std::clamp(part, 0.0f, 1.0f) * 255); };
    return fmt::format("#{:02x}{:02x}{:02x}{:02x}", byte(value.red), byte(value.green), byte(value.blue),
                       byte(value.alpha));
}

std::optional<double> ReadNumber(const Json& json, Reading& reading) {
    const auto* fraction = json.If<double>();
    const auto* integer = json.If<std::int64_t>();
    if (!fraction && !integer) {
        reading.ReportKind("a number", json);
        return {};
    }
    const double number = fraction ? *fraction : static_cast<double>(*integer);
    // In a scene, nothing that goes so far or takes so long would ever end.
    constexpr double greatest = 1e6;
    // The limit counts only where unknown members are refused. 1e6 itself passes, 1000001 is
    // reported.
    if (!reading.refusesUnknownMembers || std::abs(number) <= greatest) return number;
    reading.ReportKind(fmt::format("from {} to {}", -greatest, greatest), json);
    return {};
}

namespace {

// Some programs write 3.0 for 3.
std::optional<std::int64_t> WholeNumber(const Json& json) {
    // Integers skip the way through double, which would round large ones.
    if (const auto* integer = json.If<std::int64_t>()) return *integer;
    constexpr double greatest = 1e15; // all whole numbers up to here are exact
    const auto* number = json.If<double>();
    // 3.0 passes as 3, while 3.5 gives nothing. The size is checked before the cast, which is
    // undefined for numbers beyond the integer's range.
    if (!number || std::abs(*number) > greatest || std::trunc(*number) != *number) return {};
    return static_cast<std::int64_t>(*number);
}

} // namespace

std::optional<std::int64_t> ReadInteger(const Json& json, Reading& reading, std::int64_t least, std::int64_t greatest) {
    const auto integer = WholeNumber(json);
    if (integer && *integer >= least && *integer <= greatest) return integer;
    // With bounds of 0 and 255, 300 is told the range, and 2.5 that it must be a whole number.
    reading.ReportKind(integer ? fmt::format("from {} to {}", least, greatest) : "a whole number", json);
    return {};
}

void ReportNoMember(const Json& json, Reading& reading, const std::vector<std::string_view>& names) {
    const auto* name = json.If<std::string>();
    // A value that is no text gets no suggestion, so the mistake lists all the names.
    std::string help = name ? Suggestion(*name, names) : "";
    if (help.empty()) help = fmt::format("; it can be {}", fmt::join(names, ", "));
    reading.Report(fmt::format("cannot be {}{}", json.Write(), help));
}

} // namespace Engine
