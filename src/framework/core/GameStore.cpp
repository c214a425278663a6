/*
 * Does the part of the store's work that needs no value type: the Save overloads all end in Put,
 * and Copy repeats an entry under a second key.
 */
#include "framework/core/GameStore.h"

#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

namespace Quillo::Zorbel {

bool GameStore::Copy(const std::string& from, const std::string& to) {
    const auto found = std::ranges::find_if(
        state, [&](const auto& each) { return (from.empty() || each.first == from) && each.second.value.has_value(); });
    if (found == state.end()) return false;
    // For an object this copies the reference and the shared ownership, so both keys lead to the
    // same object.
    const Entry copy = found->second; // before a new key moves the others
    state[to] = copy;
    return true;
}

void GameStore::Put(const std::string& id, Entry entry, bool overwrite) {
    // A key saved with nothing counts as taken, too.
    if (!overwrite && state.Find(id)) {
        throw std::logic_error(fmt::format("State already contains a value for key {}", id));
    }
    state[id] = std::move(entry);
}

} // namespace Quillo::Zorbel
