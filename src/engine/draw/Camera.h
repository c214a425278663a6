#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace Engine {

// Shows what lies around its object, upright or turned. The one enabled last is the main camera.
class Camera final : public Component {
public:
    static constexpr float usualSize = 5;
    float size = usualSize; // half of the height that it sees, in the world's units
    float aspect = 0;       // width by height of what it sees; 0: that of the screen

    glm::vec2 ViewSize() const;
    // From pixels of the screen, counted from its lower left corner.
    glm::vec3 ToWorld(glm::vec2 pixels) const;
    // From the world to the screen.
    Placement View() const;
    static Placement ViewOf(const Placement& place, float size, glm::vec2 screen);

private:
    void EnterLists() override;
    void LeaveLists() override;
};

} // namespace Engine
