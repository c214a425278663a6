#include <gtest/gtest.h>

#include "app/Installers.h"
#include "support/AssetsFolder.h"
#include "support/FailureOf.h"
#include "support/Stage.h"
#include "units/Installers.h"
#include "units/frames/Humbles.h"
#include "units/frames/SimpleUnitMapper.h"

namespace Quillo {
namespace {

using namespace Curriculum;

const Interactions taps{TapInteraction{1}, TapInteraction{2}};
const Unit dog = Noun(Nouns::Dog);
const Unit run = Verb(Verbs::Run);
const Unit big = Adjective(Adjectives::Big);

// A game that is played with a configuration, whose units stand in the manifest.
class UnitShims : public testing::Test {
protected:
    UnitShims() {
        assets.Put("manifests/units.json", R"({"units": [
            {"key": "noun_dog", "unitValue": "Dog"}, {"key": "noun_cat", "unitValue": "Cat"},
            {"key": "noun_cow", "unitValue": "Cow"},
            {"key": "noun_fish", "unitValue": "Fish"}, {"key": "noun_fish_food", "unitValue": "FishFood", "text": "fish"},
            {"key": "noun_kitten", "unitValue": "Kitten", "kindOf": "cat"},
            {"key": "noun_shoe", "unitValue": "Shoe", "kindOf": "boots"},
            {"key": "noun_boot", "unitValue": "Boot", "kindOf": "shoe"},
            {"key": "noun_boots", "unitValue": "Boots", "kindOf": "boot"},
            {"key": "verb_run", "unitValue": "Run"}, {"key": "verb_jump", "unitValue": "Jump"},
            {"key": "adjective_big", "unitValue": "Big"}, {"key": "adjective_small", "unitValue": "Small"},
            {"key": "phonic_or", "unitValue": "or"}, {"key": "phonic_a", "unitValue": "a"},
            {"key": "phrase_where", "unitValue": "WhereIs"}, {"key": "phrase_here", "unitValue": "HereIs"},
            {"key": "phrase_no", "unitValue": "NoNot"}]})");
        Installers::InstallApp(stage.world);
        Installers::InstallUnits(stage.world);
    }

    // The shim of a new game.
    template <class Base, class Configuration>
    Engine::Ref<Base> Play(const Configuration& configuration, const std::string& shim) {
        using namespace GameLoading;
        Engine::Container& services = *stage.world.services;
        services.Get<GameLoadingConfigurationService>().Load(
            {.metadata = std::make_shared<Configuration>(configuration)});
        stage.services = services.Get<GamesInstaller>().InstallBindings();
        Engine::Scene& scene = stage.Load(R"({"objects": [{"name": "Game", )" + shim + "}]}");
        scene.services->Get<Services::InteractionToUnitMapperService>().InitialiseInteractionsList(taps, false);
        return scene.Roots().front()->Get<Base>();
    }

    AssetsFolder assets;
    Stage stage;
};

SimpleGameConfiguration Simple(UnitKeys units) {
    SimpleGameConfiguration configuration;
    configuration.units = std::move(units);
    return configuration;
}

ParGameConfiguration Par(UnitKeys units, UnitKeys others = {}) {
    ParGameConfiguration configuration;
    configuration.unitSet0 = std::move(units);
    configuration.unitSet1 = std::move(others);
    configuration.prompt = "phrase_where";
    configuration.accept = "phrase_here";
    configuration.reject = "phrase_no";
    return configuration;
}

TEST_F(UnitShims, TheConfigurationOfTheGameGivesTheWords) {
    const auto expect = [&](const auto& configuration, const std::string& shim, const Units& units,
                            const std::string& correct) {
        SCOPED_TRACE(shim);
        UnitsUIF& frame = Play<UnitsUIFHumble>(configuration, shim)->UIF();
        EXPECT_EQ(frame.BuildMap(taps), units);
        EXPECT_EQ(frame.GetCorrect(taps[0]).UnitValue(), correct);
    };
    const Unit cat = Noun(Nouns::Cat);
    expect(Simple({"noun_dog", "noun_cat"}), R"("SimpleUnitShim": {})", {dog, cat}, "Noun");
    expect(Simple({"noun_dog", "noun_cat"}), R"("SimpleUnitShim": {"mocking": "SingleNoun"})", {dog, dog}, "Noun");
    expect(Simple({"phonic_or"}), R"("SimpleUnitShim": {"mocking": "SinglePhonic"})", Units(2, Phonic(Phonics::or_)),
           "Phonic");
    expect(Par({"verb_run", "verb_jump"}), R"("ParUnitShim": {})", {run, Verb(Verbs::Jump)}, "HereIs");
    expect(Par({"noun_dog", "noun_cat"}), R"("ParUnitShim": {"mocking": "NounsList"})", {dog, cat}, "HereIs");
    expect(Par({"noun_cat", "noun_dog"}), R"("ParUnitShim": {"mocking": "NounsList", "sorted": true})", {dog, cat},
           "HereIs");
    expect(Par({"phonic_or", "phonic_a"}), R"("ParUnitShim": {"mocking": "PhonicsList"})",
           {Phonic(Phonics::or_), Phonic(Phonics::a)}, "HereIs");
}

