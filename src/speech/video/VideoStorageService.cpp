#include "speech/video/VideoStorageService.h"

#include <algorithm>
#include <stdexcept>

#include <fmt/core.h>

#include "engine/base/Disk.h"
#include "engine/base/Guid.h"
#include "engine/base/Log.h"
#include "engine/base/Times.h"

namespace Quillo::VideoPractice {

using namespace Engine;

namespace {

constexpr auto indexFolder = "videostoragedata";
constexpr auto indexFile = "videostoragedata/videostoragedata.json";

std::string InDataFolder(std::string_view path) { return Disk::Join(Disk::dataFolder, path); }

// The host chooses these names.
const std::string& Checked(const std::string& folder) {
    const auto isForbidden = [](unsigned char c) { return c < ' ' || c == 0x7f || c == '/' || c == '\\'; };
    if (folder.empty() || folder == "." || folder == ".." || std::ranges::any_of(folder, isForbidden))
        throw std::invalid_argument("The name of a task or child can't be that of a folder");
    return folder;
}

bool AreOfOneTask(const Json& one, const Json& other) {
    return one["taskId"] == other["taskId"] && one["taskType"] == other["taskType"] &&
           one["childId"] == other["childId"];
}

} // namespace

std::string VideoStorageService::SaveVideo(const std::string& taskId, const std::string& taskType,
                                           const std::string& childId, const std::string& recordedFile) const {
    const std::string folder =
        fmt::format("videoresponses/{}/{}/{}", Checked(taskType), Checked(taskId), Checked(childId));
    const std::string file = folder + "/response.mp4";
    const Time now = std::chrono::system_clock::now();
    const Json video = Json::Members{
        {"taskId", taskId},           {"taskType", taskType},
        {"childId", childId},         {"file", file},
        {"uploaded", false},          {"expiresAt", TimeText(now + std::chrono::days(7))},
        {"createdAt", TimeText(now)}, {"videoId", NewGuid()},
    };
    Json::List videos = ReadAllMeta(); // while nothing has been changed yet
    std::erase_if(videos, [&](const Json& other) { return AreOfOneTask(video, other); });
    videos.push_back(video);
    Disk::MakeFolder(InDataFolder(folder));
    Disk::Move(recordedFile, InDataFolder(file));
    WriteAllMeta(videos);
    return InDataFolder(file);
}

Json::List VideoStorageService::ReadAllMeta() const {
    const std::string path = InDataFolder(indexFile);
    if (!Disk::Exists(path)) return {};
    try {
        const Json index = Json::Parse(Disk::Read(path));
        if (const auto* videos = index.If<Json::List>()) return *videos;
    } catch (const JsonError&) { // its text quotes the index
    }
    const std::string aside = InDataFolder(fmt::format("{}/{}.json", indexFolder, NewGuid()));
    Log::Error("The index of videos begins anew; the old one is now {}", aside);
    Disk::Move(path, aside);
    return {};
}

void VideoStorageService::WriteAllMeta(const Json::List& videos) const {
    Disk::MakeFolder(InDataFolder(indexFolder));
    Disk::Write(InDataFolder(indexFile), Json(videos).Write());
}

} // namespace Quillo::VideoPractice
