#pragma once

#include "animation/acting/Roles.h"
#include "animation/characters/GuardianActor.h"
#include "animation/characters/NarratorActor.h"
#include "animation/characters/QuilloActor.h"
#include "animation/words/PWNounActor.h"

namespace Quillo::Games {

// A panel with mascots to tap, pictures of the words that they stand for, and a narrator.
//
// A game says how it tidies up before the next question, and how it shows an answer. The narrator then comments on it;
// a game that goes on after that has an `AnimateCorrect` of its own, which begins with this one.
class ControlPanelActor : public ControlPanelRole {
public:
    Ref<QuilloActor> quilloActor;
    Ref<PWNounActor> nounActor;
    Ref<NarratorActor> narratorActor;
    Ref<GuardianActor> guardianActor; // may be left out

    Routine Set(Interactions available, Units units) override;
    // All but the mascots is dimmed, as long as the child may choose.
    Routine ActivateInput() override;
    Routine AnimateCorrect(Interaction interaction, Unit unit) override;
    Routine AnimateIncorrect(Interaction interaction, Unit unit) override;
    Routine AnimateFinish() override { co_await narratorActor->PlayOnFinish(false, 2); }
    Recording Invitation() const override { return narratorActor->setAction; }

protected:
    std::vector<Ref<GameActor>> Actors() const override {
        return {quilloActor, nounActor, narratorActor, guardianActor};
    }

    // Before each question. Answers may come in layers, and only those of the present one are there.
    void Invite(const Interactions& available, const Units& units);
    // When a layer begins: each picture shows the word of the mascot whose holder has the same place in its list.
    virtual void Deal(const Interactions& available, const Units& units);
    // Before every question, the first one included. After it, all mascots and pictures are shown.
    virtual void TidyUp() {}
    // `correct` tells whether it is right.
    virtual Routine ShowAnswer(Interaction interaction, Unit unit) = 0;

    // What games do there.
    void ShowAll();
    void PlaceMascots(const Interactions& available);
    // The mascot and the picture of an answer, which become the current ones.
    void ShowOnly(const Interaction& interaction, const Unit& unit);
    // The same, but the mascot is hidden, too.
    void ShowOnlyNoun(const Interaction& interaction, const Unit& unit);
    // It is heard while the game goes on.
    void StartSetClip() { StartRoutine(narratorActor->PlayOnSet(false)); }

    bool isFirstQuestion = true;
    bool correct = false; // the last answer

private:
    Interactions invited;
    SceneObjects allPictures; // also those of other layers
};

} // namespace Quillo::Games
