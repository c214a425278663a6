#pragma once

#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <utility>
#include <vector>

namespace Engine {

// A small map whose entries keep the order in which they were added. Keys only need to compare equal.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) (*this)[entry.first] = entry.second;
    }

    // The value of a key, or nullptr.
    template <class K>
    Value* Find(const K& key) {
        const auto entry = std::ranges::find(entries, key, &Entry::first);
        return entry == entries.end() ? nullptr : &entry->second;
    }
    template <class K>
    const Value* Find(const K& key) const {
        return const_cast<OrderedMap*>(this)->Find(key);
    }

    // Adds the key at the end if it is new.
    Value& operator[](const Key& key) {
        if (Value* value = Find(key)) return *value;
        return Add(key);
    }
    // For a key that is surely new.
    Value& Add(const Key& key) { return entries.emplace_back(key, Value()).second; }

    void Remove(const Key& key) {
        std::erase_if(entries, [&](const Entry& entry) { return entry.first == key; });
    }
    void Clear() { entries.clear(); }

    bool IsEmpty() const { return entries.empty(); }
    std::size_t Count() const { return entries.size(); }

    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    bool operator==(const OrderedMap&) const = default;

private:
    std::vector<Entry> entries;
};

} // namespace Engine
