#include "engine/video/ScreenRecorder.h"

#include <cmath>

#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/sound/Microphone.h"
#include "engine/video/ScreenCapture.h"

namespace Engine {

COMPONENT(ScreenRecorder, Component, FIELDS(recordMicrophone, finished) OPERATIONS(Start, Stop))

void ScreenRecorder::Start() {
    if (recorder) return;
    const glm::vec2 size = world.System<Drawing>().screenSize;
    RecordingFormat format;
    format.width = 2 * static_cast<int>(std::lround(size.x / size.y * static_cast<float>(format.height) / 2));
    recorder = std::make_shared<Mp4Recorder>(world, format);
    screen = Make<ScreenCapture>(world, recorder);

    ISoundInput& input = *world.System<Microphone>().input;
    const auto devices = input.Devices();
    if (!recordMicrophone || devices.empty()) return;
    microphone = input.Open(devices.front(), {.rate = format.sampleRate, .channels = format.channels},
                            [recorder = recorder](std::span<const float> values) { recorder->AddSound(values); });
}

void ScreenRecorder::Stop() {
    if (!recorder) return;
    microphone.reset();
    recorder->Finish([self = Ref(this)](const std::string& path) {
        if (self) self->finished.Raise(path);
    });
    OnDisabled();
}

void ScreenRecorder::OnDisabled() {
    microphone.reset();
    screen.reset();
    recorder.reset();
}

} // namespace Engine
