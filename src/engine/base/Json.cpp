#include "engine/base/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <variant>

#include <fmt/core.h>
#include <nlohmann/json.hpp>

namespace Engine {

struct Json::Value {
    std::variant<bool, std::int64_t, double, std::string, List, Members> content;
};

namespace {

// Values are copied, written and destroyed level by level on the stack. No honest text comes near this depth.
constexpr std::size_t deepest = 500;

// Builds the value while the parser goes through the text.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    explicit Builder(std::string_view text) : text(text) {}

    Json result;

    bool null() override { return Add(Json()); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(std::int64_t value) override { return Add(value); }
    bool number_unsigned(std::uint64_t value) override {
        return std::in_range<std::int64_t>(value) ? Add(value) : Add(static_cast<double>(value));
    }
    bool number_float(double value, const std::string&) override { return Add(value); }
    bool string(std::string& value) override { return Add(std::move(value)); }
    bool binary(nlohmann::json::binary_t&) override { return false; }

    bool start_array(std::size_t) override { return Open(Json::List()); }
    bool end_array() override { return Close(); }
    bool start_object(std::size_t) override { return Open(Json::Members()); }
    bool end_object() override { return Close(); }
    bool key(std::string& name) override {
        std::get<Json::Members>(open.back()).emplace_back(std::move(name), Json());
        return true;
    }

    bool parse_error(std::size_t position, const std::string&, const nlohmann::json::exception& error) override {
        const std::string_view before = text.substr(0, position);
        std::string_view reason = error.what();
        reason.remove_prefix(reason.find("] ") + 2);
        if (reason.starts_with("parse error")) reason.remove_prefix(reason.find(": ") + 2);
        throw JsonError(fmt::format("line {}, column {}: {}", 1 + std::count(before.begin(), before.end(), '\n'),
                                    before.size() - (before.rfind('\n') + 1), reason));
    }

private:
    using Container = std::variant<Json::List, Json::Members>;

    bool Open(Container container) {
        if (open.size() == deepest) throw JsonError(fmt::format("more than {} levels deep", deepest));
        open.push_back(std::move(container));
        return true;
    }

    bool Close() {
        Json closed = std::visit([](auto& container) { return Json(std::move(container)); }, open.back());
        open.pop_back();
        return Add(std::move(closed));
    }

    bool Add(Json value) {
        if (open.empty()) {
            result = std::move(value);
        } else if (auto* list = std::get_if<Json::List>(&open.back())) {
            list->push_back(std::move(value));
        } else {
            std::get<Json::Members>(open.back()).back().second = std::move(value);
        }
        return true;
    }

    std::string_view text;
    std::vector<Container> open;
};

// A name that was cut within an emoji ends with half of it, as "\ud83e". It is left out, or nothing of the text could
// be read.
std::string WithWholeLetters(std::string text) {
    // A half begins with "\ud", and the digit that follows tells which one it is.
    const auto isHalf = [&](std::size_t at, std::string_view digits) {
        const std::string_view escape = std::string_view(text).substr(std::min(at, text.size()), 4);
        return escape.size() == 4 && (escape.starts_with("\\ud") || escape.starts_with("\\uD")) &&
               digits.find(escape[3]) != digits.npos;
    };
    constexpr std::string_view first = "89abAB", second = "cdefCDEF";
    constexpr std::size_t length = 6; // of an escape
    for (std::size_t at = 0; (at = text.find('\\', at)) != text.npos;) {
        if (isHalf(at, first) && isHalf(at + length, second)) {
            at += 2 * length;
        } else if (isHalf(at, first) || isHalf(at, second)) {
            text.erase(at, length);
        } else {
            at += 2; // what is escaped may be a backslash itself
        }
    }
    return text;
}

void AppendText(std::string& out, const std::string& text) {
    const auto isPlain = [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; };
    if (std::ranges::all_of(text, isPlain)) {
        ((out += '"') += text) += '"';
        return;
    }
    // Broken UTF-8, which device names may contain, must not cost the whole record.
    out += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

void AppendNumber(std::string& out, double number) {
    if (!std::isfinite(number)) {
        out += "null";
        return;
    }
    char digits[32];
    const std::string_view text(digits, std::to_chars(std::begin(digits), std::end(digits), number).ptr);
    out += text;
    if (text.find_first_of(".e") == text.npos) out += ".0";
}

void Append(std::string& out, const Json& json) {
    if (const auto* members = json.If<Json::Members>()) {
        char separator = '{';
        for (const auto& [name, value] : *members) {
            out += std::exchange(separator, ',');
            AppendText(out, name);
            out += ':';
            Append(out, value);
        }
        out += members->empty() ? "{}" : "}";
    } else if (const auto* list = json.If<Json::List>()) {
        char separator = '[';
        for (const Json& item : *list) {
            out += std::exchange(separator, ',');
            Append(out, item);
        }
        out += list->empty() ? "[]" : "]";
    } else if (const auto* text = json.If<std::string>()) {
        AppendText(out, *text);
    } else if (const auto* number = json.If<double>()) {
        AppendNumber(out, *number);
    } else if (const auto* integer = json.If<std::int64_t>()) {
        out += std::to_string(*integer);
    } else if (const auto* flag = json.If<bool>()) {
        out += *flag ? "true" : "false";
    } else {
        out += "null";
    }
}

} // namespace

Json::Json(bool flag) : value(std::make_shared<Value>(Value{flag})) {}
Json::Json(std::int64_t integer) : value(std::make_shared<Value>(Value{integer})) {}
Json::Json(double number) : value(std::make_shared<Value>(Value{number})) {}
Json::Json(const char* text) : Json(std::string(text)) {}
Json::Json(std::string_view text) : Json(std::string(text)) {}
Json::Json(std::string text) : value(std::make_shared<Value>(Value{std::move(text)})) {}
Json::Json(List list) : value(std::make_shared<Value>(Value{std::move(list)})) {}
Json::Json(Members members) : value(std::make_shared<Value>(Value{std::move(members)})) {}

Json::Json(float number) {
    char digits[32];
    const char* end = std::to_chars(std::begin(digits), std::end(digits), number).ptr;
    double shortest = 0;
    std::from_chars(digits, end, shortest);
    *this = shortest;
}

template <class T>
const T* Json::If() const {
    return value ? std::get_if<T>(&value->content) : nullptr;
}
template const bool* Json::If() const;
template const std::int64_t* Json::If() const;
template const double* Json::If() const;
template const std::string* Json::If() const;
template const Json::List* Json::If() const;
template const Json::Members* Json::If() const;

bool Json::operator==(const Json& other) const {
    return value == other.value || (value && other.value && value->content == other.value->content);
}

Json Json::Parse(std::string_view text) {
    const std::string readable = WithWholeLetters(std::string(text));
    Builder builder(readable);
    nlohmann::json::sax_parse(readable, &builder);
    return std::move(builder.result);
}

std::string Json::Write() const {
    std::string out;
    Append(out, *this);
    return out;
}

const Json& Json::operator[](std::string_view name) const {
    static const Json null;
    const auto* members = If<Members>();
    if (!members) return null;
    const auto found =
        std::find_if(members->rbegin(), members->rend(), [&](auto& member) { return member.first == name; });
    return found == members->rend() ? null : found->second;
}

const Json& Json::operator[](std::size_t index) const {
    static const Json null;
    const auto* list = If<List>();
    return list && index < list->size() ? (*list)[index] : null;
}

} // namespace Engine
