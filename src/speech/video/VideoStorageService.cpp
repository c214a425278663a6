#include "speech/video/VideoStorageService.h"

#include <algorithm>
#include <initializer_list>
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
constexpr std::string_view newIndex = ".new"; // after the name of the recording that it waits for

std::string InDataFolder(std::string_view path) { return Disk::Join(Disk::dataFolder, path); }

// A folder for each name that the host has given.
std::string FolderFor(std::initializer_list<std::string_view> names) {
    std::string path = "videoresponses";
    for (const std::string_view name : names) {
        const auto isForbidden = [](unsigned char c) { return c < ' ' || c == 0x7f || c == '/' || c == '\\'; };
        if (name == "." || name == ".." || std::ranges::any_of(name, isForbidden))
            throw std::invalid_argument("The name of a task or child can't be that of a folder");
        if (!name.empty()) path.append("/").append(name);
    }
    return path;
}

// Without all names, two tasks can have one place.
bool Replaces(const Json& video, const Json& other) {
    const auto isSame = [&](const char* member) { return video[member] == other[member]; };
    return isSame("file") || (isSame("taskId") && isSame("taskType") && isSame("childId"));
}

// Null when the index can't be understood.
Json LastVideoIn(const std::string& index) try {
    const Json videos = Json::Parse(Disk::Read(index));
    const auto* list = videos.If<Json::List>();
    return list && !list->empty() ? list->back() : Json();
} catch (const JsonError&) {
    return {};
}

} // namespace

std::string VideoStorageService::SaveVideo(const std::string& taskId, const std::string& taskType,
                                           const std::string& childId, const std::string& recordedFile) const {
    const std::string folder = FolderFor({taskType, taskId, childId});
    const std::string file = folder + "/response.mp4";
    const Time now = std::chrono::system_clock::now();
    Disk::MakeFolder(InDataFolder(folder));
    const Json video = Json::Members{
        {"taskId", taskId},           {"taskType", taskType},
        {"childId", childId},         {"file", file},
        {"uploaded", false},          {"expiresAt", TimeText(now + std::chrono::days(7))},
        {"createdAt", TimeText(now)}, {"videoId", NewGuid()},
    };
    FinishSaving(); // an earlier video for this task must not replace this one later
    Store(video, recordedFile);
    return InDataFolder(file);
}

void VideoStorageService::Store(const Json& video, const std::string& recordedFile) const {
    Json::List videos = ReadAllMeta(); // while nothing has been changed yet
    std::erase_if(videos, [&](const Json& other) { return Replaces(video, other); });
    videos.push_back(video);
    // All that needs room on the disk comes before the video and its index take their places.
    const std::string name = recordedFile.substr(recordedFile.rfind('/') + 1);
    const std::string waiting = InDataFolder(fmt::format("{}/{}{}", indexFolder, name, newIndex));
    Disk::MakeFolder(InDataFolder(indexFolder));
    Disk::Write(waiting, Json(videos).Write());
    try {
        Disk::Move(recordedFile, InDataFolder(*video["file"].If<std::string>()));
        Disk::Move(waiting, InDataFolder(indexFile));
    } catch (...) {
        if (Disk::Exists(recordedFile)) Disk::Delete(waiting); // else the next start finishes it
        throw;
    }
}

void VideoStorageService::FinishSaving() const try {
    const std::string folder = InDataFolder(indexFolder);
    if (!Disk::Exists(folder)) return;
    for (const Disk::File& file : Disk::ListFiles(folder)) {
        if (!file.name.ends_with(newIndex)) continue;
        const std::string waiting = Disk::Join(folder, file.name);
        const Json video = LastVideoIn(waiting);
        const auto* place = video["file"].If<std::string>();
        std::string film = InDataFolder(file.name.substr(0, file.name.size() - newIndex.size()));
        if (place && !Disk::Exists(film)) film = InDataFolder(*place);
        if (place && Disk::Exists(film)) Store(video, film);
        Disk::Delete(waiting);
    }
} catch (const std::exception&) { // its text may quote the index
    Log::Error("The index of videos may lack the last one");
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

} // namespace Quillo::VideoPractice
