#pragma once

#include <string>

#include "app/host/UnityConfig.h"

namespace Quillo::ModuleRouting {

// Makes launch records on a developer's machine, where no host sends them. What they ask for is taken from the files
// of the host app's source tree.
struct EditorConfig {
    Contexts loadType = Contexts::Learn;
    std::string gameId;
    int lessonId = 0; // the lesson's place in the curriculum, from 0
    std::string taskId;
    bool enableMicrophone = false;
    bool enableCamera = false;
    AppLanguages supportLanguage = AppLanguages::EN;
    bool isRevisionLesson = false;
    bool isChina = false;
    std::string quilloToken;

    // As seen from the assets folder.
    std::string curriculumPath = "../../quillo-app/assets/curriculum-config/curriculum.json";
    std::string classroomTasksPath = "../../quillo-app/assets/curriculum-config/classroom-tasks.json";

    // Throws if a file can't be read or has no such lesson.
    UnityConfig GenerateConfigFromEditorValues(const std::string& deviceName) const;
};

} // namespace Quillo::ModuleRouting
