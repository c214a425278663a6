/*
 * Keeps pairs in two parallel lists and finds either half from the other by a linear search.
 * Lookups and removals turn the key or value into an index first, and that index then serves both
 * lists. Each search checks beforehand that the lists are equally long, so a broken map throws
 * std::logic_error instead of pairing wrong entries. Keys and values need operator==, but neither
 * hashing nor an order.
 */
#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include <fmt/core.h>

#include "engine/base/TypeName.h"

namespace Quillo {

// A small one-to-one map that is searched both ways; entries are found by equality.
template <class Key, class Value>
class SymmetricMap {
public:
    // The lists themselves: entry i of the one belongs to entry i of the other.
    std::vector<Key>& Keys() { return keys; }
    std::vector<Value>& Values() { return values; }
    const std::vector<Key>& Keys() const { return keys; }
    const std::vector<Value>& Values() const { return values; }

    int Count() const {
        CheckConsistency();
        return static_cast<int>(keys.size());
    }

    bool HasKey(const Key& key) const { return IndexOf(keys, key) < keys.size(); }
    bool HasValue(const Value& value) const { return IndexOf(values, value) < values.size(); }

    // Throws std::out_of_range for a missing key; ask HasKey first if that can happen. The
    // reference points into the list, so don't keep it across Add or a removal.
    const Value& GetValueForKey(const Key& key) const { return values[Find(keys, key, "Key")]; }
    const Key& GetKeyForValue(const Value& value) const { return keys[Find(values, value, "Value")]; }

    void Add(Key key, Value value) {
        // Both halves are checked before either is stored, so a refused pair changes nothing. With
        // (a, 1) in the map, (b, 1) is refused for its value although b is new.
        if (HasKey(key)) ThrowExists("Key", TextOf(key));
        if (HasValue(value)) ThrowExists("Value", TextOf(value));
        keys.push_back(std::move(key));
        values.push_back(std::move(value));
    }

    void RemoveUsingKey(const Key& key) { RemoveAt(Find(keys, key, "Key")); }
    void RemoveUsingValue(const Value& value) { RemoveAt(Find(values, value, "Value")); }

    std::string Text() const {
        return fmt::format("[SymmetricMap: Keys={}, Values={}, Count={}]", TextOf(keys), TextOf(values), Count());
    }

private:
    template <class Item>
    std::size_t IndexOf(const std::vector<Item>& list, const Item& item) const {
        CheckConsistency();
        // The size of the list stands for "not found"; HasKey, HasValue and Find rely on it.
        return static_cast<std::size_t>(std::ranges::find(list, item) - list.begin());
    }

    template <class Item>
    std::size_t Find(const std::vector<Item>& list, const Item& item, std::string_view kind) const {
        const std::size_t index = IndexOf(list, item);
        if (index == list.size()) {
            throw std::out_of_range(fmt::format("{} does not contain {}: {}", TypeText(), kind, TextOf(item)));
        }
        return index;
    }

    void RemoveAt(std::size_t index) {
        // Both lists lose the same index, and later entries move down by one in each, so the pairs
        // stay together and in order.
        values.erase(values.begin() + static_cast<std::ptrdiff_t>(index));
        keys.erase(keys.begin() + static_cast<std::ptrdiff_t>(index));
    }

    // Whoever changes the lists from outside can bring them out of step.
    void CheckConsistency() const {
        // Only the sizes are compared. Code that edits the lists directly has to keep their order
        // and the uniqueness of the entries itself.
        if (keys.size() != values.size()) {
            throw std::logic_error(fmt::format("{} has non-matching counts keys: {} and values:{}", TypeText(),
                                               keys.size(), values.size()));
        }
    }

    [[noreturn]] static void ThrowExists(std::string_view kind, const std::string& text) {
        throw std::invalid_argument(fmt::format("Cannot add {}({}) as it already exists.", kind, text));
    }

    static std::string TypeText() {
        return fmt::format("SymmetricMap<{},{}>", Engine::FullTypeName(typeid(Key)),
                           Engine::FullTypeName(typeid(Value)));
    }

    template <class Item>
    static std::string TextOf(const Item& item) {
        // The first form that fits wins, so an item with both Text and UnitValue shows its Text.
        // The test for substr catches strings, which have begin() too and would otherwise be
        // listed letter by letter.
        if constexpr (requires { item.Text(); }) {
            return std::string(item.Text());
        } else if constexpr (requires { item.UnitValue(); }) {
            return std::string(item.UnitValue());
        } else if constexpr (requires { item->Describe(); }) {
            // A null pointer gives an empty text.
            return item ? item->Describe() : "";
        } else if constexpr (requires { item.first; }) {
            return fmt::format("({}, {})", TextOf(item.first), TextOf(item.second));
        } else if constexpr (requires { item.substr(); } || !requires { item.begin(); }) {
            return fmt::format("{}", item);
        } else {
            std::string text;
            // The text is empty only before the first part, as "[" is added with it. So 1 and 2
            // become "[1, 2]", and an empty list never enters the loop.
            for (const auto& part : item) text += (text.empty() ? "[" : ", ") + TextOf(part);
            return text.empty() ? "[]" : text + "]";
        }
    }

    std::vector<Key> keys;
    std::vector<Value> values;
};

} // namespace Quillo
