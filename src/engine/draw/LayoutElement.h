#pragma once

#include <glm/vec2.hpp>

#include "engine/scene/Component.h"

namespace Engine {

// Tells the row that it stands in how large it wants to be. Where neither is set, it stays as it is.
class LayoutElement final : public Component {
public:
    glm::vec2 minimum{0};
    glm::vec2 preferred{0};
};

} // namespace Engine
