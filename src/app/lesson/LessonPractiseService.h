#pragma once

#include <initializer_list>

#include "app/lesson/GameLoader.h"
#include "engine/device/Device.h"

namespace Quillo::Services {

// Holds the video task of a lesson or of the classroom while it is played, and gives its videos away.
class LessonPractiseService : public Engine::Object {
public:
    explicit LessonPractiseService(Engine::World& world) : platform(world.System<Engine::Device>().platform) {}

    void LoadConfig(const CurriculumData::LessonPractiseInstance& lessonPractice);
    void LoadConfig(const CurriculumData::ClassroomTaskInstance& classroomTask);
    bool IsInLessonPractice() const { return task.has_value(); }
    void End() { task.reset(); }
    // Empty without a task.
    GameLoading::LessonPractiseConfig GetLessonPractiseConfig() const;

    // Asks for the permission to write if need be.
    void SaveVideoToAndroid(std::string filePath);
    void ShareAndroidVideo(const std::string& filePath, const std::string& shareMessage);
    // These take the first of the two that exists, and do nothing without.
    void SaveVideoToIoS(const std::string& filePath, const std::string& iOSPathOnly);
    void ShareIOSVideo(const std::string& filePath, const std::string& iOSPathOnly);

private:
    const std::shared_ptr<Engine::IPlatform> platform;
    std::optional<GameLoading::LessonPractiseConfig> task;
};

} // namespace Quillo::Services
