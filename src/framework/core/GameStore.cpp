#include "framework/core/GameStore.h"

#include <stdexcept>

#include <fmt/core.h>

namespace Quillo::Zorbel {

void GameStore::Put(const std::string& id, std::any value, bool overwrite) {
    if (!overwrite && state.Find(id)) {
        throw std::logic_error(fmt::format("State already contains a value for key {}", id));
    }
    state[id] = std::move(value);
}

} // namespace Quillo::Zorbel
