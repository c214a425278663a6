#include "units/answers/InteractionToUnitMapperService.h"

#include <numeric>
#include <stdexcept>

#include <fmt/core.h>

#include "app/Lists.h"

namespace Quillo::Services {

int InteractionToUnitMapperService::GetUnitID(int id) const {
    const Order& ids = PositionIds();
    return ids.empty() ? id : static_cast<int>(ids.at(static_cast<std::size_t>(id)));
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
        throw std::out_of_range(fmt::format("{} units are too few for {} interactions", count, ids.size()));
    }
    if (randomise && count == ids.size()) return ids;

    Order order(count);
    std::iota(order.begin(), order.end(), std::size_t{0});
    if (randomise) Utilities::Shuffle(order);
    order.resize(std::min(count, ids.size()));
    return order;
}

} // namespace Quillo::Services
