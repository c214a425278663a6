#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>

#include "engine/scene/Object.h"
#include "engine/video/VideoFiles.h"

namespace Engine {

struct Mp4Writer;
class World;

// Writes what is seen and heard into an MP4 file of the data folder, on a thread of its own. A recording that
// is dropped before its end leaves no file.
class Mp4Recorder {
public:
    explicit Mp4Recorder(World& world, const RecordingFormat& format = {});
    ~Mp4Recorder();
    Mp4Recorder(const Mp4Recorder&) = delete;
    Mp4Recorder& operator=(const Mp4Recorder&) = delete;

    // Those that nobody has moved away, such as the half one of a process that was killed.
    static void DeleteAll();

    const RecordingFormat format;

    // What is seen or heard from now on; from any thread. Pictures may have any size and come at any time, and when
    // this computer can't keep up, some are left out. Sound is interleaved.
    void AddPicture(Pixels picture);
    void AddSound(std::span<const float> values);
    // In seconds since the beginning.
    double Now() const;

    // The file is completed in the background, while another recording may already run. Then the path is told, on the
    // main thread; an empty one when the recording is lost, which is logged.
    void Finish(std::function<void(std::string path)> done);

private:
    World& world;
    const double begun;
    const std::shared_ptr<Mp4Writer> writer;
};

} // namespace Engine
