#include <algorithm>
#include <chrono>
#include <cstdio>
#include <exception>
#include <stdexcept>
#include <string>
#include <string_view>
#include <thread>

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Window.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/World.h"
#include "engine/sound/Sound.h"

using namespace Engine;

namespace {

constexpr const char* usage = R"(./play [--scene NAME] [--size WIDTHxHEIGHT] [--picture FILE [--at SECONDS]]

  --scene    a scene of content/scenes; without it, "greeting"
  --size     of the screen in pixels, such as 844x390 for a phone
  --picture  opens no window, but saves how the scene looks after some seconds
)";

struct Options {
    std::string scene = "greeting";
    glm::ivec2 size{1280, 800};
    std::string picture;
    double at = 1;
};

Options ReadOptions(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; i += 2) {
        const std::string_view name = arguments[i];
        if (i + 1 == count) throw std::invalid_argument(usage);
        const std::string value = arguments[i + 1];
        if (name == "--scene") {
            options.scene = value;
        } else if (name == "--size") {
            if (std::sscanf(value.c_str(), "%dx%d", &options.size.x, &options.size.y) != 2) {
                throw std::invalid_argument(usage);
            }
        } else if (name == "--picture") {
            options.picture = value;
        } else if (name == "--at") {
            options.at = std::stod(value);
        } else {
            throw std::invalid_argument(usage);
        }
    }
    return options;
}

void SavePicture(World& world, Window& window, const Options& options) {
    constexpr float frame = 1.0f / 60;
    while (world.clock.Now() < options.at) world.Frame(frame);
    world.System<Drawing>().Draw(window);
    window.TakePicture().SavePng(options.picture);
}

// Games count on about 60 frames a second, also where the display shows more.
void Play(World& world, Window& window) {
    using Time = std::chrono::steady_clock;
    constexpr auto frame = std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(1.0 / 60));
    world.System<Drawing>().window = &window;
    world.System<Sound>().OpenDevice();
    Time::time_point last = Time::now(), next = last;
    do {
        const Time::time_point now = Time::now();
        world.Frame(std::chrono::duration<float>(now - last).count());
        last = now;
        next = std::max(next + frame, Time::now());
        std::this_thread::sleep_until(next);
    } while (window.Poll(world.System<Input>()));
    world.QuitApplication();
}

} // namespace

int main(int count, char** arguments) try {
    const Options options = ReadOptions(count, arguments);
    Disk::assetsFolder = "content";

    Window window({.title = "Lesson player", .size = options.size, .visible = options.picture.empty()});
    World world;
    world.System<Drawing>().screenSize = window.ScreenSize();
    world.scenes.source = ScenesIn(Disk::Join(Disk::assetsFolder, "scenes"));
    world.scenes.Load(options.scene);
    if (options.picture.empty()) {
        Play(world, window);
    } else {
        SavePicture(world, window, options);
    }
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
