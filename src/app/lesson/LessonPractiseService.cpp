/*
 * Keeps the configuration of the present video task in one optional, and passes finished videos to
 * the platform for the gallery or for sharing. Both LoadConfig overloads fill the same optional,
 * so the later call wins. The Android methods hand on the path as they get it, while the iOS ones
 * first look for a file that exists.
 */
#include "app/lesson/LessonPractiseService.h"

#include "engine/base/Disk.h"
#include "engine/base/Log.h"

namespace Quillo::Services {

using namespace Engine;
using GameLoading::LessonPractiseConfig;

namespace {

constexpr auto album = "Quillo Videos";
constexpr auto writing = "android.permission.WRITE_EXTERNAL_STORAGE";

// Empty when none exists.
std::string FirstExisting(const std::string& iOSPathOnly, const std::string& filePath) {
    for (const std::string& path : {iOSPathOnly, "file://" + filePath, filePath}) {
        if (!path.empty() && Disk::Exists(path)) return path;
    }
    return {};
}

} // namespace

void LessonPractiseService::LoadConfig(const CurriculumData::LessonPractiseInstance& lessonPractice) {
    task = {lessonPractice.zorbelConfig, lessonPractice.gameId};
}

void LessonPractiseService::LoadConfig(const CurriculumData::ClassroomTaskInstance& classroomTask) {
    // Only the game id comes from a classroom task, so a default config is made to keep the
    // pointer from being null.
    task = {std::make_shared<CurriculumData::ZorbelConfig::element_type>(), classroomTask.gameId};
}

LessonPractiseConfig LessonPractiseService::GetLessonPractiseConfig() const {
    return task.value_or(LessonPractiseConfig());
}

void LessonPractiseService::SaveVideoToAndroid(std::string filePath) {
    if (platform->HasPermission(writing)) return platform->SaveToGallery(filePath, album);
    // The lambda owns the path, because the parameter ends with this call and the answer may come
    // later.
    platform->RequestPermission(writing, [platform = platform.get(), filePath = std::move(filePath)](bool isGranted) {
        if (isGranted) return platform->SaveToGallery(filePath, album);
        Log::Warning("The video is not saved: the permission was refused");
    });
}

void LessonPractiseService::ShareAndroidVideo(const std::string& filePath, const std::string& shareMessage) {
    platform->Share({{filePath}, "Quillo", shareMessage});
}

void LessonPractiseService::SaveVideoToIoS(const std::string& filePath, const std::string& iOSPathOnly) {
    const std::string file = FirstExisting(iOSPathOnly, filePath);
    if (!file.empty()) platform->SaveToGallery(file, album);
}

void LessonPractiseService::ShareIOSVideo(const std::string& filePath, const std::string& iOSPathOnly) {
    const std::string file = FirstExisting(iOSPathOnly, filePath);
    if (!file.empty()) platform->Share({{file}, "", ""});
}

} // namespace Quillo::Services
