/*
 * Connects the plain field types with JSON, through FieldKind specialisations that TypeOf<T>()
 * finds. Those for optionals, lists, maps, pointers and vectors call TypeOf again for what they
 * hold, so that nested types work without code of their own. The same Reading is passed all the
 * way down, and lists, maps and vectors set a Step around each item, which gives a mistake its
 * path. Optionals, lists and maps also have ForEachPart, and shared pointers have Detach;
 * FieldTypeOfKind uses these where they exist and otherwise falls back on FieldType.
 */
#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_set>
#include <utility>
#include <vector>

#include <glm/fwd.hpp>

#include "engine/base/Colour.h"
#include "engine/base/Enumeration.h"
#include "engine/base/FieldType.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Times.h"

// The kinds of values that fields can hold, besides records and what the scene adds.
namespace Engine {

// bool is an integral type too, but this full specialisation wins over the constrained template
// below, so a flag is never read as a number.
template <>
struct FieldKind<bool> {
    static void Read(bool& value, const Json& json, Reading& reading);
    static Json Write(bool value) { return value; }
};

// Null is read as an empty text. Where the difference counts, the field is a std::optional.
template <>
struct FieldKind<std::string> {
    static void Read(std::string& value, const Json& json, Reading& reading);
    static Json Write(const std::string& value) { return value; }
};

template <>
struct FieldKind<Time> {
    static void Read(Time& value, const Json& json, Reading& reading);
    static Json Write(Time value) { return TimeText(value); }
};

// "#ff8800", or "#ff880080" with an alpha.
template <>
struct FieldKind<Colour> {
    static void Read(Colour& value, const Json& json, Reading& reading);
    static Json Write(const Colour& value);
};

// Any value, as it stands.
template <>
struct FieldKind<Json> {
    static void Read(Json& value, const Json& json, Reading&) { value = json; }
    static Json Write(const Json& value) { return value; }
};

// Nothing, and a mistake in `reading`, if it is no number of this kind.
std::optional<double> ReadNumber(const Json& json, Reading& reading);
// Both bounds are themselves allowed.
std::optional<std::int64_t> ReadInteger(const Json& json, Reading& reading, std::int64_t least, std::int64_t greatest);

template <std::floating_point T>
struct FieldKind<T> {
    static void Read(T& value, const Json& json, Reading& reading) {
        // A failed read has reported its mistake already, so the old value simply stays.
        if (const auto number = ReadNumber(json, reading)) value = static_cast<T>(*number);
    }
    static Json Write(T value) { return value; }
};

template <std::integral T>
struct FieldKind<T> {
    static void Read(T& value, const Json& json, Reading& reading) {
        using Limits = std::numeric_limits<T>;
        // Integers arrive as std::int64_t, so a type with a larger maximum, such as std::uint64_t,
        // is capped at INT64_MAX. std::uint8_t keeps its 255.
        constexpr auto greatest = std::in_range<std::int64_t>(Limits::max()) ? Limits::max() : INT64_MAX;
        // ReadInteger has checked the limits of T, so the cast loses nothing: 200 for a
        // std::int8_t is reported, not wrapped.
        if (const auto number = ReadInteger(json, reading, Limits::min(), greatest)) value = static_cast<T>(*number);
    }
    static Json Write(T value) { return value; }
};

void ReportNoMember(const Json& json, Reading& reading, const std::vector<std::string_view>& names);

// Read by name or number.
template <Enumeration E>
struct FieldKind<E> {
    static void Read(E& value, const Json& json, Reading& reading) {
        const auto* name = json.If<std::string>();
        const auto* number = json.If<std::int64_t>();
        std::vector<std::string_view> names;
        for (const E member : ValuesOf<E>()) {
            // std::cmp_equal compares without narrowing, so a number too large for int matches no
            // member instead of wrapping round to one.
            if ((name && *name == NameOf(member)) || (number && std::cmp_equal(*number, static_cast<int>(member)))) {
                value = member;
                return;
            }
        }
        // The names are gathered only after the search has failed, since nothing but the mistake
        // needs them.
        for (const E member : ValuesOf<E>()) names.push_back(NameOf(member));
        ReportNoMember(json, reading, names);
    }
    static Json Write(E value) {
        // Read takes names as well as numbers, so either form can be read back.
        if constexpr (EnumerationWrittenByName<E>) {
            return NameOf(value);
        } else {
            return static_cast<int>(value);
        }
    }
};

// Null, as opposed to an empty text or list.
template <class T>
struct FieldKind<std::optional<T>> {
    static void Read(std::optional<T>& value, const Json& json, Reading& reading) {
        value.reset();
        // The inner read starts from a fresh T. If it reports a mistake and assigns nothing, the
        // optional holds that default, neither empty nor the earlier value.
        if (!json.IsNull()) TypeOf<T>().Read(&value.emplace(), json, reading);
    }
    static Json Write(const std::optional<T>& value) { return value ? TypeOf<T>().Write(&*value) : Json(); }
    static void ForEachPart(std::optional<T>& value, const FieldType::Visit& visit) {
        if (value) visit(&*value, TypeOf<T>());
    }
};

template <class T>
struct FieldKind<std::vector<T>> {
    static void Read(std::vector<T>& list, const Json& json, Reading& reading) {
        const auto* items = json.If<Json::List>();
        if (!items) return reading.ReportKind("a list", json);
        // Cleared only now, so that a value that is no list leaves the old items alone.
        list.clear();
        list.reserve(items->size());
        for (const Json& item : *items) {
            // The item is added after it is read, so the size is its index: 0 for the first.
            const Reading::Step step(reading, list.size());
            // An item with a mistake is still added, which keeps the indices of later items right.
            // Reading into a local also suits std::vector<bool>, whose elements have no address.
            T value{};
            TypeOf<T>().Read(&value, item, reading);
            list.push_back(std::move(value));
        }
    }
    static Json Write(const std::vector<T>& list) {
        Json::List items;
        items.reserve(list.size());
        for (const T& value : list) items.push_back(TypeOf<T>().Write(&value));
        return items;
    }
    static void ForEachPart(std::vector<T>& list, const FieldType::Visit& visit) {
        // Numbers and flags have no parts to visit. The test also keeps std::vector<bool>
        // compiling, as its elements can't be bound to T&.
        if constexpr (!std::is_arithmetic_v<T>) {
            for (T& value : list) visit(&value, TypeOf<T>());
        }
    }
};

template <class T>
struct FieldKind<OrderedMap<std::string, T>> {
    using Map = OrderedMap<std::string, T>;

