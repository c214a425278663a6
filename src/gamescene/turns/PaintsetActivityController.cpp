#include "gamescene/turns/PaintsetActivityController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games::Controllers {

COMPONENT(PaintsetActivityController, GameStateController, FIELDS(uifHumble, unitAssets, canvas, swatches, celebration))

Routine PaintsetActivityController::OnStartState() {
    canvas->Reset();
    co_return;
}

Routine PaintsetActivityController::OnNextInputState() {
    if (swatches->NumberOfOptions() < std::ssize(Available())) {
        throw std::logic_error("Not enough options in the swatch to full the interactions");
    }
    const Question question = NextQuestion(uifHumble->UIF());
    swatches->UpdateOptions(question.available, question.units);
    co_return;
}

Routine PaintsetActivityController::OnAcceptedState(Interaction interaction) {
    PhraseUIF& phrase = uifHumble->UIF();
    phrase.SetSelected(interaction);
    const Unit unit = phrase.GetUnitForInteraction(interaction);
    swatches->PickOption(interaction, unit);
    co_await Try([&] { return canvas->UpdateCanvas(interaction, unit); });
    if (const auto package = unitAssets->GetPackage(unit)) co_await audioPlayer->PlayNowAndWait(package->Clip());
    co_await Until([this] { return !paused; });
    if (sticker) co_await Try([&] { return sticker->Animate(unit, false); });
}

Routine PaintsetActivityController::OnFinishedState() {
    const Phrase phrase = uifHumble->UIF().BuildPhrase();
    co_await Try([&] { return canvas->UpdateCanvas(phrase); });
    co_await Say(phrase);
    co_await CountStar();
    if (!celebration) co_return;
    co_await Seconds(0.3f); // the phrase is over
    celebration->Play();
    co_await Seconds(2);
}

} // namespace Quillo::Games::Controllers
