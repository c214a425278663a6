#include "gamescene/turns/ClawMachineActivityController.h"

#include "animation/acting/Clips.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Games::Controllers {

using namespace Engine;

COMPONENT(ClawMachineActivityController, GameStateController, FIELDS(uifHumble, machine, controlPanel, canvas))
COMPONENT(ClawMachineIndividualActivityController, ClawMachineActivityController)

constexpr float silence = 4; // seconds, before the child is asked again

Routine ClawMachineActivityController::OnStartState() {
    co_await Try([&] { return controlPanel->AnimateStart(); });
}

Routine ClawMachineActivityController::OnNextInputState() {
    const Question question = NextQuestion(UIF());
    Run([this] { canvas->Reset(); });
    co_await Try([&] { return machine->Reset(); });
    co_await controlPanel->Set(question.available, question.units); // without it, nothing can be answered
    co_await Try([&] { return machine->Set(question.acceptable, question.acceptableUnits); });

    const Phrase prompt = UIF().GetPrompt(question.acceptable);
    co_await Ask(prompt, silence);
    if (!prompt) Run([this] { InviteLater(controlPanel->Invitation()); });
    co_await Try([&] { return controlPanel->ActivateInput(); });
}

void ClawMachineActivityController::InviteLater(const Recording& invitation) const {
    if (invitation) audioPlayer->AskLater(Make<PackagedClipSingle>(invitation), LengthOf(invitation) + silence);
}

// Whoever says it: the answer is commented on now.
void ClawMachineActivityController::EndInvitation() const {
    const Recording invitation = controlPanel->Invitation();
    if (!invitation) return;
    for (const auto& source : world.FindAll<AudioSource>()) {
        if (source->clip == invitation) source->Stop();
    }
}

Routine ClawMachineActivityController::OnAcceptedState(Interaction interaction) {
    Run([this] { EndInvitation(); });
    const Unit unit = UIF().GetUnitForInteraction(interaction);
    co_await Try([&] { return controlPanel->AnimateCorrect(interaction, unit); });
    co_await Try([&] { return machine->AnimateCorrect(interaction, unit); });
    co_await Praise(interaction, unit);
}

Routine ClawMachineActivityController::Praise(Interaction interaction, Unit unit) {
    if (const Phrase phrase = UIF().GetCorrect(interaction)) {
        co_await Try([&] { return canvas->UpdateCanvas(phrase); });
        co_await Rest(breath);
        co_await Say(phrase);
    }
    co_await Reward(unit);
}

Routine ClawMachineActivityController::OnRejectedState(Interaction interaction) {
    Run([this] { EndInvitation(); });
    const Unit unit = UIF().GetUnitForInteraction(interaction);
    co_await Try([&] { return controlPanel->AnimateIncorrect(interaction, unit); });
    co_await Try([&] { return machine->AnimateIncorrect(interaction, unit); });
    co_await Say(UIF().GetIncorrect(interaction, Acceptable()));
}

Routine ClawMachineActivityController::OnFinishedState() {
    co_await Try([&] { return controlPanel->AnimateFinish(); });
    co_await Try([&] { return machine->AnimateFinish(); });
}

// The lesson still hears which word was right.
Routine ClawMachineIndividualActivityController::Praise(Interaction interaction, Unit) {
    UIF().GetCorrect(interaction);
    co_await CountStar();
}

} // namespace Quillo::Games::Controllers
