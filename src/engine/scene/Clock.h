#pragma once

#include <chrono>
#include <cstdint>

namespace Engine {

// The game's time, the time of day, and a steady real time.
class Clock {
public:
    using Day = std::chrono::system_clock::time_point;

    // Seconds since the start, in steps of a frame.
    double Now() const { return now; }
    float FrameSeconds() const { return frameSeconds; }
    // Counts the frames, from 1.
    std::uint64_t Frame() const { return frame; }

    // Sums of frame durations miss a round time by a little: what is due this soon is due now.
    static constexpr double tolerance = 1e-5;

    // A measured frame counts for at most this long, so that a hang or a suspended app lets no wait run out.
    static constexpr float longestFrame = 1.0f / 3;
    void Advance(float seconds);

    Day TimeOfDay() const;
    void SetTimeOfDay(Day time) { dayOffset += time - TimeOfDay(); }

    double RealSeconds() const;
    void SetRealSeconds(double seconds) { realOffset += seconds - RealSeconds(); }

    // From here on the other two go with the game's time, for tests and for playing faster than real time.
    void FollowGame(Day start);

private:
    double now = 0;
    float frameSeconds = 0;
    std::uint64_t frame = 0;

    bool followsGame = false;
    Day::duration dayOffset{};
    double realOffset = 0;
};

} // namespace Engine
