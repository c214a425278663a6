#include <filesystem>

#include <benchmark/benchmark.h>

#include "app/Installers.h"
#include "app/lesson/LessonNavigator.h"
#include "app/log/LessonLoggingService.h"
#include "engine/base/Disk.h"
#include "engine/device/Device.h"
#include "engine/scene/SceneFile.h"

using namespace Engine;
using namespace Quillo;

namespace {

// Makes a JSON list as text: count 3 with an item that returns its own number gives [0,1,2], and
// count 0 gives [].
std::string Repeat(int count, const std::function<std::string(int)>& item) {
    std::string list;
    for (int i = 0; i < count; ++i) list += (i == 0 ? "" : ",") + item(i);
    return "[" + list + "]";
}

// Manifests of 500 games with 20 units each, and of 3,000 units.
void WriteManifests() {
    const std::string games = Repeat(500, [](int game) {
        // Neighbouring games share words: game 0 has noun_0 to noun_19, game 1 has noun_5 to
        // noun_24. Game 499 ends at noun_2514, so every key is among the 3,000 units below.
        const std::string units = Repeat(20, [&](int unit) { return fmt::format("\"noun_{}\"", game * 5 + unit); });
        return fmt::format(R"({{"gameId": "game_{0}", "sceneName": "ms_{0}", "interactionModes": ["Tap", "Cube"],
                                "componentType": 1, "bundled": true, "version": "1.0", "schema": "Simple",
                                "schemaCounts": [4], "simpleUnitSet0": {1}, "parUnitSet0": null}})",
                           game, units);
    });
    const std::string units = Repeat(3000, [](int unit) {
        return fmt::format(R"({{"key": "noun_{0}", "unitValue": "Hat", "unitType": "Noun", "uid": "uid_{0}"}})", unit);
    });
    Disk::MakeFolder(Disk::assetsFolder + "/manifests");
    Disk::Write(Disk::assetsFolder + "/manifests/games.json", "{\"games\": " + games + "}");
    Disk::Write(Disk::assetsFolder + "/manifests/units.json", "{\"units\": " + units + "}");
}

struct Overlay : Engine::Object, Handlers::ILoadingHandler {
    void ShowLoading() override {}
    void HideLoading() override {}
};

// From the arrival of the first launch record to the first game. It reads both manifests.
void StartLesson(benchmark::State& state) {
    Disk::assetsFolder = Disk::dataFolder = std::filesystem::temp_directory_path() / "app-bench";
    WriteManifests();
    const std::string record =
        R"({"context": "Learn", "lesson": {"activities": )" +
        Repeat(6,
               [](int activity) {
                   // The ids run from game_470 to game_493, so all 24 are in the manifest, near
                   // its end.
                   return Repeat(4, [&](int game) {
                       return fmt::format(R"({{"gameId": "game_{}"}})", 470 + activity * 4 + game);
                   });
               }) +
        "}}";
    for (auto _ : state) {
        state.PauseTiming();
        auto world = std::make_unique<World>();
        Installers::InstallApp(*world);
        world->services->Bind<Overlay, Handlers::ILoadingHandler>();
        bool isOpen = false;
        // Names that start with ms_ get a scene made here, and the others come from
        // content/scenes. Building such a scene is the sign that the game has opened, and the
        // count checks that the units were read in full.
        world->scenes.source = [&](const std::string& name) -> SceneBuilder {
            if (!name.starts_with("ms_")) return ScenesIn("content/scenes")(name);
            return [&](Scene& scene) {
                auto& units = scene.services->Get<ManifestData::ManifestDataService<ManifestData::UnitsManifest>>();
                if (units.Manifest().units->size() != 3000) state.SkipWithError("There are no units");
                isOpen = true;
            };
        };
        world->scenes.Load("scene_module_view");
        world->Frame(0.01f);
        state.ResumeTiming();

        world->System<Device>().ReceiveMessage("Global", "ReceiveMessage", record);
        // At most 100 frames of 0.01 seconds, so a lesson that does not open ends in an error and
        // not in an endless loop.
        for (int frames = 0; !isOpen && frames < 100; ++frames) world->Frame(0.01f);

        state.PauseTiming();
        if (!isOpen) state.SkipWithError("The game did not open");
        // The world goes while the timer is paused, and before isOpen, to which its scene source
        // holds a reference.
        world.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(StartLesson)->Unit(benchmark::kMillisecond);

// A lesson's log as the games write it: the child answers, with four choices.
struct Log {
    Log() {
        Disk::dataFolder = std::filesystem::temp_directory_path() / "app-bench";
        config.config.emplace().context = "FreePlay";
        for (int i = 0; i < 4; ++i) choices.push_back(TapInteraction{i});
    }
    void Start() {
        logging.StartLogging("hats");
        actions.StartedGame();
        actions.MappedUnits(Units{Noun(Nouns::Hat), Noun(Nouns::Dog), Noun(Nouns::Cat), Noun(Nouns::Sun)}, choices);
    }
    void Answer() {
        // The third choice stands at the same index as the cat in MappedUnits, so the interaction
        // and the checked unit agree.
        actions.AcceptedInteraction(choices[2], {choices[2]}, choices, prompt);
        actions.CheckAcceptedUnit(Noun(Nouns::Cat), prompt);
    }

    // The order matters: members are made from the top down and destroyed from the bottom up, so
    // the four that logging is given exist before it and outlive it.
    World world;
    Services::LessonActionsService actions;
    Services::ConfigService config;
    LessonFlow::LessonFlowStore flow;
    Services::LessonLoggingService logging{actions, config, flow, world};
    Interactions choices;
    const Phrase prompt = NounPhrase{NounPhrases::WhereIs};
};

void LogEvent(benchmark::State& state) {
    Log log;
    log.Start();
    int events = 0;
    for (auto _ : state) {
        log.Answer();
        // Starts the game anew after each 1,000 answers, outside the timing, so that the number of
        // answers in a game does not depend on how many iterations run.
        if (++events % 1000 == 0) {
            state.PauseTiming();
            log.Start();
            state.ResumeTiming();
        }
    }
}
BENCHMARK(LogEvent);

void WriteLessonLog(benchmark::State& state) {
    Log log;
    for (auto _ : state) {
        state.PauseTiming();
        // Only StopLogging is timed; the answers that fill the log are given while the timer is
        // paused.
        log.Start();
        for (int i = 0; i < state.range(0); ++i) log.Answer();
        state.ResumeTiming();
        log.logging.StopLogging();
    }
    std::filesystem::remove_all(Disk::dataFolder);
}
BENCHMARK(WriteLessonLog)->Arg(1000)->Unit(benchmark::kMillisecond);

} // namespace
