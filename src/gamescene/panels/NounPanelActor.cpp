#include "gamescene/panels/NounPanelActor.h"

#include <algorithm>

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(NounPanelActor, ControlPanelActor, FIELDS(nounToQuilloPositionMapper))

Routine NounPanelActor::Set(Interactions available, Units units) {
    if (!isFirstQuestion && !correct) nounActor->TurnOnNoun(false); // nobody sees it jump back to its place
    co_await ControlPanelActor::Set(available, units);
}

void NounPanelActor::Deal(const Interactions& available, const Units& units) {
    ControlPanelActor::Deal(available, units);
    if (!nounToQuilloPositionMapper || !isFirstQuestion) return;
    // Whoever has no place there stays where it is.
    const std::size_t places =
        std::min(nounToQuilloPositionMapper->quilloPositions.size(), nounToQuilloPositionMapper->nounPositions.size());
    nounToQuilloPositionMapper->InitialiseIdPositions(static_cast<int>(places), true);
    const auto mascots = nounToQuilloPositionMapper->GetAllRandomisedQuilloPositions();
    const auto pictures = nounToQuilloPositionMapper->GetAllRandomisedNounPositions();
    quilloActor->SetQuilloPositions(mascots);
    nounActor->SetNounPositions(pictures);
}

void NounPanelActor::TidyUp() {
    if (isFirstQuestion) {
        StartSetClip();
    } else if (correct) {
        nounActor->RemoveCurrentNoun();
        quilloActor->RemoveCurrentQuillo();
    } else {
        nounActor->ResetNounPosition();
    }
}

Routine NounPanelActor::ShowAnswer(Interaction interaction, Unit unit) {
    quilloActor->ToggleCanvasMaskFade(false);
    ShowOnlyNoun(interaction, unit);
    nounActor->SaveNounPosition();
    co_return;
}

Routine NounPanelActor::ShowWithSetClip(Interaction interaction, Unit unit, bool isCorrect) {
    correct = isCorrect;
    co_await ShowAnswer(interaction, unit);
    co_await narratorActor->PlayOnSet(true);
}

} // namespace Quillo::Games
