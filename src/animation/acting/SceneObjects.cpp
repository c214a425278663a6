#include "animation/acting/SceneObjects.h"

#include <algorithm>

namespace Quillo::Games {

void PutAt(const SceneObjects& objects, const std::vector<glm::vec3>& positions) {
    for (std::size_t i = 0; i < std::min(objects.size(), positions.size()); ++i) {
        if (objects[i]) objects[i]->transform.SetPosition(positions[i]);
    }
}

} // namespace Quillo::Games
