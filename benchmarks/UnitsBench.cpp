#include <benchmark/benchmark.h>

#include "units/InteractionCollections.h"
#include "units/UnitFrames.h"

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

} // namespace
