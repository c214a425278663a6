#pragma once

#include <string>
#include <vector>

#include "engine/base/Times.h"

namespace Quillo::VideoPractice {

// What the index tells of a stored video.
struct VideoMeta {
    std::string taskId;
    std::string taskType; // "practice" or "classroom"
    std::string childId;
    std::string file; // in the data folder
    bool uploaded = false;
    Engine::Time expiresAt;
    Engine::Time createdAt;
    std::string videoId;
};

// Keeps the videos that children have sent: one for each task and child, and an index of them all. Whoever collects
// them reads both; docs/practice_videos.md tells where they lie.
class VideoStorageService {
public:
    // Moves the video to its place, and returns that. Throws when a name can't be part of a path, or the disk fails.
    std::string SaveVideo(const std::string& taskId, const std::string& taskType, const std::string& childId,
                          const std::string& recordedFile) const;

    // Empty without an index. One that can't be understood is set aside, under a name of its own.
    std::vector<VideoMeta> ReadAllMeta() const;
    void WriteAllMeta(const std::vector<VideoMeta>& videos) const;
};

} // namespace Quillo::VideoPractice
