/*
 * Describes the log as a tree: a lesson holds its games, and a game holds its events, which are
 * already JSON because their kinds differ in members. LessonLoggingService fills the tree while
 * the child plays and writes out copies of it.
 */
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "app/lesson/LessonInstance.h"
#include "app/log/LessonActionsService.h"
#include "engine/base/Guid.h"
#include "engine/base/Json.h"
#include "engine/base/Times.h"

// What a lesson leaves behind for the host: one record with all its games and answers.
namespace Quillo::LessonLogging {

using CurriculumData::Text;

struct LoggedUnit {
    std::string unit;
    UnitTypes unitType = UnitTypes::Noun;
};

// Has no units when the interaction wasn't mapped, or was mapped to empty units only.
struct InteractionUnit {
    std::vector<LoggedUnit> units;
};

// Filled in two steps: first the interaction with its prompt and choices, then the phrase and the
// unit. Without a unit, unitValue stays null and the Noun in unitType means nothing.
struct ResponseEvent {
    std::string eventType = "Response";
    InteractionUnit response;
    Text prompt;
    Text phrase;
    std::vector<InteractionUnit> acceptableInteractions;
    std::vector<InteractionUnit> availableInteractions;
    Text unitValue;
    UnitTypes unitType = UnitTypes::Noun;
    Engine::Time eventTime;
    std::string responseType; // "Accepted" or "Rejected"
};

struct InactiveEvent {
    std::string eventType = "Inactivity";
    Text prompt;
    std::vector<std::string> acceptableInteractions;
    std::vector<std::string> availableInteractions;
    Engine::Time eventTime;
};

// A game that is still open is saved with all three flags false and the time of saving as its end.
struct GameData {
    std::string gameId;
    std::vector<Engine::Json> events; // each with the members of its own kind
    Engine::Time startTime;
    Engine::Time endTime;
    bool completed = false;
    bool skipped = false;
    bool reset = false;
};

// How the child came to play.
struct Context {
    explicit Context(std::string name) : name(std::move(name)) {}
    virtual ~Context() = default;

    std::string name;
};

struct LessonContext : Context {
    explicit LessonContext(int lesson) : Context("Lesson"), lesson(lesson) {}

    // The flow store's lesson index, or the launch configuration's lesson id when a game started
    // without a started lesson.
    int lesson;
};

struct LessonData {
    // The copies that are saved keep it, so every save of one record bears the same id.
    std::string lessonId = Engine::NewGuid(); // of this record
    std::shared_ptr<const Context> context;
    Text sessionId;
    std::string appId;
    Engine::Time startTime;
    // Set only on the copy that is saved.
    Engine::Time endTime;
    Text quilloId;
    Text childId;
    std::string appVersion;
    std::string apiVersion = "0.6";
    std::string platform;
    std::string deviceModel;
    std::string deviceName;
    std::string bundleId;
    Text curriculum;
    bool completed = false;
    int languageId = 0;
    int nextLessonIndex = 0;
    InteractionModes mode = InteractionModes::Tap;
    std::vector<GameData> games;
    Services::EnjoymentResponses enjoymentScore = Services::EnjoymentResponses::Neutral;
    Text customFeedback;
    bool couldGiveCustomFeedback = false;
};

} // namespace Quillo::LessonLogging
