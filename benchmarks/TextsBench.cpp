#include <benchmark/benchmark.h>

#include "texts/Intl.h"

using namespace Quillo;

namespace {

void ReadText(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Intl::Strings().LessonScreenTitle.data());
}
BENCHMARK(ReadText);

void ReadTextsByName(benchmark::State& state) {
    while (state.KeepRunningBatch(static_cast<benchmark::IterationCount>(AppLanguage::keys.size()))) {
        for (const auto& key : AppLanguage::keys) benchmark::DoNotOptimize(Intl::Find(key.name));
    }
}
BENCHMARK(ReadTextsByName);

} // namespace
