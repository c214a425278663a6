#include <sstream>

#include <benchmark/benchmark.h>

#include "gamescene/graph/GraphActivityController.h"
#include "player/Run.h"
#include "units/touch/AnswerGenerator.h"

using namespace Engine;
using namespace Quillo;
using Games::Controllers::GraphActivityController;

namespace {

constexpr float frame = 1.0f / 60;

// A game in a house with four rooms, from its master scene until the child sees it. Nothing is drawn.
void StartGraphGame(benchmark::State& state) {
    std::ostringstream output;
    for (auto _ : state) {
        Player::Run run({.headless = true, .scene = "ms_verb_curtains_up"}, output);
        while (!run.world.scenes.IsLoaded("gs_partyroom")) run.world.Frame(frame);
        run.world.Frame(frame); // gives the scenes their words
    }
}
BENCHMARK(StartGraphGame)->Unit(benchmark::kMillisecond);

// The time for each step of a graph on which the scene has nothing to do.
void WalkGraph(benchmark::State& state) {
    constexpr int count = 1000;
    std::string graph = "Cards = gs_int_card_matcher  (a) Input[incorrect: ";
    for (int i = 0; i < count; ++i) graph += "A:Reset > ";
    std::ostringstream output;
    Player::Run run({.headless = true, .scene = "ms_card_matcher"}, output);
    const auto game = run.world.Find<GraphActivityController>();
    game->graph = graph + "(a)]";
    while (!run.world.FindObject("Answer 0") || !game->IsWaitingForInput()) run.world.Frame(frame);
    const auto answers = run.world.FindAll<AnswerGenerator>();
    for (auto _ : state) {
        for (const auto& answer : answers) {
            if (answer->Answer() != game->Acceptable().front()) answer->GenerateEvent();
        }
        run.world.Frame(frame);
    }
    state.SetItemsProcessed(state.iterations() * count);
}
BENCHMARK(WalkGraph)->Unit(benchmark::kMicrosecond);

} // namespace
