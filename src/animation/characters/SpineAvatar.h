#pragma once

#include "engine/motion/Skeleton.h"

namespace Quillo::Games {

// Lets the events of a scene choose the animation of a character.
class SpineAvatar : public Engine::Component {
public:
    Engine::Ref<Engine::Skeleton> source;
    bool nextAnimationToRepeat = false;
    float nextAnimationTimeScale = 1;
    int nextAnimationTrack = 0;

    void SetNextAnimationTrack(int trackIndex) { nextAnimationTrack = trackIndex; }
    void SwitchAnimation(std::string animationName);
};

} // namespace Quillo::Games
