#include "gamescene/turns/HungryBabyActivityController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games::Controllers {

COMPONENT(HungryBabyActivityController, GameStateController, FIELDS(uifHumble, chairActor, fridgeActor))

Routine HungryBabyActivityController::OnNextInputState() {
    const Question question = NextQuestion(UIF());
    Run([&] { fridgeActor->Set(question.available, question.units); });
    Run([&] { chairActor->Set(question.acceptable, question.acceptableUnits); });
    co_await Ask(UIF().GetPrompt(question.acceptable), 2);
}

Routine HungryBabyActivityController::BringToChair(Ref<TransferRole> item, Interaction interaction, Unit unit) {
    item->SetTarget(chairActor->GetTarget(interaction, unit));
    co_await item->Animate();
}

Routine HungryBabyActivityController::OnAcceptedState(Interaction interaction) {
    const Unit unit = UIF().GetUnitForInteraction(interaction);
    const Ref<TransferRole> item = fridgeActor->GetTransferActor(interaction);
    co_await Try([&] { return BringToChair(item, interaction, unit); });
    co_await Try([&] { return chairActor->AnimateCorrect(item, interaction, unit); });
    co_await Say(UIF().GetCorrect(interaction));
    co_await Reward(unit);
    co_await Try([&] { return fridgeActor->Hide(interaction); });
    co_await Try([&] { return item->Hide(); });
}

Routine HungryBabyActivityController::OnRejectedState(Interaction interaction) {
    const Unit unit = UIF().GetUnitForInteraction(interaction);
    const Ref<TransferRole> item = fridgeActor->GetTransferActor(interaction);
    co_await Try([&] { return BringToChair(item, interaction, unit); });
    co_await Try([&] { return chairActor->AnimateIncorrect(item, interaction, unit); });
    co_await Say(UIF().GetIncorrect(interaction, Acceptable()));
    co_await Try([&] { return fridgeActor->Reset(interaction); });
    co_await Try([&] { return item->Reset(); });
}

Routine HungryBabyActivityController::OnFinishedState() {
    co_await Try([&] { return chairActor->AnimateFinished(); });
    co_await Try([&] { return fridgeActor->AnimateFinished(); });
}

} // namespace Quillo::Games::Controllers
