/*
 * Measures routines in frames for the animation tests.
 */
#pragma once

#include <utility>

#include "engine/scene/Component.h"
#include "support/Stage.h"

// How many frames the routine takes.
inline int Frames(Stage& stage, Engine::Component& owner, Engine::Routine routine) {
    const auto handle = owner.StartRoutine(std::move(routine));
    int frames = 0;
    // Counts only checks that find the routine still running.
    stage.PlayUntil([&] { return !handle.IsRunning() || (++frames, false); });
    return frames;
}
