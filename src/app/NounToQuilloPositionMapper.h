#pragma once

#include <cstddef>
#include <vector>

#include <glm/vec3.hpp>

#include "engine/scene/Component.h"

namespace Quillo::Utilities {

// Puts mascots and nouns into the same order: the i-th mascot and the i-th noun get places with the same index.
class NounToQuilloPositionMapper : public Engine::Component {
public:
    using Places = std::vector<Engine::Ref<Engine::SceneObject>>;

    Places quilloPositions;
    Places nounPositions;

    void InitialiseIdPositions(int totalPositions, bool toShuffle);
    std::vector<glm::vec3> GetAllRandomisedQuilloPositions() const { return GetRandomisedPositions(quilloPositions); }
    std::vector<glm::vec3> GetAllRandomisedNounPositions() const { return GetRandomisedPositions(nounPositions); }

private:
    std::vector<glm::vec3> GetRandomisedPositions(const Places& places) const;

    std::vector<std::size_t> idPositions;
};

} // namespace Quillo::Utilities