TEST_F(UnitShims, TheConfigurationOfTheGameGivesPairsAndPhrases) {
    const auto pairs = Par({"noun_dog"}, {"adjective_big", "adjective_small"});
    EXPECT_EQ(Play<MultiUnitsUifHumble>(pairs, R"("MultiUnitsShim": {})")->Uif().BuildMap({taps[0]}),
              (std::vector<Units>{{big, dog}}));
    stage.Draw({1});
    EXPECT_EQ(Play<UnitsMultiListUifHumble>(pairs, R"("UnitsMultiListShim": {})")->Uif().BuildMap({taps[0]}),
              (std::vector<Units>{{big, dog}}));

    auto chosen = pairs; // by a lesson: what it sends for one place says nothing about the other
    chosen.unitSet0.sent = chosen.unitSet0;
    chosen.unitSet1.sent = chosen.unitSet1;
    stage.TakeLog();
    Play<MultiUnitsUifHumble>(
        chosen, R"("MultiUnitsShim": {"usual": {"unitSet0": ["noun_cat"], "unitSet1": ["adjective_big"]}})")
        ->Uif();
    EXPECT_EQ(stage.TakeLog(), std::vector<std::string>{"MultiUnitsShim of Game leaves out \"adjective_small\""});

    PhraseGameConfiguration phrase;
    phrase.unitSet0 = {"noun_dog"};
    phrase.unitSet1 = {"verb_run"};
    phrase.phrase = "phrase_bob_is";
    stage.Draw({0});
    PhraseUIF& nounVerb = Play<PhraseUIFHumble>(phrase, R"("PhraseUnitShim": {})")->UIF();
    EXPECT_EQ(nounVerb.BuildMap({taps[0]}), Units{dog});
    EXPECT_EQ(nounVerb.BuildPhrase().UnitValue(), "BobIsVerbingNoun");

    phrase.unitSet1 = {"adjective_big"};
    phrase.unitSet2 = {"verb_run"};
    const char* shim = R"("PhraseUnitShim": {"mocking": "NounAdjectiveVerb"})";
    EXPECT_EQ(Play<PhraseUIFHumble>(phrase, shim)->UIF().BuildPhrase().UnitValue(), "BobIsVerbingAdjectiveNoun");
}

TEST_F(UnitShims, UsualWordsDoWithoutALessonAndInPlaceOfThoseThatCantBeShown) {
    const std::string shim = R"("NounAssetManager": {}, "AtomicUnitAssetManager": {"nounAssets": "Game"},
        "NounPackage": [{"token": "Dog"}, {"token": "Cat"}],
        "SimpleUnitShim": {"unitAssets": "Game", "usual": {"units": ["noun_dog", "noun_cat"]}})";
    const Unit cat = Noun(Nouns::Cat);
    EXPECT_EQ(Play<UnitsUIFHumble>(GameConfiguration(), shim)->UIF().BuildMap(taps), (Units{dog, cat}));
    stage.Draw({0, 0, 0}); // usual words come by chance
    EXPECT_EQ(Play<UnitsUIFHumble>(Simple({}), shim)->UIF().BuildMap(taps), (Units{cat, dog}));
    stage.TakeLog();
    auto lesson = Simple({"noun_cow"});
    lesson.units.sent = {"noun_cow", "verb_run", "noun_cat"};
    EXPECT_EQ(Play<UnitsUIFHumble>(lesson, shim)->UIF().BuildMap(taps), (Units{cat, dog}));
    EXPECT_EQ(stage.TakeLog(),
              (std::vector<std::string>{"SimpleUnitShim of Game leaves out \"noun_cow\", which has no package",
                                        "SimpleUnitShim of Game leaves out a word: \"verb_run\" stands for \"Run\", "
                                        "which is none of the Nouns",
                                        "SimpleUnitShim of Game adds \"noun_dog\""}));
    const auto newer = Simple({"noun_robot", "verb_run", "noun_cat"});
    EXPECT_EQ(Play<UnitsUIFHumble>(newer, shim)->UIF().BuildMap(taps), (Units{cat, dog}));
    EXPECT_THROW(Play<UnitsUIFHumble>(newer, R"("SimpleUnitShim": {})")->UIF(), std::out_of_range);
}