    static void Read(Map& map, const Json& json, Reading& reading) {
        const auto* members = json.If<Json::Members>();
        if (!members) return reading.ReportKind("an object", json);
        map.Clear();
        // Holds views of the names inside `json`, which outlives it.
        std::unordered_set<std::string_view> known;
        for (const auto& [name, member] : *members) {
            const Reading::Step step(reading, name);
            // A name that comes twice is read over its first entry instead of being added again:
            // {"a": 1, "a": 2} ends with 2 for "a".
            TypeOf<T>().Read(known.insert(name).second ? &map.Add(name) : &map[name], member, reading);
        }
    }
    static Json Write(const Map& map) {
        Json::Members members;
        for (const auto& [name, value] : map) members.emplace_back(name, TypeOf<T>().Write(&value));
        return members;
    }
    static void ForEachPart(Map& map, const FieldType::Visit& visit) {
        for (auto& [name, value] : map) visit(&value, TypeOf<T>());
    }
};

// A value that several owners share, or null. It is written with the fields of its real type; without a type marker
// in the JSON, an interface can't be read back.
template <class T>
struct FieldKind<std::shared_ptr<T>> {
    using Value = std::remove_const_t<T>;

    static void Read(std::shared_ptr<T>& pointer, const Json& json, Reading& reading) {
        // Reset first, so that null, and a type that can't be read, both leave an empty pointer.
        pointer.reset();
        if (json.IsNull()) return;
        if constexpr (std::is_default_constructible_v<Value>) {
            // Made as a non-const Value, because T may be const and the fields must still be
            // filled. Each read makes its own object: two pointers that shared one when written
            // hold separate ones afterwards.
            const std::shared_ptr<Value> value(new Value());
            TypeOf<Value>().Read(value.get(), json, reading);
            pointer = value;
        } else {
            reading.Report("can be written, but not read");
        }
    }
    static Json Write(const std::shared_ptr<T>& pointer) {
        if (!pointer) return {};
        if constexpr (std::is_polymorphic_v<T>) {
            const T& value = *pointer;
            // typeid of a reference gives the real class, and the cast to const void* gives the
            // start of the whole object. A plain T* could point into its middle where a class has
            // several bases.
            return RecordTypeOf(typeid(value)).Write(dynamic_cast<const void*>(&value));
        } else {
            return TypeOf<Value>().Write(pointer.get());
        }
    }
    // Assign copies only the pointer, so afterwards two owners share one object. This gives the
    // copy an object of its own; const objects stay shared, as they can't be changed through the
    // pointer.
    static void Detach(std::shared_ptr<T>& pointer, const Counterparts& counterparts) {
        if constexpr (!std::is_const_v<T> && std::is_default_constructible_v<T>) {
            if (!pointer) return;
            const T& original = *pointer;
            // Copying a derived object as a T would cut off its own fields, so it stays shared.
            if (typeid(original) != typeid(T)) return;
            const std::shared_ptr<T> copy(new T());
            TypeOf<T>().Assign(copy.get(), &original);
            // Assign has copied the inner pointers too, so they are detached in turn, on the copy.
            // `pointer` changes last, because `original` refers to the object it holds.
            TypeOf<T>().Detach(copy.get(), counterparts);
            pointer = copy;
        }
    }
};

// Positions and sizes. A shorter list leaves the rest as it was.
template <glm::length_t count, class T, glm::qualifier precision>
struct FieldKind<glm::vec<count, T, precision>> {
    using Vector = glm::vec<count, T, precision>;

    static void Read(Vector& vector, const Json& json, Reading& reading) {
        const auto* items = json.If<Json::List>();
        if (!items || items->size() > count) {
            return reading.ReportKind("a list of " + std::to_string(count) + " numbers", json);
        }
        // Components are read one by one, so a mistake in one, reported at its index, doesn't keep
        // the others from being set.
        for (std::size_t i = 0; i < items->size(); ++i) {
            const Reading::Step step(reading, i);
            TypeOf<T>().Read(&vector[static_cast<glm::length_t>(i)], (*items)[i], reading);
        }
    }
    static Json Write(const Vector& vector) {
        Json::List items;
        for (glm::length_t i = 0; i < count; ++i) items.push_back(Json(vector[i]));
        return items;
    }
};

} // namespace Engine
