#pragma once

#include "engine/base/Enumeration.h"
#include "engine/motion/Spline.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

// What a follower does at the end of its path.
ENUMERATION(PathEnd, Stop, Loop, PingPong)

// Moves its object along a spline.
class SplineFollower : public Component {
public:
    Ref<Spline> spline; // can be another one at any time
    float speed = 1;    // units of the spline a second
    PathEnd atEnd = PathEnd::Stop;
    bool playWhenShown = false;
    bool resetOnStop = false; // then it returns to the beginning

    // Each time it has come to an end of the path: once a loop, twice there and back.
    SceneEvent<> endReached;

    // Puts the object where the follower stands.
    void Prepare();
    // Goes on after a pause; from the beginning, if it has come to the end.
    void Play() { isPlaying = true; }
    void Pause() { isPlaying = false; }
    void Stop();

    bool IsPlaying() const { return isPlaying; }

protected:
    void OnWake() final;

private:
    void EnterLists() final;
    void Advance(float seconds);
    void ReachEnd();

    bool isPlaying = false;
    bool isComingBack = false;
    float distance = 0;
};

} // namespace Engine
