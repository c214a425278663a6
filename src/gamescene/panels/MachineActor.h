#pragma once

#include "animation/acting/Roles.h"

namespace Quillo::Games {

// A machine that takes a moment for whatever it is asked. Most machines act out the right answer, and leave the rest.
class MachineActor : public MachineRole {
public:
    int frames = 1;          // for each step
    float resetSeconds = 0;  // before them
    float finishSeconds = 0; // before them

    Routine AnimateCorrect(Interaction, Unit) override { return Take(); }
    Routine AnimateIncorrect(Interaction, Unit) override { return Take(); }
    Routine AnimateFinish() override { return Take(finishSeconds); }
    Routine Reset() override { return Take(resetSeconds); }
    Routine Set(Interactions, Units) override { return Take(); }

private:
    Routine Take(float seconds = 0) const;
};

} // namespace Quillo::Games
