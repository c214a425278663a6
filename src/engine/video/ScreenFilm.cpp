/*
 * Joins the screen and the microphone to one recorder that both share. When sound isn't wanted, no
 * device is found or opening one fails with an exception, the film goes on with pictures alone.
 */
#include "engine/video/ScreenFilm.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/sound/Microphone.h"
#include "engine/video/ScreenCapture.h"

namespace Engine {

ScreenFilm::ScreenFilm(World& world, const RecordingFormat& format, bool withSound, ISoundInput::Listener listener)
    : recorder(std::make_shared<Mp4Recorder>(world, format)), screen(Make<ScreenCapture>(world, recorder)) {
    ISoundInput& input = *world.System<Microphone>().input;
    const auto devices = input.Devices();
    if (!withSound || devices.empty()) return;
    try {
        // The callback holds the recorder itself, so it doesn't depend on the film's lifetime.
        microphone = input.Open(devices.front(), {.rate = format.sampleRate, .channels = format.channels},
                                [recorder = recorder, listener = std::move(listener)](std::span<const float> values) {
                                    recorder->AddSound(values);
                                    if (listener) listener(values);
                                });
    } catch (const std::exception& error) {
        Log::Warning("The film has no sound: {}", error.what());
    }
}

ScreenFilm::~ScreenFilm() = default;

void ScreenFilm::Finish(std::function<void(std::string path)> done) {
    // Both sources go before the end is queued, since the writer takes nothing after the end mark.
    microphone.reset();
    screen.reset();
    recorder->Finish(std::move(done));
}

} // namespace Engine
