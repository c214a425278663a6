#pragma once

#include <algorithm>
#include <concepts>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/motion/Director.h"
#include "engine/scene/Clock.h"

namespace Engine {

// What a director shows on its way. A disabled track is muted.
class Track : public Component {
public:
    std::string name;

private:
    friend class Director;

    // In seconds from the director's start.
    virtual float End() = 0;
    // From here on a new run; nothing of an earlier one counts.
    virtual void Begin() = 0;
    // In each frame in which the director plays.
    virtual void Show(Director& director, float time) = 0;
    // The director is paused or stopped, or the track was muted. Called again and again while that lasts.
    virtual void Halt(Director&) {}
};

// A part of a track's time: its beginning belongs to it, its end doesn't. Kinds of clips build on it, and tell what
// happens with the track's target by operations that hide these. The target may be absent.
struct TrackClip {
    float at = 0;
    float seconds = 0;

    float End() const { return at + seconds; }
    bool Covers(float time) const {
        constexpr float tolerance = Clock::tolerance;
        return time + tolerance >= at && time + tolerance < End();
    }

    // Before anything is shown. Here a clip can find out how long it takes.
    template <class Target>
    void Prepare(const Ref<Target>&) {}
    // The clip begins, or goes on after a halt.
    template <class Target>
    void Resume(Director&, const Ref<Target>&) {}
    // In each frame; the time is that since the clip's beginning.
    template <class Target>
    void Show(Director&, const Ref<Target>&, float) {}
    // The director is paused or stopped, or its time has left the clip. A paused clip can still be left.
    template <class Target>
    void Halt(Director&, const Ref<Target>&) {}
};

// A row of clips for one target. Each run of the director has clips of its own, copied from those of the scene, which
// can keep in themselves what they have to remember.
//
//     struct RingClip : TrackClip {
//         int times = 1;
//         void Resume(Director&, const Ref<Bell>& bell) { if (bell) bell->Ring(times); }
//     };
//     class BellTrack : public ClipTrack<Bell, RingClip> {};
//
//     RECORD(RingClip, FIELDS(at, seconds, times))
//     COMPONENT(BellTrack, Track, FIELDS(target, clips))
template <class Target, std::derived_from<TrackClip> Clip>
class ClipTrack : public Track {
public:
    Ref<Target> target; // can be another one at any time, or nothing
    std::vector<Clip> clips;

private:
    enum class State { Away, Shown, Paused };
    struct Run {
        Clip clip;
        State state = State::Away;
    };
    using Runs = std::vector<Run>;

    float End() final {
        if (!runs) Begin();
        float end = 0;
        for (const auto& [clip, state] : *runs) end = std::max(end, clip.End());
        return end;
    }

    void Begin() final {
        runs = std::make_shared<Runs>();
        for (const Clip& clip : clips) runs->emplace_back(clip).clip.Prepare(target);
    }

    // What ends makes room for what begins. Any clip may halt the director, or start it anew.
    void Show(Director& director, float time) final {
        const std::shared_ptr<Runs> shown = runs;
        const auto goesOn = [&] { return runs == shown && director.IsPlaying(); };
        for (Run& run : *shown) {
            if (goesOn() && !run.clip.Covers(time)) Halt(director, run);
        }
        for (Run& run : *shown) {
            if (!goesOn() || !run.clip.Covers(time)) continue;
            if (std::exchange(run.state, State::Shown) != State::Shown) run.clip.Resume(director, target);
            if (goesOn()) run.clip.Show(director, target, time - run.clip.at);
        }
    }

    void Halt(Director& director) final {
        if (!runs) return;
        const std::shared_ptr<Runs> halted = runs;
        for (Run& run : *halted) Halt(director, run);
    }
    void Halt(Director& director, Run& run) {
        const State halted = director.IsPaused() ? State::Paused : State::Away;
        if (run.state == State::Away || run.state == halted) return;
        run.state = halted;
        run.clip.Halt(director, target);
    }

    std::shared_ptr<Runs> runs;
};

} // namespace Engine
