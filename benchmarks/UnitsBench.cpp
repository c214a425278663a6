#include <filesystem>

#include <filesystem>

#include <benchmark/benchmark.h>

#include "units/InteractionCollections.h"
#include "units/UnitFrames.h"
#include "units/UnitMappingShim.h"

using namespace Quillo;

namespace {

constexpr int count = 12;

struct Game {
    Game() {
        for (int i = 0; i < count; ++i) {
            taps.push_back(TapInteraction{i});
            nouns.push_back(static_cast<Nouns>(i));
        }
    }

    NounsListUIF Frame() {
        return {{actions, NounPhrases::WhereIs, NounPhrases::HereIs, NounPhrases::NoNot}, nouns, true, mapper};
    }

    Interactions taps;
    std::vector<Nouns> nouns;
    Services::LessonActionsService actions;
    Services::InteractionToUnitMapperService mapper;
};

void BuildFrame(benchmark::State& state) {
    Game game;
    for (auto _ : state) {
        const InteractionSet set(game.taps, true, game.mapper);
        auto frame = game.Frame();
        benchmark::DoNotOptimize(frame.BuildMap(*set.AvailableInteractions()));
    }
}
BENCHMARK(BuildFrame)->Unit(benchmark::kMicrosecond);

// A wrong answer in a list of twelve, and what is said to it.
void JudgeInteraction(benchmark::State& state) {
    Game game;
    const InteractionList list(game.taps, true, game.mapper);
    auto frame = game.Frame();
    frame.BuildMap(*list.AvailableInteractions());
    const Interaction last = list.AvailableInteractions()->back();
    for (auto _ : state) {
        if (!list.IsAvailable(last) || list.IsAcceptable(last)) state.SkipWithError("The answer must be wrong");
        benchmark::DoNotOptimize(frame.GetIncorrect(last, *list.AcceptableInteractions()));
    }
}
BENCHMARK(JudgeInteraction)->Unit(benchmark::kMicrosecond);

// One of 3,000 units, by its key.
void FindUnit(benchmark::State& state) {
    std::string json;
    for (int i = 0; i < 3000; ++i) {
        json += fmt::format(R"({}{{"key": "noun_{}", "unitValue": "{}"}})", i == 0 ? "" : ",", i,
                            Engine::NameOf(static_cast<Nouns>(i % 227)));
    }
    Engine::Disk::assetsFolder = std::filesystem::temp_directory_path();
    Engine::Disk::Write(Engine::Disk::Join(Engine::Disk::assetsFolder, "units.json"),
                        fmt::format(R"({{"units": [{}]}})", json));
    UnitsManifestService manifest("units.json");
    UnitMappingShim mapping(manifest);
    const std::string key = "noun_2950"; // one of the last nouns
    for (auto _ : state) benchmark::DoNotOptimize(mapping.Map<Nouns>(key));
}
BENCHMARK(FindUnit);

} // namespace
