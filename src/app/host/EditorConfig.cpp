/*
 * Fills a launch record from values set by hand. Lessons and classroom tasks are read anew from
 * JSON files at each call; the lesson is found by position, the game and the task by id, and the
 * plain settings are copied over.
 */
#include "app/host/EditorConfig.h"

#include <algorithm>

#include "app/Lists.h"
#include "engine/base/Disk.h"
#include "engine/base/Records.h"

namespace Quillo::ModuleRouting {

using namespace Engine;
using namespace CurriculumData;

namespace {

template <class T>
std::vector<T> Load(const std::string& path) {
    return FromJson<std::vector<T>>(Disk::Read(Disk::Join(Disk::assetsFolder, path)));
}

// Any of the places where the curriculum has the game.
std::optional<LessonInstance::Game> PickGame(const std::vector<LessonInstance>& lessons, const std::string& gameId) {
    // Each occurrence counts, so a game that stands in three activities is three of the candidates
    // that are shuffled, and is picked more easily. Null activities and null games are passed
    // over.
    std::vector<LessonInstance::Game> games;
    for (const LessonInstance& lesson : lessons) {
        if (!lesson.activities) continue;
        for (const LessonInstance::Activity& activity : *lesson.activities) {
            if (!activity) continue;
            for (const std::optional<LessonInstance::Game>& game : *activity) {
                if (game && game->gameId == gameId) games.push_back(*game);
            }
        }
    }
    Utilities::Shuffle(games);
    return games.empty() ? std::nullopt : std::optional(games.front());
}

} // namespace

UnityConfig EditorConfig::GenerateConfigFromEditorValues(const std::string& deviceName) const {
    UnityConfig config;
    config.context = NameOf(loadType);

    const auto lessons = Load<LessonInstance>(curriculumPath);
    if (!gameId.empty()) config.game = PickGame(lessons, gameId);
    // A negative lessonId turns into a huge index in the cast, so at() throws for it just as for
    // one past the end.
    config.lesson = lessons.at(static_cast<std::size_t>(lessonId));
    config.lessonPractice = config.lesson->practice;
    const auto tasks = Load<ClassroomTaskInstance>(classroomTasksPath);
    const auto task = std::ranges::find(tasks, taskId, &ClassroomTaskInstance::taskId);
    // An unknown taskId is no error here: the task stays empty, and GlobalController fails later
    // if the context is Classroom.
    if (task != tasks.end()) config.classroomTask = *task;

    config.enableMicrophone = enableMicrophone;
    config.enableCamera = enableCamera;
    config.supportLanguage = supportLanguage;
    config.isRevisionLesson = isRevisionLesson;
    config.quilloToken = quilloToken;
    config.isChina = isChina;
    config.childFirstName = "Editor-Child";
    config.childId = "Editor-Child-" + deviceName;
    config.quilloId = "Editor-" + deviceName;
    return config;
}

} // namespace Quillo::ModuleRouting
