/*
 * Times the mixing of many looping voices that share one second of sound, in blocks of 512 frames.
 */
#include <cmath>

#include <benchmark/benchmark.h>

#include "engine/sound/Mixer.h"

using namespace Engine;

namespace {

// Shows the part of real time that mixing takes.
void MixSources(benchmark::State& state) {
    const auto samples = std::make_shared<Samples>(44100, 1, 44100);
    for (int i = 0; i < 44100; ++i) samples->Frame(i)[0] = static_cast<std::int16_t>(1000 * std::sin(i * 0.06));
    samples->SetWritten(samples->frames);
    Mixer mixer;
    for (int i = 0; i < state.range(0); ++i) {
        const auto voice = std::make_shared<Voice>(samples, i * 0.01);
        // Without the loop the voices would run out after a second of sound, and later blocks
        // would cost less.
        voice->loop = true;
        mixer.Play(voice);
    }
    std::vector<Mixer::Frame> heard(512);
    for (auto _ : state) mixer.Mix(heard);
    const double seconds = static_cast<double>(state.iterations() * heard.size()) / Mixer::rate;
    // The inverted rate is the time taken divided by a hundredth of the sound's length: 10 seconds
    // mixed in 0.2 give 0.2 / 0.1 = 2 percent.
    state.counters["percentOfRealTime"] = {seconds / 100, benchmark::Counter::kIsRate | benchmark::Counter::kInvert};
}
BENCHMARK(MixSources)->Arg(32)->Unit(benchmark::kMicrosecond);

} // namespace
