#pragma once

#include <string>

#include "engine/base/Json.h"

namespace Quillo::VideoPractice {

// Keeps the videos that children have sent: one for each task and child, and an index of them all. Whoever collects
// them reads both; docs/practice_videos.md tells where they lie.
class VideoStorageService {
public:
    // Moves the video to its place, and returns that. A name that is missing leaves out its folder. Throws when a name
    // can't be part of a path, or the disk fails; then the video stays where it was, unless only the index lacks it.
    std::string SaveVideo(const std::string& taskId, const std::string& taskType, const std::string& childId,
                          const std::string& recordedFile) const;

    // A player that was killed meanwhile, or whose disk failed, leaves this to the next one, at its start.
    void FinishSaving() const;

    // The index, with what others have changed in it or added; empty without one. One that can't be understood is set
    // aside, under a name of its own.
    Engine::Json::List ReadAllMeta() const;

private:
    void Store(const Engine::Json& video, const std::string& recordedFile) const;
};

} // namespace Quillo::VideoPractice
