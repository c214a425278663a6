/*
 * Times whole frames of a world in which many things move: characters with a walking animation,
 * and followers on a shared path. Both benchmarks build their objects before the loop, which then
 * only advances the world by a sixtieth of a second. Skeletons also counts the markers it hears,
 * to show how much of the work is telling of steps.
 */
#include <benchmark/benchmark.h>

#include "engine/motion/Skeleton.h"
#include "engine/motion/SplineFollower.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

// Characters of a dozen parts that walk, and tell of a step about every second frame.
void Skeletons(benchmark::State& state) {
    std::string parts, motions, markers;
    for (int i = 0; i < 12; ++i) {
        const std::string comma = i > 0 ? "," : "", name = "\"part" + std::to_string(i) + "\"";
        parts += comma + "{\"name\": " + name + "}";
        motions += comma + name + ": {\"turn\": [[0, 0], [0.25, 20], [0.75, -20], [1, 0]]}";
        // The markers lie 1/30 second apart, from 0 to 11/30, within the 0.4 seconds of the walk.
        // That is 12 in 24 frames, so 200 characters give about 100 markers a frame.
        markers += comma + "{\"name\": \"step\", \"time\": " + std::to_string(i / 30.0) + "}";
    }
    const auto asset = std::make_shared<SkeletonAsset>();
    asset->Read("{\"parts\": [" + parts + "], \"animations\": {\"walk\": {\"seconds\": 0.4, \"parts\": {" + motions +
                "}, \"markers\": [" + markers + "]}}}");

    World world;
    int steps = 0;
    // Declared after steps, so the connections are destroyed before the counter that their
    // listeners refer to.
    std::vector<Connection> hearing;
    for (int i = 0; i < state.range(0); ++i) {
        Skeleton& skeleton = world.scenes.Active().Add("character").Add<Skeleton>();
        skeleton.asset = asset;
        skeleton.Set(0, "walk", true);
        hearing.push_back(skeleton.marker.Connect([&](const auto&, const std::string&) { ++steps; }));
    }
    for (auto _ : state) world.Frame(1.0f / 60);
    state.counters["markersAFrame"] = static_cast<double>(steps) / state.iterations();
}
BENCHMARK(Skeletons)->Arg(200)->Unit(benchmark::kMillisecond);

// A path of 20 points, which all of them are on.
void SplineFollowers(benchmark::State& state) {
    World world;
    Spline& path = world.scenes.Active().Add("path").Add<Spline>([](Spline& made) {
        for (int i = 0; i < 20; ++i) made.points.emplace_back(i, i % 3);
    });
    for (int i = 0; i < state.range(0); ++i) {
        SplineFollower& follower = world.scenes.Active().Add("follower").Add<SplineFollower>();
        follower.spline = &path;
        // With 100 followers the speeds run from 1 to 10.9, so they spread out along the path.
        follower.speed = 1 + static_cast<float>(i) / 10;
        // They turn round at the ends, so none comes to rest during a long run.
        follower.atEnd = PathEnd::PingPong;
        follower.Play();
    }
    for (auto _ : state) world.Frame(1.0f / 60);
}
BENCHMARK(SplineFollowers)->Arg(100)->Unit(benchmark::kMillisecond);

} // namespace
