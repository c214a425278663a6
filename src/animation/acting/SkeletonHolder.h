#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/motion/Skeleton.h"
#include "engine/scene/Event.h"

namespace Quillo::Games {

// What an actor does when an animation of its character comes to a marker.
struct Reaction {
    std::string animation;
    std::string marker;
    std::function<void()> act;
};
using Reactions = std::vector<Reaction>;

// A character that actors play.
class SkeletonHolder : public Engine::Component {
public:
    using Animation = Engine::Skeleton::EntryPtr;

    Engine::Ref<Engine::Skeleton> skeletonObject;

    // For its speed, mirroring and drawing order, and for the beginnings and ends of its animations.
    Engine::Skeleton& Skeleton() const { return *skeletonObject; }

    // These also let a paused character go on. The first begins in the character's first pose, the second moves over
    // from the present one.
    Animation StartAnimation(std::string name, bool loop, int track = 0);
    Animation SwitchAnimation(std::string name, bool loop, int track = 0);
    // After what the track has already.
    Animation AddAnimation(std::string name, bool loop, float delay, int track = 0);
    void Reset();

    void Pause() { Skeleton().timeScale = 0; }
    void Resume() { Skeleton().timeScale = 1; }

    // Lasts as long as the connection is kept.
    [[nodiscard]] Engine::Connection React(Reactions reactions);
};

} // namespace Quillo::Games
