#pragma once

#include <string>
#include <utility>
#include <vector>

#include "app/lesson/PauseService.h"
#include "engine/motion/Director.h"
#include "framework/core/Properties.h"
#include "framework/core/StoreComponent.h"

namespace Quillo::Zorbel {

template <>
inline constexpr std::string_view missing<Engine::Director> = "Playable director cannot be null";
using PlayableDirectorProperty = SerializableObjectProperty<Engine::Director>;

// Directors that hold still while the game is paused. Those that were paused on purpose stay so.
class HeldDirectors {
public:
    void Hold(const std::vector<Engine::Ref<Engine::Director>>& directors) {
        isPaused = true;
        for (const auto& director : directors) {
            if (!director || !director->IsPlaying()) continue;
            director->Pause();
            held.push_back(director);
        }
    }
    void Release() {
        isPaused = false;
        for (const auto& director : std::exchange(held, {})) {
            if (director) director->Resume();
        }
    }
    // The game; nobody can tell then whether a director has come to its end.
    bool IsPaused() const { return isPaused; }

private:
    std::vector<Engine::Ref<Engine::Director>> held;
    bool isPaused = false;
};

// Directors that play, and hold still with the game, together. Those that are not enabled take no part.
class MultiplePlayableDirectorController : public StoreComponent {
public:
    struct PlayableDirectorItem {
        bool enabled = true;
        PlayableDirectorProperty director;
    };
    std::vector<PlayableDirectorItem> directors;

    void Construct(PauseService& pause);

    void Play();
    void Stop();
    void Pause();
    void Resume();

    // Fails for a director that isn't among them.
    void Toggle(const Engine::Ref<Engine::Director>& director, bool enable);

private:
    std::vector<Engine::Ref<Engine::Director>> Enabled();

    HeldDirectors held;
};

// Somebody with several time lines, of which one plays at a time.
class PlayableActor : public Engine::Component {
public:
    bool bindToPause = true;
    struct Timeline {
        std::string id;
        Engine::Ref<Engine::Director> director;
    };
    std::vector<Timeline> timelines;

    void Construct(PauseService& pause) { pause.AddFollower(this); }

    // Fails when there is none of this id.
    void Play(const std::string& id);
    void Stop();
    // Also while the game is paused.
    bool IsPlaying() const { return current && (held.IsPaused() || current->IsPlaying()); }

    // With the game.
    void Pause() {
        if (bindToPause) held.Hold({current});
    }
    void Resume() { held.Release(); }

private:
    Engine::Ref<Engine::Director> current;
    HeldDirectors held;
};

} // namespace Quillo::Zorbel
