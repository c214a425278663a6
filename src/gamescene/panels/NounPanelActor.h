#pragma once

#include "gamescene/panels/ControlPanelActor.h"

namespace Quillo::Games {

// The panel of a game in which the picture of an answer goes somewhere. Before the next question a right one is gone
// together with its mascot, unless it has been told to stay with something; a wrong one is back in its place.
class NounPanelActor : public ControlPanelActor {
public:
    Routine Set(Interactions available, Units units) override;

protected:
    void TidyUp() override;
    // Only the picture is left.
    Routine ShowAnswer(Interaction interaction, Unit unit) override;
    // For answers on which the narrator doesn't comment yet: the set clip is heard instead.
    Routine ShowWithSetClip(Interaction interaction, Unit unit, bool isCorrect);
};

} // namespace Quillo::Games
