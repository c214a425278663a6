#pragma once

#include "engine/scene/Event.h"

namespace Quillo {

// Tells all that must hold still when the game is paused. It remembers nothing: who listens later isn't told.
class PauseService : public Engine::Object {
public:
    Engine::Event<> GamePaused;
    Engine::Event<> GameResumed;

    // Calls its `Pause` and `Resume`, for as long as it exists.
    template <class Follower>
    void AddFollower(Follower* follower) {
        GamePaused.Add(follower, &Follower::Pause);
        GameResumed.Add(follower, &Follower::Resume);
    }

    // One listener's failure keeps no other from hearing.
    void OnGamePaused() { GamePaused.RaiseToAll(); }
    void OnGameResumed() { GameResumed.RaiseToAll(); }
};

// Whether the game is paused, for whoever only wants to know that.
class PauseFlag : public Engine::Object {
public:
    void Follow(PauseService& service) { service.AddFollower(this); }
    explicit operator bool() const { return isPaused; }

    void Pause() { isPaused = true; }
    void Resume() { isPaused = false; }

private:
    bool isPaused = false;
};

} // namespace Quillo
