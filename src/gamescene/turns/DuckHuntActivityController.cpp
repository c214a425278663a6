#include "gamescene/turns/DuckHuntActivityController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games::Controllers {

COMPONENT(DuckHuntActivityController, GameStateController,
          FIELDS(uifHumble, unitAssets, spotlight, canvas, celebration))
COMPONENT(BasketballActivityController, DuckHuntActivityController)

Routine DuckHuntActivityController::OnNextInputState() {
    const Question question = NextQuestion(uifHumble->UIF());
    Run([&] { spotlight->Set(question.acceptable, question.available, question.units); });
    co_await Try([&] { return spotlight->Highlight(); });
}

Routine DuckHuntActivityController::OnAcceptedState(Interaction interaction) {
    PhraseUIF& phrase = uifHumble->UIF();
    const Unit unit = phrase.GetUnitForInteraction(interaction);
    phrase.SetSelected(interaction);
    co_await Try([&] { return spotlight->AnimateCorrect(interaction, unit); });
    if (const auto package = unitAssets->GetPackage(unit)) co_await audioPlayer->PlayNowAndWait(package->Clip());
    co_await Reward(unit);
}

Routine DuckHuntActivityController::OnRejectedState(Interaction interaction) {
    const Unit unit = uifHumble->UIF().GetUnitForInteraction(interaction);
    co_await Try([&] { return spotlight->AnimateIncorrect(interaction, unit); });
}

Routine DuckHuntActivityController::OnFinishedState() {
    co_await Try([&] { return spotlight->AnimateFinish(); });
    const Phrase phrase = uifHumble->UIF().BuildPhrase();
    co_await Try([&] { return canvas->UpdateCanvas(phrase); });
    co_await Say(phrase);
    if (!celebration) co_return;
    co_await Seconds(0.4f); // the phrase is over
    celebration->Play();
    co_await Seconds(1.5);
}

} // namespace Quillo::Games::Controllers
