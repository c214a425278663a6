#pragma once

#include "animation/acting/GameActor.h"
#include "engine/motion/Skeleton.h"

namespace Quillo::Games {

// Lets the character on its object walk while something moves it.
class WalkingFigure : public Component {
public:
    std::string walking; // animations of the character
    std::string standing;

protected:
    void OnStart() override { place = object->transform.Position(); }
    void OnFrame() override;

private:
    glm::vec3 place{0};
    bool walks = false;
};

} // namespace Quillo::Games
