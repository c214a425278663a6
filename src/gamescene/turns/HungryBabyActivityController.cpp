#include "engine/scene/ClassTable.h"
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
    Routine OnNextInputState() override {
        const Question question = NextQuestion(UIF());
        Run([&] { fridgeActor->Set(question.available, question.units); });
        Run([&] { chairActor->Set(question.acceptable, question.acceptableUnits); });
        co_await Ask(UIF().GetPrompt(question.acceptable), 2);
    }
    Routine OnAcceptedState(Interaction interaction) override {
        const Unit unit = UIF().GetUnitForInteraction(interaction);
        const Ref<TransferRole> item = fridgeActor->GetTransferActor(interaction);
        co_await Try([&] { return BringToChair(item, interaction, unit); });
        co_await Try([&] { return chairActor->AnimateCorrect(item, interaction, unit); });
        co_await Say(UIF().GetCorrect(interaction));
        co_await Reward(unit);
        co_await Try([&] { return fridgeActor->Hide(interaction); });
        co_await Try([&] { return item->Hide(); });
    }
    Routine OnRejectedState(Interaction interaction) override {
        const Unit unit = UIF().GetUnitForInteraction(interaction);
        const Ref<TransferRole> item = fridgeActor->GetTransferActor(interaction);
        co_await Try([&] { return BringToChair(item, interaction, unit); });
        co_await Try([&] { return chairActor->AnimateIncorrect(item, interaction, unit); });
        co_await Say(UIF().GetIncorrect(interaction, Acceptable()));
        co_await Try([&] { return fridgeActor->Reset(interaction); });
        co_await Try([&] { return item->Reset(); });
    }
    Routine OnFinishedState() override {
        co_await Try([&] { return chairActor->AnimateFinished(); });
        co_await Try([&] { return fridgeActor->AnimateFinished(); });
    }
    std::vector<Ref<GameActor>> Actors() const override { return {sticker}; }

private:
    Routine BringToChair(Ref<TransferRole> item, Interaction interaction, Unit unit) {
        item->SetTarget(chairActor->GetTarget(interaction, unit));
        co_await item->Animate();
    }
    UnitsUIF& UIF() const { return uifHumble->UIF(); }
};

COMPONENT(HungryBabyActivityController, GameStateController, FIELDS(uifHumble, chairActor, fridgeActor))

} // namespace Quillo::Games::Controllers
