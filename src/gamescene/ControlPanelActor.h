#pragma once

#include <utility>

#include "animation/NarratorActor.h"
#include "animation/PWNounActor.h"
#include "animation/QuilloActor.h"
#include "animation/Roles.h"

namespace Quillo::Games {

// A panel with mascots to tap, pictures of the words that they stand for, and a narrator.
//
// What most games do with them stands here. A game is then its `Set`, which tidies up after the last answer, and what
// happens after a right and after a wrong one.
class ControlPanelActor : public ControlPanelRole {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<NarratorActor> narratorActor;

    // All but the mascots is dimmed, as long as the child may choose.
    Routine ActivateInput() override;
    Routine AnimateFinish() override { co_await narratorActor->PlayOnFinish(false, 2); }

protected:
    std::vector<Ref<GameActor>> Actors() const override { return {quilloActor, nounActor, narratorActor}; }

    // True only once, for what the first `Set` does.
    bool IsFirstTime() { return !std::exchange(initialisedScene, true); }
    void PlaceMascots(const Interactions& available);
    void ShowAll();
    // The mascot and the picture of an answer, which become the current ones.
    void ShowOnly(const Interaction& interaction, const Unit& unit);
    // The same, but the mascot is hidden, too.
    void ShowOnlyNoun(const Interaction& interaction, const Unit& unit);
    // It is heard while the game goes on.
    void StartSetClip() { StartRoutine(narratorActor->PlayOnSet(false)); }

    bool correct = false; // the last answer

private:
    bool initialisedScene = false;
};

} // namespace Quillo::Games
