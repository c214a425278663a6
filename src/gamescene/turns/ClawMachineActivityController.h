#pragma once

#include "gamescene/turns/GameStateController.h"

namespace Quillo::Games::Controllers {

// The child hears a question and taps a mascot on the control panel; a machine acts the answer out. After a right one
// a canvas shows what was learnt.
class ClawMachineActivityController : public GameStateController {
public:
    Ref<UnitsUIFHumble> uifHumble;
    Ref<MachineRole> machine;
    Ref<ControlPanelRole> controlPanel;
    Ref<CanvasRole> canvas;

protected:
    Routine OnStartState() override;
    Routine OnNextInputState() override;
    Routine OnAcceptedState(Interaction interaction) override;
    Routine OnRejectedState(Interaction interaction) override;
    Routine OnFinishedState() override;
    std::vector<Ref<GameActor>> Actors() const override { return {sticker, canvas, machine, controlPanel}; }

    virtual Routine Praise(Interaction interaction, Unit unit);

    UnitsUIF& UIF() const { return uifHumble->UIF(); }

private:
    // Again and again, as a question.
    void InviteLater(const Recording& invitation) const;
    void EndInvitation() const;
};

// The same without an opening, and with no more praise than another star.
class ClawMachineIndividualActivityController : public ClawMachineActivityController {
protected:
    Routine OnStartState() override { co_return; }
    Routine Praise(Interaction interaction, Unit unit) override;
};

} // namespace Quillo::Games::Controllers
