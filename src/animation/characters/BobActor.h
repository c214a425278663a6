#pragma once

#include "animation/acting/GameActor.h"
#include "animation/acting/SkeletonHolder.h"
#include "engine/base/OrderedMap.h"
#include "units/words/PackagedClips.h"

namespace Quillo::Games {

// Bob, who stands there until his game has something for him to do, and is happy or sad about how it goes.
class BobActor : public GameActor {
public:
    Ref<AudioSource> bobPlayer;
    Ref<SkeletonHolder> bob;
    std::string idle = "idle_front_bob";
    std::string happy = "happy_front_bob";
    std::string sad = "sad_front_bob";
    std::string stance;                                // an animation that goes on under all others, such as "side_bob"
    Recording wahoo;                                   // when he is happy
    Recording uhuh;                                    // when he is sad
    Engine::OrderedMap<std::string, Recording> sounds; // at the markers of what he does

    void ActivateBob(std::string animationName, bool toRepeat) {
        bob->SwitchAnimation(std::move(animationName), toRepeat);
    }
    void Idle() { ActivateBob(idle, true); }
    // To the end of the animation, or until he does something else. Then he holds his pose.
    Routine Act(std::string animationName);

    // What he and his companion do, what their things do meanwhile, what is heard, and what the log tells. Each can be
    // left out.
    struct Step {
        std::string state; // of the things
        std::string bob;
        std::string companion;
        int times = 1; // that each of them does it; 0: on and on, until there is something else to do
        Recording sound;
        float loudness = 1;
        std::string log;
    };
    // The log tells of states that the things don't have.
    static void CheckStates(const std::vector<Step>& steps, const Ref<Engine::Animator>& things);
    // One step after the other. Who is hidden takes no time.
    Routine ActOut(std::vector<Step> steps, Ref<Engine::Animator> things, Ref<BobActor> companion);
    Routine BeHappy() { return Feel(happy, wahoo); }
    Routine BeSad() { return Feel(sad, uhuh); }

protected:
    void OnWake() override;
    void OnStart() override;

    // What else happens at the markers.
    virtual Reactions AtMarkers() { return {}; }
    std::vector<Ref<AudioSource>> Players() const override { return {bobPlayer}; }

private:
    Routine ActAgain(std::string animationName, int times);
    Routine Feel(std::string animationName, Recording clip);

    Engine::Connection markers;
    Engine::Connection heard;
};

} // namespace Quillo::Games
