#include <cmath>

#include <benchmark/benchmark.h>

#include "engine/draw/Window.h"

using namespace Engine;

namespace {

// Without a graphics card: OpenGL on the processor.
void DrawSprites(benchmark::State& state) {
    Window window({.size = {1280, 800}, .visible = false});
    Pixels disc(64, 64);
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            if (std::hypot(x - 31.5, y - 31.5) < 31) std::fill_n(disc.Row(y) + 4 * x, 4, 255);
        }
    }
    const auto path = std::filesystem::temp_directory_path() / "disc.png";
    disc.SavePng(path);
    PictureFile picture(path);

    float angle = 0;
    for (auto _ : state) {
        Painter& painter = window.Begin({0.2f, 0.4f, 0.6f});
        for (int i = 0; i < state.range(0); ++i) {
            const float turn = angle + static_cast<float>(i);
            const glm::vec2 right(std::cos(turn), std::sin(turn));
            const Place place(right, {-right.y, right.x}, {i * 97 % 1280, i * 61 % 800});
            painter.Draw(picture, place, {{-32, -32}, {32, 32}}, {.tint = {0.5f, i % 7 / 7.0f, i % 5 / 5.0f, 0.9f}});
        }
        window.Show();
        benchmark::DoNotOptimize(window.TakePicture());  // waits until all is drawn
        angle += 0.01f;
    }
}
BENCHMARK(DrawSprites)->Arg(500)->Unit(benchmark::kMillisecond);

}  // namespace