TEST_F(UnitShims, NoQuestionHasTwoAnswers) {
    const auto expect = [&](const UnitKeys& chosen, const char* usual, const Units& words) {
        stage.Draw({0, 0, 0});
        const std::string shim =
            R"("ParUnitShim": {"mocking": "NounsList", "inPicture": ["noun_cow"], "usual": {"unitSet0": )";
        EXPECT_EQ(Play<UnitsUIFHumble>(Par(chosen), shim + usual + "}}")->UIF().BuildMap(taps), words) << chosen[1];
    };
    const Unit cat = Noun(Nouns::Cat), fish = Noun(Nouns::Fish);
    expect({"noun_fish", "noun_fish_food"}, R"(["noun_dog", "noun_cat"])", {fish, cat});
    expect({"noun_cat", "noun_kitten"}, R"(["noun_fish", "noun_dog"])", {cat, dog});
    expect({"noun_cow", "noun_cat"}, R"(["noun_fish", "noun_dog"])", {cat, dog}); // there is a cow in the picture
    expect({"noun_boots", "noun_shoe", "noun_cat"}, R"(["noun_fish", "noun_dog"])", {Noun(Nouns::Boots), cat});
    expect({"noun_kitten", "noun_cat"}, R"(["noun_cat", "noun_kitten"])", {Noun(Nouns::Kitten), cat}); // nothing else
}

TEST_F(UnitShims, AnotherKindOfConfigurationIsRefused) {
    const auto shim = Play<UnitsUIFHumble>(Par({}), R"("SimpleUnitShim": {})");
    EXPECT_EQ(FailureOf([&] { shim->UIF(); }), "Metadata is of wrong type, expected Simple");
    stage.world.services->Get<GameLoading::GameLoadingConfigurationService>().Load({});
    EXPECT_EQ(FailureOf([&] { shim->UIF(); }), "Metadata is null");
}

TEST_F(UnitShims, AMapperKnowsTheUnitsOfEachStep) {
    const auto mapper = Play<SimpleUnitMapperShim>(Simple({"noun_dog", "verb_run", "adjective_big"}), R"(
        "SimpleUnitMapperShim": {"mapper": "Game"},
        "SimpleUnitMapper": {"layers": [
            {"mapping": [{"variable": 1, "interaction": {"tap": {"tapId": 1}}},
                         {"variable": 0, "interaction": {"interactionMode": "Cube", "cube": {"color": "Blue"}}}]},
            {"mapping": [{"variable": 2, "interaction": {"interactionMode": "Drop", "drop": {"dragId": 7}}}]}]})");
    const Interaction blue = QuilloInteraction{QuilloEvents::Found, QuilloColors::Blue};
    EXPECT_EQ(mapper->BuildMap({taps[0], blue}, 0), (Units{run, dog}));
    EXPECT_EQ(mapper->GetUnitForInteraction(DropInteraction{7, 0}, 1), big);
    EXPECT_EQ(FailureOf([&] { mapper->GetUnitForInteraction(taps[0], 2); }),
              "Tried to access layer 2 but map only has 2 layers");
    EXPECT_EQ(FailureOf([&] { mapper->GetUnitForInteraction({}, 0); }), "Interaction cannot be null");
    EXPECT_EQ(FailureOf([&] { mapper->GetUnitForInteraction(taps[1], 0); }),
              "Could not find match for interaction in mappping. Interaction: \nTapId: 2");

    EXPECT_EQ(mapper->GetUnitsPhrase(run).As<VerbPhrase>()->verb, Verb(Verbs::Run));
    EXPECT_EQ(mapper->GetEmptyPhrase(big), Phrase(AdjectivePhrase(AdjectivePhrases::Empty)));
    EXPECT_EQ(FailureOf([&] { mapper->GetUnitsPhrase(Phonic(Phonics::a)); }), "Unit type not supported");
}

} // namespace
} // namespace Quillo
