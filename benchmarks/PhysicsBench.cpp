/*
 * Times a frame in which hundreds of trigger colliders, half circles and half boxes, have been
 * moved through their transforms.
 */
#include <cmath>

#include <benchmark/benchmark.h>

#include "engine/physics/Physics.h"

using namespace Engine;

namespace {

// All moved by their transforms, a few of them overlapping at a time.
void Overlaps(benchmark::State& state) {
    World world;
    std::vector<SceneObject*> objects;
    for (int i = 0; i < state.range(0); ++i) {
        SceneObject& object = world.scenes.Active().Add("item");
        if (i % 2) {
            object.Add<CircleCollider>().isTrigger = true;
        } else {
            object.Add<BoxCollider>().isTrigger = true;
        }
        objects.push_back(&object);
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        for (std::size_t i = 0; i < objects.size(); ++i) {
            // The objects lie on a spiral, one radian and 0.05 units of distance further for each
            // index, that turns by 0.01 radians a frame. Item 0 stays at the centre, and item 499
            // circles at 24.95.
            const float angle = static_cast<float>(i) + static_cast<float>(frame) * 0.01f;
            const float distance = static_cast<float>(i) * 0.05f;
            objects[i]->transform.SetPosition({distance * std::cos(angle), distance * std::sin(angle), 0});
        }
        world.Frame(1.0f / 60);
    }
}
BENCHMARK(Overlaps)->Arg(500)->Unit(benchmark::kMillisecond);

} // namespace
