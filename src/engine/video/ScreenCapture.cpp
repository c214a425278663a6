/*
 * Passes drawn frames on to the recorder, at most one for each picture slot of the format's frame
 * rate.
 */
#include "engine/video/ScreenCapture.h"

#include "engine/draw/Drawing.h"
#include "engine/draw/Window.h"
#include "engine/scene/World.h"

namespace Engine {

ScreenCapture::ScreenCapture(World& world, std::shared_ptr<Mp4Recorder> recorder) : recorder(std::move(recorder)) {
    world.System<Drawing>().frameDrawn.Add(this, &ScreenCapture::TakePicture);
}

void ScreenCapture::TakePicture(Window& window) {
    // At 30 a second, 0.05 s gives 1 + 1 = 2; a frame at 0.06 s gives 2 again and is skipped.
    const auto due = static_cast<std::int64_t>(recorder->Now() * recorder->format.frameRate) + 1;
    if (due <= taken) return;
    taken = due;
    recorder->AddPicture(window.TakePicture());
}

} // namespace Engine
