#include "units/answers/InteractionToUnitMapperService.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include <fmt/core.h>

#include "app/Lists.h"

namespace Quillo::Services {

int InteractionToUnitMapperService::GetUnitID(int id) const {
    const Order& ids = PositionIds();
    if (ids.empty()) return id;
    const auto place = std::ranges::find(ids, static_cast<std::size_t>(id));
    if (place == ids.end()) throw std::out_of_range(fmt::format("There is no answer {} of {}", id, ids.size()));
    return static_cast<int>(place - ids.begin());
}

const InteractionToUnitMapperService::Order& InteractionToUnitMapperService::InitialiseIds(std::size_t count,
                                                                                           bool randomise) {
    Order& ids = positionIds.emplace(count);
    std::iota(ids.begin(), ids.end(), std::size_t{0});
    if (randomise) Utilities::Shuffle(ids);
    return ids;
}

const InteractionToUnitMapperService::Order& InteractionToUnitMapperService::PositionIds() const {
    if (!positionIds) throw std::logic_error("The interactions of the game must be initialised first");
    return *positionIds;
}

InteractionToUnitMapperService::Order InteractionToUnitMapperService::OrderOfUnits(std::size_t count,
                                                                                   bool randomise) const {
    const Order& ids = PositionIds();
    if (randomise && count < ids.size()) {
        throw std::out_of_range(fmt::format("The game has {} answers, but only {} words for them", ids.size(), count));
    }
    if (randomise && count == ids.size()) return ids;

    Order order(count);
    std::iota(order.begin(), order.end(), std::size_t{0});
    if (randomise) Utilities::Shuffle(order);
    order.resize(std::min(count, ids.size()));
    return order;
}

} // namespace Quillo::Services
