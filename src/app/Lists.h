#pragma once

#include <algorithm>
#include <cstddef>
#include <stdexcept>
#include <utility>
#include <vector>

#include <fmt/core.h>

#include "engine/base/Random.h"

// What the games do with lists of answers, words and places.
namespace Quillo::Utilities {

// Nothing for a place outside the list.
template <class Item>
Item ItemAt(const std::vector<Item>& list, std::size_t index) {
    return index < list.size() ? list[index] : Item();
}

// One of a list that isn't empty, by chance.
template <class Item>
const Item& AnyOf(const std::vector<Item>& list) {
    return list.at(static_cast<std::size_t>(Engine::Random::Between(0, static_cast<int>(list.size()))));
}

// Every order is as likely; a list of n items takes n - 1 draws.
template <class List>
void Shuffle(List& list) {
    for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) {
        std::swap(list[static_cast<std::size_t>(i)], list[static_cast<std::size_t>(Engine::Random::Between(0, i + 1))]);
    }
}

// A shuffled copy.
template <class List>
List Randomise(List list) {
    Shuffle(list);
    return list;
}

// From the front, with a draw for each item. Gives the list itself.
template <class List>
List& RandomiseGameObjectList(List& list) {
    const int count = static_cast<int>(list.size());
    for (int i = 0; i < count; ++i) {
        std::swap(list[static_cast<std::size_t>(i)], list[static_cast<std::size_t>(Engine::Random::Between(i, count))]);
    }
    return list;
}

// Parts of at most `maxCount` items, in order; only the last may be smaller.
template <class Item>
std::vector<std::vector<Item>> Partition(const std::vector<Item>& list, int maxCount) {
    if (maxCount < 1) throw std::invalid_argument(fmt::format("Parts of at most {} items hold nothing", maxCount));
    const auto step = static_cast<std::size_t>(maxCount);
    std::vector<std::vector<Item>> parts;
    for (std::size_t start = 0; start < list.size(); start += step) {
        const std::size_t end = std::min(start + step, list.size());
        parts.emplace_back(list.begin() + static_cast<std::ptrdiff_t>(start),
                           list.begin() + static_cast<std::ptrdiff_t>(end));
    }
    return parts;
}

} // namespace Quillo::Utilities
