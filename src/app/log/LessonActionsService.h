#pragma once

#include <string>
#include <vector>

#include "engine/base/Enumeration.h"
#include "engine/scene/Event.h"
#include "vocabulary/Interactions.h"
#include "vocabulary/Units.h"

namespace Quillo::Services {

using Engine::Event;

ENUMERATION(EnjoymentResponses, Negative, Neutral, Positive)

// The one place where the lesson flow, the games and their frames tell what happens while the child plays.
// Whoever wants to know listens here: first of all the lesson log.
class LessonActionsService : public Engine::Object {
public:
    Event<> OnStartedLesson;
    Event<> OnStartedActivity;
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
    Event<EnjoymentResponses, const std::string&, bool> OnRegisteredFeedback;

    // The interaction, what would have been right, what was on offer, and the prompt.
    Event<Interaction, const Interactions&, const Interactions&, const Phrase&> OnAcceptedInteraction;
    Event<Interaction, const Interactions&, const Interactions&, const Phrase&> OnRejectedInteraction;
    Event<const Interactions&, const Interactions&, const Phrase&> OnInactiveInteraction;
    Event<const std::vector<Units>&, const Interactions&> OnMappedUnits; // what each interaction stands for

    Event<Unit> OnLabelAcceptedUnit;
    Event<Unit, const Phrase&> OnCheckPromptedUnit;
    Event<Unit, const Phrase&> OnCheckAcceptedUnit;
    Event<Unit, const Phrase&> OnCheckRejectedUnit;
    Event<Unit> OnWrapShowedUnit;
    Event<const Phrase&> OnWrapBuildPhrase;
    Event<Unit> OnWrapSelectedUnit;
    Event<const std::vector<std::string>&> OnCollectedStickers;

    void StartedLesson() { OnStartedLesson.Raise(); }
    void StartedActivity() { OnStartedActivity.Raise(); }
    void StartedGame() { OnStartedGame.Raise(); }
    void CompletedLesson() { OnCompletedLesson.Raise(); }
    void CompletedActivity() { OnCompletedActivity.Raise(); }
    void CompletedGame(const std::string& gameId) { OnCompletedGame.Raise(gameId); }
    void SkippedGame(const std::string& gameId) { OnSkippedGame.Raise(gameId); }
    void QuitGame(const std::string& gameId) { OnQuitGame.Raise(gameId); }
    void ResetGame() { OnResetGame.Raise(); }
    void ResetActivity() { OnResetActivity.Raise(); }
    void SkippedActivity() { OnSkippedActivity.Raise(); }
    void QuitLesson() { OnQuitLesson.Raise(); }
    void FinishedLesson() { OnFinishedLesson.Raise(); }
    void ReachedEndOfLesson(int lessonIndex) { OnReachedEndOfLesson.Raise(lessonIndex); }
    void RegisteredFeedback(EnjoymentResponses enjoyment, const std::string& customFeedback,
                            bool couldGiveCustomFeedback) {
        OnRegisteredFeedback.Raise(enjoyment, customFeedback, couldGiveCustomFeedback);
    }

    void AcceptedInteraction(Interaction accepted, const Interactions& acceptable, const Interactions& available,
                             const Phrase& prompt) {
        OnAcceptedInteraction.Raise(accepted, acceptable, available, prompt);
    }
    void RejectedInteraction(Interaction rejected, const Interactions& acceptable, const Interactions& available,
                             const Phrase& prompt) {
        OnRejectedInteraction.Raise(rejected, acceptable, available, prompt);
    }
    void InactiveInteraction(const Interactions& acceptable, const Interactions& available, const Phrase& prompt) {
        OnInactiveInteraction.Raise(acceptable, available, prompt);
    }
    // Entry i of the units belongs to interaction i; one unit each, or several.
    void MappedUnits(const Units& units, const Interactions& interactions);
    void MappedUnits(const std::vector<Units>& units, const Interactions& interactions);

    void LabelAcceptedUnit(Unit unit) { OnLabelAcceptedUnit.Raise(unit); }
    void CheckPromptedUnit(Unit unit, const Phrase& phrase) { OnCheckPromptedUnit.Raise(unit, phrase); }
    void CheckAcceptedUnit(Unit unit, const Phrase& phrase) { OnCheckAcceptedUnit.Raise(unit, phrase); }
    void CheckRejectedUnit(Unit unit, const Phrase& phrase) { OnCheckRejectedUnit.Raise(unit, phrase); }
    void WrapShowedUnit(Unit unit) { OnWrapShowedUnit.Raise(unit); }
    void WrapBuiltPhrase(const Phrase& phrase) { OnWrapBuildPhrase.Raise(phrase); }
    void WrapSelectedUnit(Unit unit) { OnWrapSelectedUnit.Raise(unit); }
    void CollectedStickers(const std::vector<std::string>& stickers) { OnCollectedStickers.Raise(stickers); }
};

} // namespace Quillo::Services
