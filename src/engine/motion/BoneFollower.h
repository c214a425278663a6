#pragma once

#include <string>

#include "engine/motion/Skeleton.h"

namespace Engine {

// Keeps its object on a part of a character, and turned like it: a ball in a hand. Disabled, it lets go.
class BoneFollower : public Component {
public:
    Ref<Skeleton> skeleton;
    std::string part;

protected:
    void OnWake() final;
    void OnEnabled() final { Follow(0); } // or it would be seen elsewhere until the next frame

private:
    void Follow(float);
};

} // namespace Engine
