#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/video/VideoFiles.h"

namespace Engine {

// Opens a video file or a camera and reads its pictures ahead, on a thread of its own, until it is dropped. What goes
// wrong is logged.
class PictureStream {
public:
    // As for the `VideoFiles`.
    explicit PictureStream(std::string address, const char* device = nullptr);

    // The newest that is due by this second. Nothing when that was taken already, or isn't there yet.
    std::optional<Pixels> Take(double second);

private:
    static constexpr std::size_t most = 4; // ahead

    std::mutex mutex;
    std::condition_variable_any hasRoom;
    std::deque<IVideoReader::Picture> pictures;
    std::jthread thread;
};

} // namespace Engine
