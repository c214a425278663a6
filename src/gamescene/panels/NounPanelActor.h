#pragma once

#include "app/NounToQuilloPositionMapper.h"
#include "gamescene/panels/ControlPanelActor.h"

namespace Quillo::Games {

// The panel of a game in which the picture of an answer goes somewhere. Before the next question a right one is gone
// together with its mascot, unless it has been told to stay with something; a wrong one is back in its place.
class NounPanelActor : public ControlPanelActor {
public:
    // Lets the mascots trade places, each together with its picture. May be left out.
    Ref<Utilities::NounToQuilloPositionMapper> nounToQuilloPositionMapper;

    Routine Set(Interactions available, Units units) override;

protected:
    void Deal(const Interactions& available, const Units& units) override;
    void TidyUp() override;
    // Only the picture is left.
    Routine ShowAnswer(Interaction interaction, Unit unit) override;
    // For answers on which the narrator doesn't comment yet: the set clip is heard instead.
    Routine ShowWithSetClip(Interaction interaction, Unit unit, bool isCorrect);
};

} // namespace Quillo::Games
