#include "engine/motion/SplineFollower.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Engine {

COMPONENT(SplineFollower, Component,
          FIELDS(spline, speed, atEnd, playWhenShown, resetOnStop, endReached) OPERATIONS(Prepare, Play, Pause, Stop))

void SplineFollower::OnWake() { world.Every(Step::Splines, this, &SplineFollower::Advance); }

void SplineFollower::EnterLists() {
    if (playWhenShown) Play();
}

void SplineFollower::Prepare() {
    const glm::vec2 place = spline->object->transform.World() * spline->PointAt(distance);
    object->transform.SetPosition({place, object->transform.Position().z});
}

void SplineFollower::Stop() {
    isPlaying = false;
    if (!resetOnStop) return;
    distance = 0;
    isComingBack = false;
    Prepare();
}

void SplineFollower::Advance(float seconds) {
    if (!isPlaying || !IsLive() || !spline) return;
    float way = speed * seconds;
    do {
        const float length = spline->Length();
        const float left = isComingBack ? distance : length - distance;
        if (way < left) {
            distance += isComingBack ? -way : way;
            return Prepare();
        }
        way -= std::max(left, 0.0f);
        distance = isComingBack ? 0 : length;
        Prepare();
        ReachEnd();
        if (length <= 0) return; // once a frame is enough
    } while (isPlaying && spline);
}

// The object stays there if somebody stops it now.
void SplineFollower::ReachEnd() {
    if (atEnd == PathEnd::PingPong) {
        isComingBack = !isComingBack;
    } else {
        distance = 0;
        if (atEnd == PathEnd::Stop) Stop();
    }
    Run([&] { endReached.Raise(); });
}

} // namespace Engine
