#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

class JsonError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A JSON value of any kind. It never changes, so copies share it. Members keep the order in which they stand.
//
//     const Json log = Json::Parse(text);
//     log["games"][0]["gameId"] == "hats"
class Json {
public:
    using List = std::vector<Json>;
    using Members = std::vector<std::pair<std::string, Json>>;

    Json() = default; // null
    Json(bool value);
    Json(std::int64_t value);
    template <std::integral T>
    Json(T value) : Json(static_cast<std::int64_t>(value)) {}
    // Written as short as 32 bits allow: 0.1, not 0.10000000149011612.
    Json(float value);
    Json(double value);
    Json(const char* value);
    Json(std::string_view value);
    Json(std::string value);
    Json(List value);
    Json(Members value);

    // Throws JsonError with line and column.
    static Json Parse(std::string_view text);
    // Compact, in UTF-8.
    std::string Write() const;

    bool IsNull() const { return value == nullptr; }
    // The value if it is a bool, std::int64_t, double, std::string, List or Members, else nothing.
    template <class T>
    const T* If() const;

    // Null where there is no such member or item. Of several members with one name the last counts.
    const Json& operator[](std::string_view name) const;
    const Json& operator[](std::size_t index) const;

    bool operator==(const Json& other) const;

private:
    struct Value;
    std::shared_ptr<const Value> value;
};

} // namespace Engine
