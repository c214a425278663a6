/*
 * Pairs events with thin methods that raise them, so that a caller reports what happened without
 * knowing who listens. Nothing is stored: who adds a handler later does not hear what came before.
 * The order of calls matters to LessonLoggingService, which opens its records at the start events
 * and looks up units in the mapping that was announced last.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Enumeration.h"
#include "engine/scene/Event.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/Units.h"

namespace Quillo::Services {

using Engine::Event;

// A lesson's log starts out with Neutral, so that value alone doesn't tell whether anybody
// answered.
ENUMERATION(EnjoymentResponses, Negative, Neutral, Positive)

// The one place where the lesson flow, the games and their frames tell what happens while the child plays.
// Whoever wants to know listens here: first of all the lesson log. A listener's failure is logged, and never reaches
// the game.
class LessonActionsService : public Engine::Object {
public:
    // The log opens a new lesson record here, so this has to come before the first OnStartedGame.
    // Without it, a game gets a record only if the launch configuration names a context that the
    // log knows.
    Event<> OnStartedLesson;
    Event<> OnStartedActivity;
    // Carries no id: unless the log was given a free play game, it reads currentGameId from the
    // flow store, which must be up to date by then.
    Event<> OnStartedGame;
    Event<> OnCompletedLesson;
    Event<int> OnReachedEndOfLesson; // the lesson's index
    Event<> OnCompletedActivity;
    Event<const std::string&> OnCompletedGame; // the game's id, as in the next two
    Event<const std::string&> OnSkippedGame;
    Event<const std::string&> OnQuitGame;
    Event<> OnResetGame;
    Event<> OnResetActivity;
    Event<> OnSkippedActivity;
    Event<> OnQuitLesson;
    Event<> OnFinishedLesson;
    // The flag tells a child who wrote nothing from one who had no chance to write.
    Event<EnjoymentResponses, const std::string&, bool> OnRegisteredFeedback;

    // The interaction, what would have been right, what was on offer, and the prompt.
    Event<Interaction, const Interactions&, const Interactions&, const Phrase&> OnAcceptedInteraction;
    Event<Interaction, const Interactions&, const Interactions&, const Phrase&> OnRejectedInteraction;
    // No interaction leads the arguments, since none was made; the others keep their order.
    Event<const Interactions&, const Interactions&, const Phrase&> OnInactiveInteraction;
    // The log replaces its whole mapping each time and looks units up as soon as an interaction is
    // reported, so a new mapping must be raised before the answers to it.
    Event<const std::vector<Units>&, const Interactions&> OnMappedUnits; // what each interaction stands for

    Event<Unit> OnLabelAcceptedUnit;
    // The lesson log doesn't listen to this one; it gets the prompt along with the interaction.
    Event<Unit, const Phrase&> OnCheckPromptedUnit;
    Event<Unit, const Phrase&> OnCheckAcceptedUnit;
    Event<Unit, const Phrase&> OnCheckRejectedUnit;
    Event<Unit> OnWrapShowedUnit;
    Event<const Phrase&> OnWrapBuildPhrase;
    Event<Unit> OnWrapSelectedUnit;
    Event<const std::vector<std::string>&> OnCollectedStickers;

    void StartedLesson() { OnStartedLesson.RaiseToAll(); }
    void StartedActivity() { OnStartedActivity.RaiseToAll(); }
    void StartedGame() { OnStartedGame.RaiseToAll(); }
    void CompletedLesson() { OnCompletedLesson.RaiseToAll(); }
    void CompletedActivity() { OnCompletedActivity.RaiseToAll(); }
    void CompletedGame(const std::string& gameId) { OnCompletedGame.RaiseToAll(gameId); }
    void SkippedGame(const std::string& gameId) { OnSkippedGame.RaiseToAll(gameId); }
    void QuitGame(const std::string& gameId) { OnQuitGame.RaiseToAll(gameId); }
    void ResetGame() { OnResetGame.RaiseToAll(); }
    void ResetActivity() { OnResetActivity.RaiseToAll(); }
    void SkippedActivity() { OnSkippedActivity.RaiseToAll(); }
    void QuitLesson() { OnQuitLesson.RaiseToAll(); }
    void FinishedLesson() { OnFinishedLesson.RaiseToAll(); }
    void ReachedEndOfLesson(int lessonIndex) { OnReachedEndOfLesson.RaiseToAll(lessonIndex); }
    void RegisteredFeedback(EnjoymentResponses enjoyment, const std::string& customFeedback,
                            bool couldGiveCustomFeedback) {
        OnRegisteredFeedback.RaiseToAll(enjoyment, customFeedback, couldGiveCustomFeedback);
    }

    // The log stamps the response with the time of this call, then holds it back until the unit is
    // known.
    void AcceptedInteraction(Interaction accepted, const Interactions& acceptable, const Interactions& available,
                             const Phrase& prompt) {
        OnAcceptedInteraction.RaiseToAll(accepted, acceptable, available, prompt);
    }
    void RejectedInteraction(Interaction rejected, const Interactions& acceptable, const Interactions& available,
                             const Phrase& prompt) {
        OnRejectedInteraction.RaiseToAll(rejected, acceptable, available, prompt);
    }
    // The log writes this down at once, as no unit is to follow.
    void InactiveInteraction(const Interactions& acceptable, const Interactions& available, const Phrase& prompt) {
        OnInactiveInteraction.RaiseToAll(acceptable, available, prompt);
    }
    // Entry i of the units belongs to interaction i; one unit each, or several.
    void MappedUnits(const Units& units, const Interactions& interactions);
    // Empty units may stand in these lists; they are taken out before the event is raised.
    void MappedUnits(const std::vector<Units>& units, const Interactions& interactions);

    void LabelAcceptedUnit(Unit unit) { OnLabelAcceptedUnit.RaiseToAll(unit); }
    void CheckPromptedUnit(Unit unit, const Phrase& phrase) { OnCheckPromptedUnit.RaiseToAll(unit, phrase); }
    void CheckAcceptedUnit(Unit unit, const Phrase& phrase) { OnCheckAcceptedUnit.RaiseToAll(unit, phrase); }
    void CheckRejectedUnit(Unit unit, const Phrase& phrase) { OnCheckRejectedUnit.RaiseToAll(unit, phrase); }
    void WrapShowedUnit(Unit unit) { OnWrapShowedUnit.RaiseToAll(unit); }
    void WrapBuiltPhrase(const Phrase& phrase) { OnWrapBuildPhrase.RaiseToAll(phrase); }
    void WrapSelectedUnit(Unit unit) { OnWrapSelectedUnit.RaiseToAll(unit); }
    void CollectedStickers(const std::vector<std::string>& stickers) { OnCollectedStickers.RaiseToAll(stickers); }
};

} // namespace Quillo::Services
