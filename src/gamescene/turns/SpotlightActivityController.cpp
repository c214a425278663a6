#include "gamescene/turns/SpotlightActivityController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games::Controllers {

COMPONENT(SpotlightActivityController, GameStateController, FIELDS(uifHumble, audience, spotlight))
COMPONENT(SpotlightIndividualActivityController, SpotlightActivityController)
COMPONENT(AudienceAfterPhraseSpotlightActivityController, SpotlightActivityController)

Routine SpotlightActivityController::OnNextInputState() {
    const Question question = NextQuestion(UIF());
    Run([&] { spotlight->Set(question.acceptable, question.available, question.units); });
    co_await Try([&] { return audience->Reset(); });
    co_await Try([&] { return spotlight->Highlight(); });
    co_await Open(question.acceptable);
}

Routine SpotlightActivityController::Open(Interactions acceptable) {
    co_await AskOnce(UIF().GetPrompt(acceptable));
    co_await Try([&] { return spotlight->ActivateInput(); });
}

Routine SpotlightActivityController::Comment(Phrase phrase, Routine reaction) {
    co_await std::move(reaction);
    co_await Say(phrase);
}

// The frame tells the lesson of the word, also where its phrase is not said.
Routine SpotlightActivityController::OnAcceptedState(Interaction interaction) {
    const Unit unit = UIF().GetUnitForInteraction(interaction);
    co_await Try([&] { return spotlight->AnimateCorrect(interaction, unit); });
    co_await Comment(UIF().GetCorrect(interaction), Try([&] { return audience->AnimateCorrect(interaction, unit); }));
    co_await Praise(unit);
}

Routine SpotlightActivityController::OnRejectedState(Interaction interaction) {
    const Unit unit = UIF().GetUnitForInteraction(interaction);
    co_await Try([&] { return spotlight->AnimateIncorrect(interaction, unit); });
    co_await Comment(Denial(interaction), Try([&] { return audience->AnimateIncorrect(interaction, unit); }));
}

Routine SpotlightActivityController::OnFinishedState() {
    co_await Try([&] { return spotlight->AnimateFinish(); });
    co_await Try([&] { return audience->AnimateFinish(); });
}

} // namespace Quillo::Games::Controllers
