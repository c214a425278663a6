#pragma once

#include <vector>

#include "app/Lists.h"

namespace Quillo::Zorbel {

// The values of these entries in order, or shuffled; then those that ignore it keep their places.
template <class Entry, class Value>
std::vector<Value> Arrange(const std::vector<Entry>& entries, Value Entry::* value, bool randomise) {
    std::vector<Value> moving;
    for (const Entry& entry : entries) {
        if (!entry.ignoreRandomisation) moving.push_back(entry.*value);
    }
    if (randomise) Utilities::Shuffle(moving);

    std::vector<Value> all;
    auto next = moving.begin();
    for (const Entry& entry : entries) all.push_back(entry.ignoreRandomisation ? entry.*value : *next++);
    return all;
}

} // namespace Quillo::Zorbel
