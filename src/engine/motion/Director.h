#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"

namespace Engine {

class Track;

// Lets things happen at their times, as its tracks tell:
//
//     "Director": { "playWhenShown": true },
//     "MotionTrack": { "motions": [ { "object": "Sun", "position": [[0, 0, -4], [3, 0, 0]] } ] },
//     "SoundTrack": { "target": "Cock", "clips": [ { "at": 2, "sound": "sounds/cock.ogg" } ] }
//
// The tracks stand on its object. Those on a child of it are a group, called like the child. A director that is
// disabled or hidden stops. While its game is paused it counts as playing, but holds still.
class Director : public Component {
public:
    float seconds = 0; // 0: until all tracks have ended
    bool playWhenShown = false;

    // At the end, and when it is stopped before.
    SceneEvent<> stopped;

    // From the beginning, or from the time that was set; a paused one goes on.
    void Play();
    void Pause();
    void Resume();
    void Stop();

    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }

    // In seconds; 0 once it has stopped.
    float Time() const { return time; }
    void SetTime(float value) { time = value; }
    float Duration() const;

    // All in order, those of groups last.
    std::vector<Ref<Track>> Tracks() const;
    // Those of this name, and of the groups of this name.
    std::vector<Ref<Track>> Tracks(std::string_view name) const;

protected:
    void OnWake() final;

private:
    enum class State { Stopped, Playing, Paused };

    void EnterLists() final;
    void LeaveLists() final { Stop(); }

    void Advance(float seconds);
    void Halt(State newState);
    bool IsHeldByMenu();

    State state = State::Stopped;
    float time = 0;
    std::uint64_t frameOfPlay = 0;
    bool isHeld = false;
    std::vector<Ref<Track>> tracks; // of this run
    float duration = 0;             // of this run
};

} // namespace Engine
