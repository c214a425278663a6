#include <chrono>
#include <filesystem>
#include <thread>

#include <benchmark/benchmark.h>

#include "engine/base/Disk.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Window.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/World.h"
#include "engine/video/ScreenCapture.h"

using namespace Engine;

namespace {

// What a frame costs the game at 60 a second, without and with a recording of 1280x720 at 30 a second.
void RecordScreen(benchmark::State& state) {
    using Time = std::chrono::steady_clock;
    Disk::dataFolder = std::filesystem::temp_directory_path() / "recording";
    Disk::assetsFolder = "content";
    Window window({.size = {1280, 720}, .visible = false});
    World world;
    world.System<Drawing>().window = &window;
    world.scenes.source = ScenesIn("content/scenes");
    world.scenes.Load("slide");
    for (int i = 0; i < 30; ++i) {
        world.Frame(1.0f / 60);
        std::this_thread::sleep_for(std::chrono::milliseconds(10)); // until all pictures are made
    }

    std::shared_ptr<Mp4Recorder> recorder;
    std::shared_ptr<ScreenCapture> capture;
    if (state.range(0)) {
        recorder = std::make_shared<Mp4Recorder>(world);
        capture = Make<ScreenCapture>(world, recorder);
    }
    int late = 0;
    for (auto _ : state) {
        const auto begun = Time::now();
        world.Frame(1.0f / 60);
        const double seconds = std::chrono::duration<double>(Time::now() - begun).count();
        late += seconds > 1.0 / 60;
        state.SetIterationTime(seconds);
        std::this_thread::sleep_until(begun + std::chrono::microseconds(16667));
    }
    state.counters["late"] = late; // frames
    capture.reset();
    recorder.reset();
    std::filesystem::remove_all(Disk::dataFolder);
}
BENCHMARK(RecordScreen)->Arg(0)->Arg(1)->Iterations(300)->UseManualTime()->Unit(benchmark::kMillisecond);

void EncodePicture(benchmark::State& state) {
    const std::string path = std::filesystem::temp_directory_path() / "encoded.mp4";
    const auto file = VideoFiles().Write(path, {});
    Pixels picture(1280, 720);
    int count = 0;
    for (auto _ : state) {
        for (int y = 0; y < 720; ++y) picture.Row(y)[4 * ((count * 8 + y) % 1280)] ^= 0xff;
        file->AddPicture(picture, count++ / 30.0);
    }
    std::filesystem::remove(path);
}
BENCHMARK(EncodePicture)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
