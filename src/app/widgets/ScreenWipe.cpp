/*
 * Plays the blind's movements, each only from the state it begins in. The three calls go through
 * Move, which checks and changes the shared state.
 */
#include "app/widgets/ScreenWipe.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::UI {

using namespace Engine;

COMPONENT(ScreenWipe, Component,
          FIELDS(animator, wipePlayer, wipeDownClip) OPERATIONS(AnimateDown, AnimateUp, AnimateDoubleDown))

Routine ScreenWipe::AnimateDown() {
    // Move checks this too, but only after the sound would have begun.
    if (state != State::Up) co_return;
    wipePlayer->clip = wipeDownClip;
    wipePlayer->Play();
    co_await Move(State::Up, State::Down, "ScreenWipeDown");
}

Routine ScreenWipe::AnimateUp() { return Move(State::Down, State::Up, "ScreenWipeUp"); }

Routine ScreenWipe::AnimateDoubleDown() { return Move(State::Down, State::Up, "ScreenWipeDoubleDown"); }

Routine ScreenWipe::Move(State from, State to, std::string animation) {
    if (state != from) co_return;
    // Set before the wait, so a call during that second already meets the new state.
    state = to;
    animator->Play(animation);
    co_await Seconds(1);
}

} // namespace Quillo::UI
