#pragma once

#include "gamescene/panels/ControlPanelActor.h"

namespace Quillo::Games {

// The panel of a game in which the mascot of a right answer does something. In the end only this mascot is left, with
// its word, and the machine goes on with them. That of a wrong answer stays, and stands out while it is told what it
// has: its animator shows the state "Named", if there is one.
//
// Each mascot carries the picture of its word: it is a part of the mascot's object, so it goes where that goes.
class MascotPanelActor : public ControlPanelActor {
public:
    Routine AnimateCorrect(Interaction interaction, Unit unit) override;

protected:
    void Deal(const Interactions& available, const Units& units) override;
    void TidyUp() override { StartSetClip(); }
    // The guardian reacts, and after a right answer nothing is dimmed any more.
    Routine ShowAnswer(Interaction interaction, Unit unit) override;
};

} // namespace Quillo::Games
