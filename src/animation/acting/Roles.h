#pragma once

#include "animation/acting/GameActor.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/Units.h"

// What the controller of a game asks of the scene, whatever the scene shows.
//
// The controller waits for the end of every routine before it goes on. It calls `Set`, `Reset` and `Highlight` at the
// start of every turn, also after a wrong answer. Of a list of interactions and a list of units, those at the same
// index belong together.
namespace Quillo::Games::inline Actors {

const Unit& WordOf(const Interaction& answer, const Interactions& available, const Units& units);

// Reacts to the answers.
class ReactingRole : public GameActor {
public:
    virtual Routine AnimateCorrect(Interaction interaction, Unit unit) = 0;
    virtual Routine AnimateIncorrect(Interaction interaction, Unit unit) = 0;
    virtual Routine AnimateFinish() = 0;
};

// The choices that the child can tap.
class ControlPanelRole : public ReactingRole {
public:
    virtual Routine AnimateStart() { co_return; }
    virtual Routine Set(Interactions available, Units units) = 0;
    virtual Routine ActivateInput() { co_return; }
    // What a game without questions says again while the child waits.
    virtual Recording Invitation() const { return nullptr; }
};

// Acts out what the child has chosen.
class MachineRole : public ReactingRole {
public:
    virtual Routine Reset() = 0;
    virtual Routine Set(Interactions acceptable, Units units) = 0;
    virtual Routine ActivateInput() { co_return; }
};

// Performs alone, and lets the child choose.
class SpotlightRole : public ReactingRole {
public:
    virtual void Set(const Interactions& acceptable, const Interactions& available, const Units& units) = 0;
    virtual Routine Highlight() = 0;
    virtual Routine ActivateInput() { co_return; }
};

// Looks on, and reacts to the performance.
class AudienceRole : public ReactingRole {
public:
    virtual Routine Reset() = 0;
};

// Shows the word or phrase that the child has earned.
class CanvasRole : public GameActor {
public:
    virtual Routine UpdateCanvas(Interaction interaction, Unit unit) = 0;
    virtual void Reset() = 0;
    virtual Routine UpdateCanvas(Phrase phrase) = 0;
};

// The paints, or bubbles, to choose from.
class SwatchesRole : public GameActor {
public:
    virtual int NumberOfOptions() const = 0;
    virtual void UpdateOptions(const Interactions& interactions, const Units& units) = 0;
    virtual void PickOption(const Interaction& interaction, const Unit& unit) = 0;
};

// An item that is carried to a target.
class TransferRole : public GameActor {
public:
    virtual void SetTarget(Ref<SceneObject> target) = 0;
    virtual Routine Reset() = 0;
    virtual Routine Hide() = 0;
    virtual Routine Animate() = 0;
};

// Who is hungry, and where the items go.
class HungryChairRole : public GameActor {
public:
    virtual Ref<SceneObject> GetTarget(const Interaction& interaction, const Unit& unit) = 0;
    virtual void Set(const Interactions& interactions, const Units& units) = 0;
    virtual Routine AnimateCorrect(Ref<TransferRole> actor, Interaction interaction, Unit unit) = 0;
    virtual Routine AnimateIncorrect(Ref<TransferRole> actor, Interaction interaction, Unit unit) = 0;
    virtual Routine AnimateFinished() = 0;
};

// Where the items come from.
class HungryFridgeRole : public GameActor {
public:
    virtual Ref<TransferRole> GetTransferActor(const Interaction& interaction) = 0;
    virtual void Set(const Interactions& interactions, const Units& units) = 0;
    virtual Routine AnimateFinished() = 0;
    virtual Routine Hide(Interaction interaction) = 0;
    virtual Routine Reset(Interaction interaction) = 0;
};

} // namespace Quillo::Games::inline Actors
