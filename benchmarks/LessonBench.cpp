#include <filesystem>
#include <sstream>

#include <benchmark/benchmark.h>

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "player/Run.h"

using namespace Engine;
using namespace Player;

namespace {

// The whole sample lesson, as the built-in player goes through it. The speed is told in seconds of the lesson for each
// second that it takes.
void PlayLesson(benchmark::State& state) {
    const std::string data = std::filesystem::temp_directory_path() / "lesson-bench";
    std::ostringstream output;
    double played = 0;
    for (auto _ : state) {
        Run run({.headless = true, .data = data, .seed = 1}, output);
        if (!run.Play()) state.SkipWithError("the lesson failed");
        played += run.world.clock.Now();
    }
    state.counters["speed"] = benchmark::Counter(played, benchmark::Counter::kIsRate);
    std::filesystem::remove_all(data);
}
BENCHMARK(PlayLesson)->Unit(benchmark::kMillisecond)->UseRealTime();

// One frame of a game, on the processor when there is no graphics card.
void DrawGame(benchmark::State& state) {
    std::ostringstream output;
    Run run({.headless = true, .at = 3, .scene = "game_kitchen"}, output);
    run.Play();
    Window window({.size = {1280, 800}, .visible = false});
    for (auto _ : state) {
        run.world.System<Drawing>().Draw(window);
        window.Show();
        window.TakePicture(); // waits until all is drawn
    }
}
BENCHMARK(DrawGame)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

} // namespace
