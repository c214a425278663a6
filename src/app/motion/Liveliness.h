#pragma once

#include "app/lesson/GameUiOverlay.h"
#include "engine/motion/Animator.h"
#include "engine/sound/AudioSource.h"

namespace Quillo::Functions {

// Keeps a scene alive. While one of its voices is heard, every animator with a state "Speak" shows it, again and again.
// When all is silent, those with a state "Idle" show it in turn, with a rest in between.
class Liveliness : public Engine::Component {
public:
    std::vector<Engine::Ref<Engine::AudioSource>> voices;
    float rest = 2.5f; // seconds from one small movement to the next
    float beat = 0.6f; // the same while somebody speaks

    void Construct(Overlays::GameUiOverlay* ui);

    void Pause() { paused = true; }
    void Resume() { paused = false; }

protected:
    void OnFrame() override;

private:
    std::vector<Engine::Ref<Engine::Animator>> FindAble(const std::string& state) const;

    bool paused = false;
    double nextBeat = 0;
    double nextMovement = 0;
    std::size_t movements = 0;
};

} // namespace Quillo::Functions
