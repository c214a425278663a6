#include <filesystem>

#include <benchmark/benchmark.h>

#include "engine/base/Disk.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/World.h"
#include "units/answers/InteractionCollections.h"
#include "units/frames/UnitFrames.h"
#include "units/words/PhraseAssetManagers.h"
#include "units/words/UnitMappingShim.h"

using namespace Quillo;

namespace {

constexpr int count = 12;

// A scene with the packages of all words of the game and of all phrases around a noun.
std::string SceneOf(const std::vector<Nouns>& nouns) {
    std::string words;
    std::string phrases;
    for (Nouns noun : nouns) {
        words += fmt::format(R"({}{{"name": "{}", "NounPackage": {{"token": {}, "firstLanguage": "."}},
                                   "LocalisedNounPackage": {{"nominativeArticle": "a.ogg"}}}})",
                             words.empty() ? "" : ",", Engine::NameOf(noun), static_cast<int>(noun));
    }
    for (NounPhrases phrase : Engine::ValuesOf<NounPhrases>()) {
        phrases += fmt::format(R"({}{{"phrase": {}, "firstLanguage": ".", "requiredArticle": "Nominative"}})",
                               phrases.empty() ? "" : ",", static_cast<int>(phrase));
    }
    return fmt::format(R"({{"objects": [{{"name": "Scene", "LocalisedPhrasePackage": {{}}, "NounAssetManager": {{}},
                           "NounPhraseAssetManager": {{"nounAssets": "."}}, "NounPhrasePackage": [{}],
                           "children": [{}]}}]}})",
                       phrases, words);
}

struct Game {
    Game() {
        for (int i = 0; i < count; ++i) {
            taps.push_back(TapInteraction{i});
            nouns.push_back(static_cast<Nouns>(i));
        }
        world.scenes.Define("game", Engine::ReadScene(SceneOf(nouns), "game.json"));
        world.scenes.Load("game");
        world.Frame(0.1f);
        phrases = world.Find<PhraseAssetManager>();
    }

    NounsListUIF Frame() {
        return {{actions, NounPhrases::WhereIs, NounPhrases::HereIs, NounPhrases::NoNot}, nouns, true, mapper};
    }

    Interactions taps;
    std::vector<Nouns> nouns;
    Services::LessonActionsService actions;
    Services::InteractionToUnitMapperService mapper;
    Engine::World world;
    Engine::Ref<PhraseAssetManager> phrases;
};

// With all that it can say about its twelve words.
void BuildFrame(benchmark::State& state) {
    Game game;
    for (auto _ : state) {
        const InteractionSet set(game.taps, true, game.mapper);
        auto frame = game.Frame();
        frame.BuildMap(*set.AvailableInteractions());
        for (const Interaction& tap : game.taps) {
            for (const Phrase& phrase : {frame.GetPrompt({tap}), frame.GetCorrect(tap), frame.GetIncorrect(tap, {})}) {
                if (!game.phrases->GetClip(phrase)) state.SkipWithError("Something must be said");
            }
        }
    }
}
BENCHMARK(BuildFrame)->Unit(benchmark::kMicrosecond);

// A wrong answer in a list of twelve, and the clip of what is said to it.
void JudgeInteraction(benchmark::State& state) {
    Game game;
    const InteractionList list(game.taps, true, game.mapper);
    auto frame = game.Frame();
    frame.BuildMap(*list.AvailableInteractions());
    const Interaction last = list.AvailableInteractions()->back();
    for (auto _ : state) {
        if (!list.IsAvailable(last) || list.IsAcceptable(last)) state.SkipWithError("The answer must be wrong");
        const PackagedClipPtr clip = game.phrases->GetClip(frame.GetIncorrect(last, *list.AcceptableInteractions()));
        if (!clip) state.SkipWithError("Something must be said");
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
