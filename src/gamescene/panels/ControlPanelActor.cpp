/*
 * Runs the round of a panel: Set prepares a question, and the two answer routines show what was
 * chosen before the narrator comments. Derived panels fill in TidyUp and ShowAnswer, and may deal
 * the pictures differently.
 */
#include "gamescene/panels/ControlPanelActor.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Games {

COMPONENT(ControlPanelActor, ControlPanelRole, FIELDS(quilloActor, nounActor, narratorActor, guardianActor))

Routine ControlPanelActor::Set(Interactions available, Units units) {
    co_await NextFrame();
    if (guardianActor) guardianActor->SetNeutralActor();
    Invite(available, units);
    TidyUp();
    // Cleared only after TidyUp, which can still tell the first question by it.
    isFirstQuestion = false;
    ShowAll();
}

Routine ControlPanelActor::ActivateInput() {
    quilloActor->ToggleCanvasMaskFade(true);
    co_return;
}

Routine ControlPanelActor::AnimateCorrect(Interaction interaction, Unit unit) {
    // Set before ShowAnswer, which may read it.
    correct = true;
    co_await ShowAnswer(interaction, unit);
    co_await narratorActor->PlayOnCorrect(true);
}

Routine ControlPanelActor::AnimateIncorrect(Interaction interaction, Unit unit) {
    correct = false;
    co_await ShowAnswer(interaction, unit);
    co_await narratorActor->PlayOnIncorrect(true);
}

void ControlPanelActor::Invite(const Interactions& available, const Units& units) {
    const auto isInvited = [this](const Interaction& answer) { return std::ranges::count(invited, answer) > 0; };
    // After a layer of A, B and C, a question with B and C left deals nothing new, but one with D
    // does. An empty list changes nothing either.
    if (std::ranges::all_of(available, isInvited)) return;
    invited = available;
    quilloActor->KeepOnly(available);
    Deal(available, units);
}

void ControlPanelActor::Deal(const Interactions& available, const Units& units) {
    const Units words = quilloActor->InOrderOfPlaces(available, units);
    // Kept from the first deal, since the list given to ReplaceNouns below has gaps: for the words
    // cat, none, dog the second picture is null, and a later layer may need it.
    if (allPictures.empty()) allPictures = nounActor->nouns;
    Hide(nounActor->nouns);
    SceneObjects pictures = allPictures;
    for (std::size_t i = 0; i < std::min(words.size(), pictures.size()); ++i) {
        if (!words[i]) pictures[i] = nullptr;
    }
    nounActor->ReplaceNouns(pictures);
    nounActor->SetNounsToObjects(words);
}

void ControlPanelActor::PlaceMascots(const Interactions& available) {
    quilloActor->QuilloSetter(available, static_cast<int>(available.size()), false);
}

void ControlPanelActor::ShowAll() {
    quilloActor->TurnOnAllQuillos(true);
    nounActor->TurnOnAllNouns(true);
}

void ControlPanelActor::ShowOnly(const Interaction& interaction, const Unit& unit) {
    quilloActor->TurnOnQuilloOnly(interaction);
    nounActor->TurnOnNounOnly(unit);
}

void ControlPanelActor::ShowOnlyNoun(const Interaction& interaction, const Unit& unit) {
    // ShowOnly comes first: it makes this answer's mascot the current one, which is then hidden.
    ShowOnly(interaction, unit);
    quilloActor->TurnOnQuillo(false);
}

} // namespace Quillo::Games
