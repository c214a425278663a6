#pragma once

#include <utility>
#include <vector>

#include "engine/motion/Director.h"

namespace Quillo::Zorbel {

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

} // namespace Quillo::Zorbel
