#include <chrono>
#include <cstdlib>
#include <exception>
#include <string>
#include <thread>

#include <fmt/core.h>

#include "engine/base/Disk.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

constexpr std::chrono::duration<double> frame(1.0 / 60);

// Shows what happens in a scene, at its own pace, for some seconds.
void Play(const std::string& scene, double seconds) {
    World world;
    world.scenes.source = ScenesIn(Disk::Join(Disk::assetsFolder, "scenes"));
    if (scene.ends_with(".json")) world.scenes.Define(scene, ReadSceneFile(scene));
    world.scenes.Load(scene);

    auto last = std::chrono::steady_clock::now();
    while (world.clock.Now() < seconds) {
        std::this_thread::sleep_until(last + frame);
        const auto now = std::chrono::steady_clock::now();
        world.Frame(std::chrono::duration<float>(now - std::exchange(last, now)).count());
    }
}

} // namespace

// player [NAME_OR_FILE [SECONDS]]
int main(int count, char** arguments) {
    Disk::assetsFolder = "content";
    try {
        Play(count > 1 ? arguments[1] : "greeting", count > 2 ? std::stod(arguments[2]) : 5);
        return EXIT_SUCCESS;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return EXIT_FAILURE;
    }
}
