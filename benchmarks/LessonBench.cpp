#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <ctime>
#include <filesystem>
#include <set>
#include <sstream>
#include <thread>

#include <benchmark/benchmark.h>

#include "app/lesson/Manifests.h"
#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/draw/Drawing.h"
#include "player/Run.h"
#include "units/words/UnitMappingShim.h"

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

// Shows the first second of each game, as fast as a child sees it, and keeps the time of the longest frame. As in the
// player, the loading picture comes first, and pays for all that is made once.
class Openings : public Object {
public:
    explicit Openings(World& world) : world(world) {
        world.Every(Step::Clock, this, &Openings::Begin);
        world.System<Drawing>(); // draws before this ends
        world.Every(Step::Drawing, this, &Openings::End);
    }

    double longest = 0; // in seconds

private:
    using Time = std::chrono::steady_clock;

    void Begin(float) {
        begin = Time::now();
        const Ref<Scene> newest = world.scenes.All().empty() ? nullptr : world.scenes.All().back();
        isGame = newest && newest->name.starts_with("game_");
        if (isGame && newest != scene) shownUntil = world.clock.Now() + 1;
        scene = newest;
        world.System<Drawing>().window = world.clock.Now() < shownUntil ? &window : nullptr;
    }
    void End(float) {
        if (!world.System<Drawing>().window) return;
        if (isGame) longest = std::max(longest, std::chrono::duration<double>(Time::now() - begin).count());
        std::this_thread::sleep_until(begin + std::chrono::microseconds(16'667));
    }

    World& world;
    Window window{{.visible = false}};
    Ref<Scene> scene; // the newest
    bool isGame = false;
    double shownUntil = 1;
    Time::time_point begin;
};

void OpenGames(benchmark::State& state) {
    const std::string data = std::filesystem::temp_directory_path() / "lesson-bench";
    std::ostringstream output;
    for (auto _ : state) {
        Run run({.headless = true, .data = data, .seed = 1}, output);
        Openings openings(run.world);
        if (!run.Play()) state.SkipWithError("the lesson failed");
        state.SetIterationTime(openings.longest);
    }
    std::filesystem::remove_all(data);
}
BENCHMARK(OpenGames)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

// The first second of a game, with this many words in the vocabulary, and what it holds of memory then: both depend on
// what the game shows alone.
void OpenGameAmongWords(benchmark::State& state) {
    namespace fs = std::filesystem;
    const fs::path assets = fs::temp_directory_path() / "words-bench";
    fs::remove_all(assets);
    fs::create_directories(assets / "manifests");
    for (const auto& entry : fs::directory_iterator("content")) {
        if (entry.path().filename() != "manifests")
            fs::create_symlink(fs::absolute(entry), assets / entry.path().filename());
    }
    const std::set<std::string> shown{"noun_dog", "noun_cat", "noun_bird", "noun_fish"};
    auto manifest = FromJson<Quillo::ManifestData::UnitsManifest>(Disk::Read("content/manifests/units.json"));
    auto others = state.range(0) - static_cast<std::int64_t>(shown.size());
    std::erase_if(*manifest.units, [&](const auto& unit) {
        return unit.unitType != Quillo::UnitTypes::ActionPhrase && !shown.contains(unit.key) && others-- <= 0;
    });
    Disk::Write(assets / "manifests/units.json", ToJson(manifest));

    std::ostringstream output;
    for (auto _ : state) {
        auto before = mallinfo2().uordblks;
        Run run({.headless = true, .assets = assets, .seed = 1, .at = 1, .scene = "game_visitors"}, output);
        state.PauseTiming(); // the manifest is read once, for all games
        const auto unread = mallinfo2().uordblks;
        run.world.services->Get<Quillo::UnitMappingShim>().FindWord("noun_dog");
        before += mallinfo2().uordblks - unread;
        state.ResumeTiming();
        run.Play();
        state.counters["bytes"] = static_cast<double>(mallinfo2().uordblks - before);
    }
    fs::remove_all(assets);
}
BENCHMARK(OpenGameAmongWords)->Arg(20)->Arg(331)->Unit(benchmark::kMillisecond);

// One frame of a game, on the processor when there is no graphics card.
void DrawGame(benchmark::State& state) {
    std::ostringstream output;
    Run run({.headless = true, .at = 3, .scene = "game_kitchen"}, output);
    run.Play();
    Window window({.size = {1280, 800}, .visible = false});
    for (auto _ : state) {
        run.world.System<Drawing>().Draw(window);
        window.TakePicture(); // waits until all is drawn
    }
}
BENCHMARK(DrawGame)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

// A game that waits for the child: ten seconds at about 60 frames each. `drawn` is the part of the frames in which
// somebody moved, `core` the share of a core that the others take. It sleeps between the frames as the player does,
// since a processor that has just woken up is slower.
void AwaitChild(benchmark::State& state, const char* scene) {
    std::ostringstream output;
    Run run({.headless = true, .at = 8, .scene = scene}, output);
    run.Play();
    Window window({.size = {1280, 800}, .visible = false});
    auto& drawing = run.world.System<Drawing>();
    drawing.window = &window;
    drawing.Draw(window);                     // makes the pictures
    double resting = 0, drawn = 0, spent = 0; // the last one in seconds
    for (auto _ : state) {
        std::this_thread::sleep_for(std::chrono::microseconds(16'667));
        const std::clock_t start = std::clock();
        run.world.Frame(1.0f / 60);
        if (drawing.IsAtRest()) {
            ++resting;
            spent += static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
        } else {
            ++drawn;
        }
    }
    state.counters["core"] = 60 * spent / resting;
    state.counters["drawn"] = drawn / (drawn + resting);
}
BENCHMARK_CAPTURE(AwaitChild, kitchen, "game_kitchen")->Unit(benchmark::kMicrosecond)->Iterations(600);
BENCHMARK_CAPTURE(AwaitChild, Bob, "game_eat")->Unit(benchmark::kMicrosecond)->Iterations(600);

} // namespace
