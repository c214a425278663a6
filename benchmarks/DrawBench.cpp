#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <string>

#include <benchmark/benchmark.h>

#include "engine/draw/Drawing.h"
#include "engine/draw/Painting.h"
#include "engine/draw/SpriteMask.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/Window.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

// From the start of the program to its first picture, which it also writes to a file. This comes before all others, for
// the peak memory of a child includes what its parent has.
void StartPlayer(benchmark::State& state) {
    const std::string player = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "player";
    const std::string picture = std::filesystem::temp_directory_path() / "first.png";
    rusage usage{};
    for (auto _ : state) {
        const pid_t child = fork();
        if (child == 0) {
            execl(player.c_str(), player.c_str(), "--scene", "game_kitchen", "--at", "0", "--picture", picture.c_str(),
                  nullptr);
            _exit(1);
        }
        int status = 1;
        wait4(child, &status, 0, &usage);
        if (status != 0 || !std::filesystem::remove(picture)) state.SkipWithError("the player failed");
    }
    state.counters["MB"] = static_cast<double>(usage.ru_maxrss) / 1024;
}
BENCHMARK(StartPlayer)->Unit(benchmark::kMillisecond)->UseRealTime();

// Turned and tinted, and without a graphics card: OpenGL on the processor.
void DrawSprites(benchmark::State& state, MaskInteraction maskInteraction) {
    Pixels disc(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            if ((x - 31.5) * (x - 31.5) + (y - 31.5) * (y - 31.5) < 31 * 31) std::fill_n(disc.Row(y) + 4 * x, 4, 255);
        }
    }
    const std::string path = std::filesystem::temp_directory_path() / "disc.png";
    disc.SavePng(path);
    const Asset<Sprite> sprite = Asset<Sprite>::Named(path);

    World world;
    Window window({.size = {1280, 800}, .visible = false});
    for (int i = 0; i < state.range(0); ++i) {
        SceneObject& object = world.scenes.Active().Add("disc");
        object.transform.SetPosition({i * 97 % 1600 / 100.0f - 8, i * 61 % 1000 / 100.0f - 5, 0});
        object.transform.SetRotation({0, 0, i});
        object.transform.SetScale(glm::vec3(1.25f)); // 64 pixels
        SpriteRenderer& shown = object.Add<SpriteRenderer>();
        shown.sprite = sprite;
        shown.colour = {0.5f, i % 7 / 7.0f, i % 5 / 5.0f, 0.9f};
        shown.maskInteraction = maskInteraction;
    }
    SceneObject& mask = world.scenes.Active().Add("mask");
    mask.transform.SetScale(glm::vec3(12));
    mask.Add<SpriteMask>().sprite = sprite;
    for (auto _ : state) {
        world.System<Drawing>().Draw(window);
        window.TakePicture(); // waits until all is drawn
    }
}
BENCHMARK_CAPTURE(DrawSprites, Plain, MaskInteraction::None)->Arg(200)->Arg(500)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawSprites, Masked, MaskInteraction::VisibleInsideMask)->Arg(200)->Unit(benchmark::kMillisecond);

// What a finger does in a frame when it crosses a large screen in half a second, with a broad crayon.
void Paint(benchmark::State& state) {
    Painting painting({2048, 1024});
    painting.Begin({0, 500}, {1, 0, 0}, 60);
    float x = 0;
    for (auto _ : state) {
        x = x < 2000 ? x + 68 : 0;
        if (x == 0) painting.Begin({0, 500}, {1, 0, 0}, 60);
        painting.Continue({x, 500 + x / 8});
    }
}
BENCHMARK(Paint)->Unit(benchmark::kMicrosecond);

} // namespace
