/*
 * Reads two lists of places through one shared list of indexes, which keeps mascots and nouns
 * paired. InitialiseIdPositions has to come first; until then both results are empty.
 */
#include "app/NounToQuilloPositionMapper.h"

#include <algorithm>
#include <numeric>

#include "app/Lists.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Utilities {

COMPONENT(NounToQuilloPositionMapper, Engine::Component, FIELDS(quilloPositions, nounPositions))

void NounToQuilloPositionMapper::InitialiseIdPositions(int totalPositions, bool toShuffle) {
    // A negative total counts as 0.
    idPositions.resize(static_cast<std::size_t>(std::max(totalPositions, 0)));
    std::iota(idPositions.begin(), idPositions.end(), std::size_t{0});
    if (toShuffle) Shuffle(idPositions);
}

std::vector<glm::vec3> NounToQuilloPositionMapper::GetRandomisedPositions(const Places& places) const {
    std::vector<glm::vec3> positions;
    positions.reserve(idPositions.size());
    // With the indexes 2, 0, 1 the third place comes first. A list with fewer places than the
    // total makes at() throw.
    for (const std::size_t place : idPositions) positions.push_back(places.at(place)->transform.Position());
    return positions;
}

} // namespace Quillo::Utilities
