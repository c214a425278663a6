#pragma once

#include "app/lesson/LessonInstance.h"
#include "engine/base/Enumeration.h"
#include "engine/scene/Object.h"
#include "texts/AppLanguages.h"

namespace Quillo::ModuleRouting {

// The record with which the host starts the module, and which it gets back at the end.
struct UnityConfig {
    using Text = CurriculumData::Text;

    Text context; // a name of Contexts
    std::optional<CurriculumData::LessonInstance> lesson;
    std::optional<CurriculumData::LessonInstance::Game> game;
    std::optional<CurriculumData::LessonPractiseInstance> lessonPractice;
    std::optional<CurriculumData::ClassroomTaskInstance> classroomTask;
    bool enableMicrophone = false;
    bool enableCamera = false;
    AppLanguages supportLanguage = AppLanguages::EN;
    bool isRepeatingLesson = false;
    Text quilloId; // the user's
    Text userFirstName;
    Text childId;
    Text childFirstName;
    int childAvatarId = 0;
    Text quilloToken;
    bool didFinish = false; // set at the end: false when the child left before it
    bool isChina = false;
    bool isProd = false;
    bool isRevisionLesson = false;
};

ENUMERATION(Contexts, Learn, Practice, FreePlay, Classroom, DynamicCourse)

} // namespace Quillo::ModuleRouting

namespace Quillo::Services {

// Holds the current launch record for everybody who reads it; null before the first.
class ConfigService : public Engine::Object {
public:
    std::optional<ModuleRouting::UnityConfig> config;
};

} // namespace Quillo::Services
