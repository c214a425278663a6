#include "animation/acting/SkeletonHolder.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(SkeletonHolder, Component, FIELDS(skeletonObject) OPERATIONS(Reset, Pause, Resume))

SkeletonHolder::Animation SkeletonHolder::StartAnimation(std::string name, bool loop, int track) {
    Skeleton().Clear(track);
    Skeleton().ResetPose();
    return SwitchAnimation(std::move(name), loop, track);
}

SkeletonHolder::Animation SkeletonHolder::SwitchAnimation(std::string name, bool loop, int track) {
    Resume();
    return Skeleton().Set(track, std::move(name), loop);
}

SkeletonHolder::Animation SkeletonHolder::AddAnimation(std::string name, bool loop, float delay, int track) {
    return Skeleton().Queue(track, std::move(name), loop, delay);
}

void SkeletonHolder::Reset() {
    Skeleton().ClearAll();
    Skeleton().ResetPose();
}

Engine::Connection SkeletonHolder::React(Reactions reactions) {
    return Skeleton().marker.Connect(
        [reactions = std::move(reactions)](const Animation& playing, const std::string& marker) {
            for (const Reaction& reaction : reactions) {
                if (reaction.animation == playing->name && reaction.marker == marker) reaction.act();
            }
        });
}

} // namespace Quillo::Games
