#pragma once

#include "animation/Roles.h"

namespace Quillo::Games {

// A machine that takes a frame for whatever it is asked. Most machines act out the right answer, and leave the rest.
class MachineActor : public MachineRole {
public:
    Routine AnimateCorrect(Interaction, Unit) override { co_await NextFrame(); }
    Routine AnimateIncorrect(Interaction, Unit) override { co_await NextFrame(); }
    Routine AnimateFinish() override { co_await NextFrame(); }
    Routine Reset() override { co_await NextFrame(); }
    Routine Set(Interactions, Units) override { co_await NextFrame(); }
};

} // namespace Quillo::Games
