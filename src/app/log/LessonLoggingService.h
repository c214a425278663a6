#pragma once

#include <optional>

#include "app/host/UnityConfig.h"
#include "app/lesson/LessonFlowStore.h"
#include "app/log/LessonLog.h"
#include "app/log/LessonLogFiles.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/World.h"

namespace Quillo::Services {

// Listens while a lesson or a game of free play runs, and writes its log: what there is after each game, and all at the
// end.
//
// In a lesson, an activity makes one record: that of its last game. In free play each round of the game makes one.
class LessonLoggingService : public Engine::Object {
public:
    LessonLoggingService(LessonActionsService& actions, ConfigService& config, LessonFlow::LessonFlowStore& flow,
                         Engine::World& world);

    // In free play with the game's id.
    void StartLogging(std::string freePlayGame = {});
    // Writes the log into a new file; nothing if no game has started.
    void StopLogging();
    // Keeps what there is by now, also of earlier lessons: the app may be ended without notice.
    void SaveSoFar() { Save(false); }

    // Goes to the record of the game being played; between two games it is dropped.
    void AddGameEvent(Engine::Json event);

private:
    struct Ending {
        bool completed = false;
        bool skipped = false;
        bool reset = false;
    };

    void Listen(bool on);

    void RegisteredFeedback(EnjoymentResponses enjoyment, const std::string& customFeedback,
                            bool couldGiveCustomFeedback);
    void OnStartedLesson();
    void OnCompletedLesson();
    void OnStartedGame();
    void OnCompletedGame(const std::string& gameId);
    void OnSkippedGame(const std::string& gameId) { CloseFreePlayGame(gameId, {.skipped = true}); }
    void OnQuitGame(const std::string& gameId) { CloseFreePlayGame(gameId, {}); }
    void OnResetGame() { CloseGame({.reset = true}); }
    void OnCompletedActivity() { CloseGame({.completed = true}); }
    void OnSkippedActivity() { CloseGame({.skipped = true}); }
    void OnResetActivity() { CloseGame({.reset = true}); }
    void OnAcceptedInteraction(const Interaction& accepted, const Interactions& acceptable,
                               const Interactions& available, const Phrase& prompt);
    void OnRejectedInteraction(const Interaction& rejected, const Interactions& acceptable,
                               const Interactions& available, const Phrase& prompt);
    void OnCheckedUnit(const Unit& unit, const Phrase& phrase) { CompleteResponse(unit, phrase); }
    void OnUnit(const Unit& unit) { CompleteResponse(unit, {}); }
    void OnInactivity(const Interactions& acceptable, const Interactions& available, const Phrase& prompt);
    void OnMappedUnits(const std::vector<Units>& units, const Interactions& interactions);

    void OpenLesson(std::shared_ptr<const LessonLogging::Context> context);
    void OpenGame();
    void CloseGame(Ending ending);
    void CloseFreePlayGame(const std::string& gameId, Ending ending);
    void OpenResponse(const char* type, const Interaction& response, const Interactions& acceptable,
                      const Interactions& available, const Phrase& prompt);
    void CompleteResponse(const Unit& unit, const Phrase& phrase);
    void Save(bool isOver);

    LessonLogging::InteractionUnit UnitsOf(const Interaction& interaction) const;
    std::vector<LessonLogging::InteractionUnit> UnitsOf(const Interactions& interactions) const;
    Engine::Time Now() const { return world.clock.TimeOfDay(); }

    LessonActionsService& actions;
    ConfigService& config;
    LessonFlow::LessonFlowStore& flow;
    Engine::World& world;
    LessonLogging::LessonLogFiles files;

    bool isListening = false;
    std::string freePlayGameId; // empty in a lesson
    std::optional<LessonLogging::LessonData> lesson;
    std::optional<LessonLogging::GameData> game;
    std::optional<LessonLogging::ResponseEvent> response; // waits for the unit that it is about
    Engine::OrderedMap<Interaction, Units> unitsOfInteractions;
};

} // namespace Quillo::Services
