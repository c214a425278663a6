/*
 * Holds the state of the current lesson for others to read. StartLesson has to come first, as it
 * supplies the plan; LoadGame then names the game, and End drops the plan again.
 */
#pragma once

#include "app/lesson/LessonConfiguration.h"

namespace Quillo::LessonFlow {

// What everybody may know of the lesson that is being played.
class LessonFlowStore : public Engine::Object {
public:
    int currentLessonIndex = 0;
    bool isInLesson = false;
    bool isTutorial = false;
    bool isRepeating = false;
    InteractionModes currentInteractionMode = InteractionModes::Tap;
    std::string currentGameId; // empty between lessons
    std::optional<Curriculum::LessonConfiguration> lessonPlan;

    void StartLesson(Curriculum::LessonConfiguration lesson, int lessonId, bool repeat) {
        currentLessonIndex = lessonId;
        isInLesson = true;
        // A tutorial has to be marked after this call.
        isTutorial = false;
        isRepeating = repeat;
        currentGameId.clear();
        lessonPlan = std::move(lesson);
    }

    // From its beginning.
    void Restart() {
        // Index, plan and the repeat and tutorial marks stay, so the same lesson can run again.
        isInLesson = true;
        currentGameId.clear();
    }

    void LoadGame(const Curriculum::GameConfiguration& game) { currentGameId = game.gameId; }
    void SetInteraction(InteractionModes interaction) { currentInteractionMode = interaction; }

    void End() {
        // Stands for no lesson. isRepeating and the interaction mode keep their last values.
        currentLessonIndex = -1;
        isInLesson = false;
        isTutorial = false;
        currentGameId.clear();
        lessonPlan.reset();
    }
};

} // namespace Quillo::LessonFlow
