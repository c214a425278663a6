#pragma once

#include "engine/motion/Animator.h"
#include "engine/sound/AudioSource.h"

namespace Quillo::UI {

// A blind that covers the whole screen between two pictures. It moves only where it can: down from above, and then
// back up or on down.
class ScreenWipe : public Engine::Component {
public:
    enum class State { Up, Down };

    Engine::Ref<Engine::Animator>
        animator; // has the states "ScreenWipeUp", "ScreenWipeDown" and "ScreenWipeDoubleDown"
    Engine::Ref<Engine::AudioSource> wipePlayer;
    Engine::Asset<Engine::AudioClip> wipeDownClip;

    Engine::Routine AnimateDown();
    Engine::Routine AnimateUp();
    Engine::Routine AnimateDoubleDown();

private:
    Engine::Routine Move(State from, State to, std::string animation);

    State state = State::Up;
};

} // namespace Quillo::UI
