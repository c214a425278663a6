/*
 * Measures what scenes cost: frames with moving or idle objects, destruction, routines, events,
 * loading from text, and memory. Small components defined here supply the work, and what is not to
 * be measured happens before the loop or while the timer is paused. Where one step is too short to
 * time alone, a batch of 1,000 is run and counted as so many iterations.
 */
#include <malloc.h>

#include <benchmark/benchmark.h>
#include <fmt/core.h>

#include "engine/scene/Answer.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

constexpr float frame = 1.0f / 60;

class Walker : public Component {
public:
    Routine Walk() {
        for (;;) {
            // Reaching one end puts the walker on the other side of zero, so the next target is
            // always far away. The inner loop therefore waits for a frame at least once, without
            // which the outer one would spin forever.
            const glm::vec3 target(object->transform.Position().x < 0 ? 1000 : -1000, 0, 0);
            while (!NearlyEqual(object->transform.Position(), target)) {
                object->transform.SetPosition(MoveTowards(object->transform.Position(), target, 0.01f));
                co_await NextFrame();
            }
        }
    }
    void OnStart() override { StartRoutine(Walk()); }
};

void FrameOfActors(benchmark::State& state) {
    World world;
    std::vector<SceneObject*> actors;
    SceneObject* canvas = nullptr;
    for (int i = 0; i < state.range(0); ++i) {
        // Each canvas holds 100 actors, and the first is made at i = 0, before any actor needs a
        // parent. Its scale makes an actor's position depend on more than its own transform.
        if (i % 100 == 0) {
            canvas = &world.scenes.Active().Add("canvas");
            canvas->transform.SetLocalScale({0.01f, 0.01f, 1});
        }
        actors.push_back(&canvas->AddChild("actor"));
        actors.back()->Add<Walker>();
    }
    // The walkers start here, so the loop measures only frames in which they already walk.
    world.Frame(frame);
    for (auto _ : state) {
        world.Frame(frame);
        // Reading the positions adds the cost of working them out after each move.
        for (const SceneObject* actor : actors) benchmark::DoNotOptimize(actor->transform.Position());
    }
}
BENCHMARK(FrameOfActors)->Arg(10'000)->Unit(benchmark::kMillisecond);

struct Idle : Component {};

void FrameOfIdleObjects(benchmark::State& state) {
    World world;
    for (int i = 0; i < state.range(0); ++i) world.scenes.Active().Add("idle").Add<Idle>();
    world.Frame(frame);
    for (auto _ : state) world.Frame(frame);
}
BENCHMARK(FrameOfIdleObjects)->Arg(100'000)->Unit(benchmark::kMillisecond);

// Grows with their number, not with its square.
void DestroySiblings(benchmark::State& state) {
    World world;
    for (auto _ : state) {
        state.PauseTiming();
        // The calls to Destroy are not timed, but the frame after them is. From 3,000 to 30,000
        // objects the time should grow about tenfold; growth with the square would make it a
        // hundredfold.
        for (int i = 0; i < state.range(0); ++i) Destroy(world.scenes.Active().Add("idle").Add<Idle>().object);
        state.ResumeTiming();
        world.Frame(frame);
    }
}
BENCHMARK(DestroySiblings)->Arg(3'000)->Arg(30'000)->Unit(benchmark::kMillisecond);

struct Sleeper : Component {
    Routine Sleep() {
        for (;;) co_await NextFrame();
    }
};

void ResumeRoutine(benchmark::State& state) {
    constexpr int routines = 1000;
    World world;
    Sleeper& sleeper = world.scenes.Active().Add("sleeper").Add<Sleeper>();
    // All the routines wait on one component, so a frame resumes 1,000 of them and the reported
    // time is that of a single one.
    for (int i = 0; i < routines; ++i) sleeper.StartRoutine(sleeper.Sleep());
    while (state.KeepRunningBatch(routines)) world.Frame(frame);
}
BENCHMARK(ResumeRoutine);

// What its two loops await ends at once, so they measure the cost of co_await itself, without and
// with a result.
struct Asker : Component {
    Routine Nothing() { co_return; }
    Answer<int> One() { co_return 1; }

    Routine AwaitRoutines(int count) {
        for (int i = 0; i < count; ++i) co_await Nothing();
    }
    Routine AwaitAnswers(int count) {
        int sum = 0;
        for (int i = 0; i < count; ++i) sum += co_await One();
        benchmark::DoNotOptimize(sum);
    }
};

// The method is a template argument, so one body serves both loops. It starts one routine that
// awaits 1,000 times, and the time is told for each await.
template <auto method>
void Await(benchmark::State& state) {
    constexpr int routines = 1000;
    World world;
    Asker& asker = world.scenes.Active().Add("asker").Add<Asker>();
    while (state.KeepRunningBatch(routines)) asker.StartRoutine((asker.*method)(routines));
}
BENCHMARK(Await<&Asker::AwaitRoutines>)->Name("AwaitRoutine");
BENCHMARK(Await<&Asker::AwaitAnswers>)->Name("AwaitAnswer");

void RaiseEvent(benchmark::State& state) {
    struct Counter : Object {
        void Count(int by) { sum += by; }
        int sum = 0;
    } counter;
    // Declared after counter, so the event is gone before the object it calls.
    Event<int> event;
    for (int i = 0; i < state.range(0); ++i) event.Add(&counter, &Counter::Count);
    for (auto _ : state) event.Raise(1);
    benchmark::DoNotOptimize(counter.sum);
}
BENCHMARK(RaiseEvent)->Arg(10);

struct Talker : Component {
    std::string text;
    float speed = 0;
    Ref<SceneObject> target;
    SceneEvent<> talked;

    void Talk() { talked.Raise(); }
};
// Gives the names under which scene text can set the fields and call Talk, as LoadScene does.
COMPONENT(Talker, Component, FIELDS(text, speed, target, talked) OPERATIONS(Talk))

// Reads the text of a scene file, with three components on every object, and lets the scene wake.
void LoadScene(benchmark::State& state) {
    std::string objects;
    for (int i = 0; i < state.range(0); ++i) {
        // With 1,000 objects, object 0 targets object 500 and object 700 targets object 200, so
        // references point both forwards and backwards in the text. The event of object 7 calls
        // Talk on object 3.
        objects += fmt::format(R"({}{{"name": "object {}", "position": [1, 2.5], "Talker": [
            {{"text": "hello", "speed": 1.5}}, {{"target": "object {}"}}, {{"talked": "object {}.Talk"}}]}})",
                               i == 0 ? "" : ",\n", i, (i + 500) % state.range(0), i / 2);
    }
    const std::string text = R"({"objects": [)" + objects + "]}";
    World world;
    for (auto _ : state) {
        world.scenes.Define("scene", ReadScene(text, "scene.json"));
        world.scenes.Load("scene");
        // The old scene is unloaded, and a frame passes, outside the timing, so that the next load
        // does not pay for it.
        state.PauseTiming();
        world.scenes.Unload("scene");
        world.Frame(frame);
        state.ResumeTiming();
    }
}
BENCHMARK(LoadScene)->Arg(1000)->Unit(benchmark::kMillisecond);

void MemoryOfAnObject(benchmark::State& state) {
    constexpr int objects = 10'000;
    for (auto _ : state) {
        World world;
        SceneObject& parent = world.scenes.Active().Add("parent");
        // Taken after the parent is made, so the difference covers only the children, their names
        // and three components each. Dividing by 10,000 spreads out what the parent's own list of
        // children takes.
        const auto before = mallinfo2().uordblks;
        for (int i = 0; i < objects; ++i) {
            SceneObject& object = parent.AddChild("an object");
            for (int j = 0; j < 3; ++j) object.Add<Idle>();
        }
        state.counters["bytes"] = static_cast<double>(mallinfo2().uordblks - before) / objects;
    }
}
BENCHMARK(MemoryOfAnObject)->Iterations(1);

} // namespace
