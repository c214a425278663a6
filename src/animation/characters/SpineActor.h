#pragma once

#include "animation/acting/SkeletonHolder.h"
#include "animation/acting/SoundActor.h"

namespace Quillo::Games {

// A character that appears when its game needs it. What it does at the markers of its animations tells when it has
// done its part.
class SpineActor : public GameActor {
public:
    Ref<SoundActor> soundActor;
    Ref<SkeletonHolder> spineActor;

    bool animating = false;
    bool repeatAnimation = false;

    // Hides it, until its game shows it.
    void InitialiseSpineActor();
    void InitialiseSpineEvents() { markers = spineActor->React(AtMarkers()); }
    void ActivateSpineCharacter(std::string animationName, bool toRepeat, bool resetAnimation = false);
    Routine SpineCharacterIsAnimating(); // until it has done its part

protected:
    virtual Reactions AtMarkers() = 0;
    std::vector<Ref<GameActor>> Actors() const override { return {soundActor}; }

private:
    Engine::Connection markers;
};

} // namespace Quillo::Games
