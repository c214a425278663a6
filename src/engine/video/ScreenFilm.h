#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/sound/SoundInput.h"
#include "engine/video/Mp4Recorder.h"

namespace Engine {

class ScreenCapture;

// A film that is being made of the screen and, if wanted, of what the microphone hears. One that is dropped leaves no
// file.
class ScreenFilm {
public:
    // The listener hears all that the film does.
    ScreenFilm(World& world, const RecordingFormat& format, bool withSound, ISoundInput::Listener listener = {});
    ~ScreenFilm();

    // As for the `Mp4Recorder`.
    void Finish(std::function<void(std::string path)> done);

private:
    const std::shared_ptr<Mp4Recorder> recorder;
    std::shared_ptr<ScreenCapture> screen;
    std::shared_ptr<void> microphone;
};

} // namespace Engine
