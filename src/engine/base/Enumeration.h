#pragma once
#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string_view>
#include <type_traits>

// Defines a scoped enumeration whose members know their names, at namespace scope:
//
//     ENUMERATION(Colours, Red, Blue = 3, or_)
//
//     NameOf(Colours::Blue)        "Blue"; "" for a value without a member
//     Parse<Colours>("or")         Colours::or_; nothing for a text that is no member's exact name
//     ValuesOf<Colours>()          all values in the order of declaration
//
// A trailing underscore, which a reserved word needs, is not part of the name. Values are decimal numbers.
#define ENUMERATION(Type, ...)       \
    enum class Type { __VA_ARGS__ }; \
    [[maybe_unused]] constexpr std::string_view MemberListOf(Type) { return #__VA_ARGS__; }

// Marks an enumeration that JSON holds by name; the others are numbers there.
#define WRITTEN_BY_NAME(Type) \
    [[maybe_unused]] constexpr std::true_type IsWrittenByName(Type) { return {}; }

namespace Engine {

template <class E>
concept Enumeration = std::is_enum_v<E> && requires(E value) { MemberListOf(value); };

template <class E>
concept EnumerationWrittenByName = Enumeration<E> && requires(E value) { IsWrittenByName(value); };

namespace EnumerationDetails {

template <class E>
struct Member {
    std::string_view name;
    E value{};
};

constexpr std::size_t CountMembers(std::string_view list) {
    std::size_t count = 0;
    bool isInside = false;
    for (char c : list) {
        if (c != ' ' && c != ',' && !isInside) ++count;
        isInside = c != ',' && (isInside || c != ' ');
    }
    return count;
}

constexpr std::string_view Trim(std::string_view text) {
    while (text.starts_with(' ')) text.remove_prefix(1);
    while (text.ends_with(' ')) text.remove_suffix(1);
    return text;
}

consteval int ParseNumber(std::string_view text) {
    const bool isNegative = text.starts_with('-');
    if (isNegative) text.remove_prefix(1);
    int number = 0;
    for (char digit : text) {
        if (digit < '0' || digit > '9') throw "the value of an enumeration's member must be a decimal number";
        number = number * 10 + (digit - '0');
    }
    return isNegative ? -number : number;
}

template <class E>
consteval auto ParseMembers() {
    std::array<Member<E>, CountMembers(MemberListOf(E{}))> members;
    std::string_view rest = MemberListOf(E{});
    int value = 0;
    for (Member<E>& member : members) {
        const std::size_t end = rest.find(',');
        std::string_view name = Trim(rest.substr(0, end));
        if (const std::size_t equals = name.find('='); equals != name.npos) {
            value = ParseNumber(Trim(name.substr(equals + 1)));
            name = Trim(name.substr(0, equals));
        }
        if (name.ends_with('_')) name.remove_suffix(1);
        member = {name, static_cast<E>(value++)};
        rest.remove_prefix(end == rest.npos ? rest.size() : end + 1);
    }
    return members;
}

template <class E>
inline constexpr auto members = ParseMembers<E>();

template <class E>
inline constexpr auto values = [] {
    std::array<E, members<E>.size()> result;
    for (std::size_t i = 0; i < result.size(); ++i) result[i] = members<E>[i].value;
    return result;
}();

constexpr std::size_t Hash(std::string_view name) {
    std::uint64_t hash = 14695981039346656037U;
    for (char c : name) hash = (hash ^ static_cast<unsigned char>(c)) * 1099511628211U;
    return hash;
}

// A hash table of the members: each slot holds a member's number, counted from 1, or 0.
template <class E>
inline constexpr auto slots = [] {
    std::array<std::uint16_t, 2 * members<E>.size() + 1> result{};
    for (std::size_t i = 0; i < members<E>.size(); ++i) {
        std::size_t slot = Hash(members<E>[i].name) % result.size();
        while (result[slot] != 0) slot = (slot + 1) % result.size();
        result[slot] = static_cast<std::uint16_t>(i + 1);
    }
    return result;
}();

} // namespace EnumerationDetails

template <Enumeration E>
constexpr std::string_view NameOf(E value) {
    constexpr auto& members = EnumerationDetails::members<E>;
    const auto index = static_cast<std::size_t>(value); // members without numbers of their own stand at their value
    if (index < members.size() && members[index].value == value) return members[index].name;
    for (const auto& member : members) {
        if (member.value == value) return member.name;
    }
    return {};
}

template <Enumeration E>
constexpr std::optional<E> Parse(std::string_view name) {
    constexpr auto& slots = EnumerationDetails::slots<E>;
    for (std::size_t slot = EnumerationDetails::Hash(name) % slots.size(); slots[slot] != 0;
         slot = (slot + 1) % slots.size()) {
        const auto& member = EnumerationDetails::members<E>[slots[slot] - 1U];
        if (member.name == name) return member.value;
    }
    return std::nullopt;
}

template <Enumeration E>
constexpr const auto& ValuesOf() {
    return EnumerationDetails::values<E>;
}

} // namespace Engine
