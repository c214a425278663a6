#pragma once

#include "gamescene/turns/GameStateController.h"

namespace Quillo::Games::Controllers {

// Somebody is hungry. The child takes what is asked for out of the fridge; it travels to the chair, and a wrong thing
// travels back.
class HungryBabyActivityController : public GameStateController {
public:
    Ref<UnitsUIFHumble> uifHumble;
    Ref<HungryChairRole> chairActor;
    Ref<HungryFridgeRole> fridgeActor;

protected:
    Routine OnNextInputState() override;
    Routine OnAcceptedState(Interaction interaction) override;
    Routine OnRejectedState(Interaction interaction) override;
    Routine OnFinishedState() override;
    std::vector<Ref<GameActor>> Actors() const override { return {sticker}; }

private:
    Routine BringToChair(Ref<TransferRole> item, Interaction interaction, Unit unit);
    UnitsUIF& UIF() const { return uifHumble->UIF(); }
};

} // namespace Quillo::Games::Controllers
