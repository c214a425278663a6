/*
 * Frame time is capped and summed here, and the other two times are each a base clock plus an
 * offset.
 */
#include "engine/scene/Clock.h"

#include <algorithm>

namespace Engine {

using namespace std::chrono;

void Clock::Advance(float seconds) {
    frameSeconds = std::min(seconds, longestFrame);
    now += static_cast<double>(frameSeconds);
    ++frame;
}

Clock::Day Clock::TimeOfDay() const {
    const Day base = followsGame ? Day(duration_cast<Day::duration>(duration<double>(now))) : system_clock::now();
    return base + dayOffset;
}

double Clock::RealSeconds() const {
    const double base = followsGame ? now : duration<double>(steady_clock::now().time_since_epoch()).count();
    return base + realOffset;
}

void Clock::FollowGame(Day start) {
    followsGame = true;
    // Both setters measure against the base in force, so they come after the switch.
    SetTimeOfDay(start);
    SetRealSeconds(now);
}

} // namespace Engine
