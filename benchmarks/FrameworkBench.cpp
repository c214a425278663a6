/*
 * Times three parts of the framework: walking over blocks, splitting a list of ids, and loading an
 * activity's resources. The first two build their input once and repeat a single call.
 * LoadActivity writes a scene as text, then reads, loads, runs and unloads it in each iteration,
 * with one set of services that lasts through them all.
 */
#include <benchmark/benchmark.h>
#include <fmt/core.h>

#include "app/Installers.h"
#include "app/lesson/GameLoading.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/World.h"
#include "framework/Installers.h"
#include "framework/core/Block.h"
#include "framework/core/BlockProcessing.h"
#include "framework/core/IdLists.h"
#include "units/Installers.h"

using namespace Engine;
using namespace Quillo;
using namespace Quillo::Zorbel;

namespace {

class EmptyBlock : public CommandBlock {
public:
    // Ends at once; the call keeps the compiler from removing the empty body.
    void Run() override { benchmark::DoNotOptimize(this); }
};

// Over 1,000 blocks that end at once, so many of them on each holder.
void WalkOverBlocks(benchmark::State& state) {
    World world;
    SceneObject& root = world.scenes.Active().Add("Story");
    // The total stays at 1,000 blocks: 1,000 holders of one, or 100 holders of ten.
    for (int i = 0; i < 1000 / state.range(0); ++i) {
        SceneObject& holder = root.AddChild("Step");
        for (int k = 0; k < state.range(0); ++k) holder.Add<EmptyBlock>();
    }
    // This frame takes the first work of the new objects out of the timing.
    world.Frame(0);
    for (auto _ : state) world.StartRoutine(BlockProcessing::Process(&root));
}
BENCHMARK(WalkOverBlocks)->Arg(1)->Arg(10)->Unit(benchmark::kMicrosecond);

// A list of ids that fits in very many ways.
void SplitIdList(benchmark::State& state) {
    const IdList ids(static_cast<std::size_t>(state.range(0)), "uid_noun_hat");
    std::vector<IdList> available;
    // The ids are all equal and these lists hold 1 to 20 of the same id, so any split of the 60
    // into parts of at most 20 fits. The 200 lists after them hold other ids and fit nowhere.
    for (std::size_t length = 1; length <= 20; ++length) available.emplace_back(length, ids.front());
    for (int i = 0; i < 200; ++i) available.push_back({fmt::format("uid_noun_{}", i)});
    for (auto _ : state) benchmark::DoNotOptimize(SplitIds(ids, available));
}
BENCHMARK(SplitIdList)->Arg(60)->Unit(benchmark::kMicrosecond);

// An activity with so many things to load: pictures and recordings, whose files are not read.
void LoadActivity(benchmark::State& state) {
    World world;
    Installers::InstallApp(world);
    Installers::InstallUnits(world);
    Installers::InstallFramework(world);
    std::string requests, pictures, recordings;
    for (int i = 0; i < state.range(0); ++i) {
        // Even numbers ask for a picture and odd ones for recordings. Pictures are keyed by the
        // whole text, such as "red,word0", but recordings by one id each, so "red" has an entry of
        // its own in the scene.
        const bool isPicture = i % 2 == 0;
        requests += fmt::format(R"({}{{"kind": "{}", "resourceId": "{}", "ids": "red,word{}"}})", i ? "," : "",
                                isPicture ? "Sprite" : "AudioClips", i, i);
        pictures += fmt::format(R"({}"red,word{}": {{"sprite": "{}.svg"}})", i ? "," : "", i, i);
        recordings += fmt::format(R"({}"word{}": "{}.ogg")", i ? "," : "", i, i);
    }
    const std::string scene = fmt::format(
        R"({{"objects": [{{"name": "Resources", "ResourceAssetLoadingController": {{"requests": [{}]}},
            "SpriteResourceLoader": {{"resources": {{{}}}}},
            "AudioResourceLoader": {{"resources": {{"red": "red.ogg", {}}}}},
            "InvokeUnityEventBlock": {{"eventsToInvoke": "Resources.OnLoad"}}}}]}})",
        requests, pictures, recordings);
    // Made once and handed to each load, so that the store can still be counted after the last
    // unload.
    const auto services = world.services->Get<GameLoading::GamesInstaller>().InstallBindings();
    for (auto _ : state) {
        world.scenes.Define("activity", ReadScene(scene, "activity"));
        world.scenes.Load("activity", services);
        // No frame passes in this loop, so the block that invokes Resources.OnLoad is run by hand.
        world.Find<CommandBlock>()->Run();
        world.scenes.Unload("activity");
    }
    // All iterations fill the same store, so the count also shows that loading again leaves no
    // duplicates.
    if (std::cmp_not_equal(services->Get<GameStore>().FindAll<Object>("").size(), state.range(0))) {
        state.SkipWithError("Something is missing");
    }
}
BENCHMARK(LoadActivity)->Arg(200)->Unit(benchmark::kMicrosecond);

} // namespace
