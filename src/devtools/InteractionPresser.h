#pragma once

#include <ctime>
#include <functional>
#include <string>
#include <vector>

#include "app/lesson/GameLoading.h"
#include "engine/scene/World.h"
#include "units/touch/AnswerGenerator.h"

// For whoever plays through games by itself, and writes down how it went.
namespace Quillo::AutomatedTesting {

struct Result {
    bool success = false;
    std::vector<std::string> details;
};

// Gives an answer as a touch on its object would.
class InteractionPresser {
public:
    // Tells whether something can be pressed now; it gets nothing when the scene has nothing for the answer.
    using Check = std::function<Result(const Engine::Ref<AnswerGenerator>&)>;

    explicit InteractionPresser(Engine::World& world) : world(world) {}

    Result PressInputForInteraction(const Interaction& interaction, const Check& checkButtonTappable) const {
        return Press(interaction, interaction.DebugString(), checkButtonTappable);
    }

protected:
    Result Press(const Interaction& interaction, const std::string& name, const Check& checkButtonTappable) const;

private:
    Engine::World& world;
};

// For games without activities: there answers are found mascots, and taps.
class LegacyInteractionPresser : public InteractionPresser {
public:
    using InteractionPresser::InteractionPresser;

    Result PressInputForInteraction(const Interaction& interaction, const Check& checkButtonTappable) const;
};

struct TestError {
    std::string currentInteraction;
    std::string acceptableInteractions;
    std::string notAcceptableInteractions;
    std::vector<std::string> details;
    std::string stackTrace;
};
using TestWarning = TestError;

struct TestResult {
    std::string testName;
    std::time_t startTime = 0;
    std::time_t endTime = 0;
    std::vector<TestError> testErrors;
    std::vector<TestWarning> testWarnings; // don't count

    bool Success() const { return testErrors.empty(); }
};

struct GameTestResults {
    std::string gameId;
    std::string lessonId;
    std::string curriculumId;
    std::time_t startTime = 0;
    std::time_t endTime = 0;
    std::vector<TestResult> testResults;

    bool Success() const;
};

struct TestRunnerResult {
    std::time_t startTime = 0;
    std::time_t endTime = 0;
    std::vector<GameTestResults> gameTestResults;
};

// For a game that is played without a lesson around it.
class TestingLessonNavigator : public Engine::Object, public GameLoading::IGameNavigator {
public:
    void Skip() override {}
    void Reset() override {}
    void Quit() override {}
    void ExitGame() override {}
    void PassOver() override {}
};

} // namespace Quillo::AutomatedTesting
