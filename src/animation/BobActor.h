#pragma once

#include "animation/GameActor.h"
#include "animation/SkeletonHolder.h"
#include "app/motion/QuilloAnimation.h"
#include "units/PackagedClips.h"

namespace Quillo::Games {

// Bob, who stands at the side until his game has something for him to do.
class BobActor : public GameActor {
public:
    Ref<SceneObject> bobHolder;
    Ref<AudioSource> bobPlayer;
    Ref<SkeletonHolder> bob;

    bool animating = false;

    void InitialiseBob();
    void InitialiseBobEvents() { markers = bob->React(AtMarkers()); }
    void ActivateBob(std::string animationName, bool toRepeat) {
        bob->SwitchAnimation(std::move(animationName), toRepeat);
    }
    Routine BobIsAnimating(); // until he has done his part
    // Waits for the length of the clip, also while it is paused.
    Routine AttachClipAndPlayAndWait(Ref<AudioSource> player, Recording clip, bool toWait, float volume);

    void Pause() override;
    void Resume() override;

protected:
    static constexpr auto BobIdle = Utilities::QuilloAnimation::animationBobIdle;

    // What he does at the markers of his animations.
    virtual Reactions AtMarkers() = 0;
    std::vector<Ref<AudioSource>> Players() const override { return {bobPlayer}; }

private:
    Engine::Connection markers;
};

} // namespace Quillo::Games
