#pragma once

#include <cstdint>
#include <memory>

#include "engine/scene/Object.h"
#include "engine/video/Mp4Recorder.h"

namespace Engine {

class Window;

// Adds what the screen shows to a recording, until it is dropped.
class ScreenCapture : public Object {
public:
    ScreenCapture(World& world, std::shared_ptr<Mp4Recorder> recorder);

private:
    void TakePicture(Window& window);

    const std::shared_ptr<Mp4Recorder> recorder;
    std::int64_t taken = 0; // how many pictures the recording can have by now
};

} // namespace Engine
