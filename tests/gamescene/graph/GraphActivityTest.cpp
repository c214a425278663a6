#include "gamescene/graph/GraphActivityController.h"

#include <gmock/gmock.h>

#include <fmt/ranges.h>

#include "app/Colors.h"
#include "engine/base/Disk.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneFile.h"
#include "framework/core/Block.h"
#include "gamescene/GraphStage.h"
#include "support/Sounds.h"
#include "units/touch/TapInteractionGenerator.h"

namespace Quillo::Games {
namespace {

using namespace Engine;
using Zorbel::VisualController;

// Writes its object's name to the log, and takes some time for it.
class Tells : public VisualController {
public:
    float seconds = 0.1f;

    Routine Activate() override {
        Log::Info("{}", object->name);
        co_await Seconds(seconds);
    }
};

COMPONENT(Tells, VisualController, FIELDS(seconds))

class ToneVoice : public PhraseAssetManager {
    PackagedClipPtr Say(const Phrase& phrase) const override {
        return Make<PackagedClipSingle>(ToneClip(1, std::string(phrase.UnitValue())));
    }
};

COMPONENT(ToneVoice, PhraseAssetManager)

class GraphActivity : public testing::Test {
protected:
    GraphActivity() { stage.world.scenes.source = ScenesIn("tests/gamescene"); }

    void Load() { stage.Load("GraphGame"); }
    Controllers::GraphActivityController& Game() { return stage.Get<Controllers::GraphActivityController>(); }
    // Here the child only chooses.
    void LoadPaintShop() {
        stage.Load(R"({"objects": [
            {"name": "Game", "TapInteractionSetHumble": {"interactions": [{"tapId": 0}, {"tapId": 1}]},
             "AdjectivesListUIFHumble": {"adjectives": ["Red", "Big"]}, "AudioSource": {}, "CuratedAudioSource": {"source": "."},
             "GraphActivityController": {"graph": "Shop = PaintShop  (a) Input[correct: A:Correct > Finished? > (a)]",
                 "audioPlayer": ".", "unitAssets": ".", "invitation": "sounds/narrator/great.ogg"},
             "AdjectivePackage": {"token": "Big", "adjImage": "pictures/words/big.svg"},
             "AdjectiveAssetManager": {}, "AtomicUnitAssetManager": {"adjectiveAssets": "."}}]})");
    }
    // Somebody sleeps in it, too.
    void LoadHouseWith(const char* verb) {
        stage.Load(fmt::format(R"({{"objects": [
            {{"name": "Game", "TapInteractionListHumble": {{"interactions": [{{"tapId": 0}}, {{"tapId": 1}}]}},
             "VerbsListUIFHumble": {{"verbs": ["{}", "Sleep"]}}, "AudioSource": {{}}, "CuratedAudioSource": {{"source": "."}},
             "GraphActivityController": {{"graph": "House = VerbHouse  A:OnNext > Input[correct: Finished?]",
                 "audioPlayer": ".", "unitAssets": "."}},
             "VerbAssetManager": {{}}, "AtomicUnitAssetManager": {{"verbAssets": "."}}}}]}})",
                               verb));
    }
    void PlayUntilInput() {
        stage.PlayUntil([&] { return Game().IsWaitingForInput(); });
    }
    void Answer(QuilloColors mascot) {
        PlayUntilInput();
        stage.Answer(mascot);
    }
    std::string Journal() { return fmt::format("{}", fmt::join(stage.TakeLog(), ", ")); }

    GraphStage stage;
};

TEST_F(GraphActivity, LeadsAGameThroughItsScenes) {
    Load();
    PlayUntilInput();
    EXPECT_EQ(Journal(), "the game is seen, started, house starts, house asks");
    EXPECT_EQ(stage.Get<Image>("Blue word").sprite, stage.Get<NounPackage>("Cat").sticker);
    EXPECT_EQ(stage.Get<Image>("Guest").sprite, stage.Get<NounPackage>("Cat").sticker) << "the only one in its room";
    EXPECT_FALSE(stage["Party"].IsActive());
    Answer(QuilloColors::Blue);
    PlayUntilInput();
    EXPECT_EQ(Journal(), "Blue is wrong, of Red in Red Blue after WhereIs, not Cat, house asks");
    Answer(QuilloColors::Red);
    stage.PlayUntil([&] { return stage["Party"].IsActive(); });
    EXPECT_FALSE(stage["House"].IsActive());
    PlayUntilInput();
    EXPECT_EQ(Journal(),
              "Red is right, of Red in Red Blue after WhereIs, house cheers, party dances, Done, house asks");
    Answer(QuilloColors::Blue);
    stage.Play(5);
    EXPECT_EQ(Journal(),
              "Blue is right, of Blue in Red Blue after WhereIs, house cheers, party dances, Done, "
              "party finishes, Exit, the game has ended");
    EXPECT_EQ(stage.Get<Label>("Stars").text, "2");
    stage.world.scenes.Unload("GraphGame");
    EXPECT_TRUE(stage.world.scenes.All().empty());
}

TEST_F(GraphActivity, AsksForThingsOfAKind) {
    std::string scene = Disk::Read("tests/gamescene/GraphGame.json");
    const std::string words = R"("NounsListUIFHumble": { "nouns": ["Dog", "Cat"],)";
    scene.replace(scene.find(words), words.size(),
                  R"("NounWithAdjectivesListUifHumble": { "nouns": ["Dog"], "adjectives": ["Big", "Small"],)");
    stage.Load(scene);
    PlayUntilInput();
    const auto& state = stage.world.services->Get<GameState>();
    EXPECT_EQ(TextOf(state.GetUnitsForInteraction(QuilloInteraction{QuilloEvents::Found, QuilloColors::Blue})),
              "Small Dog");
    stage.TakeLog();
    Answer(QuilloColors::Blue);
    Answer(QuilloColors::Red);
    EXPECT_THAT(Journal(), testing::AllOf(testing::HasSubstr("Blue is wrong, of Red in Red Blue after WhereIs"),
                                          testing::HasSubstr("Red is right")));
}

TEST_F(GraphActivity, AsksUntilTheChildAnswers) {
    Load();
    PlayUntilInput();
    stage.TakeLog();
    stage.Play(4.5);
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("WhereIs"));
    stage.Play(6);
    EXPECT_EQ(Journal(),
              "no answer, of Red in Red Blue after WhereIs, Inactivity timeout: 1, house wonders, "
              "no answer, of Red in Red Blue after WhereIs, Inactivity timeout: 2, house wonders");
    stage.menu.Pause();
    EXPECT_TRUE(stage.world.services->Get<GameState>().IsPaused());
    stage.Answer(QuilloColors::Red);
    EXPECT_TRUE(Game().IsWaitingForInput());
    stage.menu.Resume();
    stage.Answer(QuilloColors::Red);
    EXPECT_FALSE(Game().IsWaitingForInput());
}

TEST_F(GraphActivity, LetsTheChildTryAgainWhereNothingFollowsAWrongAnswer) {
    Load();
    Game().graph = "House = GraphHouse  A:OnNext > Input[correct: Finished?]";
    Answer(QuilloColors::Blue);
    stage.Answer(QuilloColors::Red);
    EXPECT_THAT(Journal(), testing::EndsWith("Blue is wrong, of Red in Red Blue after WhereIs, not Cat"));
    stage.Play(0.5);
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("WhereIs"));
    Answer(QuilloColors::Red);
    EXPECT_THAT(Journal(), testing::HasSubstr("Red is right"));
}

TEST_F(GraphActivity, EndsWhenThereIsNothingLeftToAsk) {
    Load();
    Game().graph = "House = GraphHouse  (a) Input[correct: (a)]";
    const auto& state = stage.world.services->Get<GameState>();
    EXPECT_FALSE(state.IsFinished());
    for (const QuilloColors mascot : {QuilloColors::Red, QuilloColors::Blue}) Answer(mascot);
    stage.Play(0.5);
    EXPECT_TRUE(state.IsFinished());
    EXPECT_THAT(Journal(), testing::EndsWith("Exit, the game has ended"));
}

TEST_F(GraphActivity, DoesNotWaitForAHiddenScene) {
    Load();
    Game().graph = "House = GraphHouse  Party = GraphParty  A:Reset[Party] > A:Start > Input[correct: W:1]";
    PlayUntilInput();
    EXPECT_THAT(Journal(),
                testing::HasSubstr("GameSceneApp of Party is hidden and does not end \"Reset\", house starts"));
}

TEST_F(GraphActivity, IsLeftWhenItCannotBePlayed) {
    const std::pair<const char*, const char*> faults[] = {
        {"House = GraphGarden  W:1", "GraphGarden"},
        {"House = ClawMachine  W:1", "Could not find game scene app in \"ClawMachine\""},
        {"House = GraphHouse  Input[correct Jump: W:1]",
         "Unit not handled in filter node: the game knows no way on after \"Dog\""},
    };
    for (const auto& [graph, fault] : faults) {
        Load();
        Game().graph = graph;
        stage.Play(0.5);
        stage.Answer(QuilloColors::Red);
        stage.Play(0.5);
        EXPECT_THAT(Journal(), testing::AllOf(testing::HasSubstr(fault), testing::EndsWith("passed over")));
        stage.world.scenes.Unload("GraphGame");
        stage.BeginGame();
    }
}

TEST_F(GraphActivity, IsLeftWhenAnAnswerHasNoWord) {
    stage.Load(R"({"objects": [
        {"name": "Game", "HybridInteractionMultiCollectionHumble": {"collections": ["Who", "What"]},
         "PhraseWithNounVerbUIFHumble": {"nouns": ["Dog"], "verbs": ["Run"]}, "AudioSource": {}, "CuratedAudioSource": {"source": "."},
         "GraphActivityController": {"graph": "House = GraphHouse  (a) Input[correct: (a)]", "audioPlayer": ".", "unitAssets": "."},
         "NounAssetManager": {}, "AtomicUnitAssetManager": {"nounAssets": "."}},
        {"name": "Who", "QuilloInteractionSetHumble": {"interactions": [{"color": "Red"}]}},
        {"name": "What", "QuilloInteractionSetHumble": {"interactions": [{"color": "Blue"}]}}]})");
    for (const QuilloColors mascot : {QuilloColors::Red, QuilloColors::Blue}) Answer(mascot);
    stage.Play(0.5);
    EXPECT_THAT(Journal(), testing::EndsWith("passed over"));
}

TEST_F(GraphActivity, FindsEachVerbAtItsOwnWindow) {
    LoadHouseWith("Dance");
    PlayUntilInput();
    EXPECT_EQ(stage.Get<TapInteractionGenerator>("Bedroom").tapInteraction.tapId, 1);
    EXPECT_EQ(stage.Get<TapInteractionGenerator>("Hall").tapInteraction.tapId, 0);
    EXPECT_FALSE(stage["Attic"].IsActive()); // nobody jumps today
}

TEST_F(GraphActivity, AsksForNoVerbThatTheHouseCannotShow) {
    LoadHouseWith("Run");
    stage.Play(0.5);
    EXPECT_THAT(Journal(),
                testing::AllOf(testing::HasSubstr("has nothing that shows \"Run\""), testing::EndsWith("passed over")));
}

TEST_F(GraphActivity, InvitesTheChildWhereNothingIsAsked) {
    LoadPaintShop();
    PlayUntilInput();
    stage.Frame();
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("great"));
    stage.Get<TapInteractionGenerator>("Pot 0").GenerateEvent();
    PlayUntilInput();
    stage.Play(1);
    EXPECT_THAT(stage.Playing(), testing::IsEmpty());
    stage.Play(3.1);
    EXPECT_THAT(stage.Playing(), testing::ElementsAre("great"));
}

TEST_F(GraphActivity, ShowsNoMoreWhatTheChildHasTaken) {
    LoadPaintShop();
    Game().graph = "Shop = PaintShop  (a) Input[correct: A:Reset > Finished? > (a)]";
    for (const char* pot : {"Pot 0", "Pot 1"}) { // the last one isn't back when the game ends, either
        PlayUntilInput();
        EXPECT_TRUE(stage[pot].IsActive());
        stage.Get<TapInteractionGenerator>(pot).GenerateEvent();
        stage.Play(0.5);
        EXPECT_FALSE(stage[pot].IsActive());
    }
}

TEST_F(GraphActivity, ShowsWhatEachLayerOfAnswersNeeds) {
    stage.Load(R"({"objects": [
        {"name": "Game", "QuilloMultiSetInteractionHumble": {"layers": [{"layer": [{"color": "Red"}]}, {"layer": [{"color": "Blue"}]}]},
         "PhraseWithNounVerbUIFHumble": {"nouns": ["Dog"], "verbs": ["Run"]}, "AudioSource": {}, "CuratedAudioSource": {"source": "."},
         "GraphActivityController": {"graph": "Party = GraphParty  (a) A:OnNext > Input[correct: (a)]", "audioPlayer": ".", "unitAssets": "."},
         "NounAssetManager": {}, "VerbAssetManager": {}, "AtomicUnitAssetManager": {"nounAssets": ".", "verbAssets": "."}}]})");
    PlayUntilInput();
    EXPECT_FALSE(stage["Guest"].IsActive());
    Answer(QuilloColors::Red);
    PlayUntilInput();
    EXPECT_TRUE(stage["Guest"].IsActive()) << "it is blue";
}

TEST_F(GraphActivity, PaintsThingsInTheColourOfTheirWord) {
    LoadPaintShop();
    PlayUntilInput();
    EXPECT_EQ(stage.Get<Image>("Pot 0").colour, Colors::Red);
    EXPECT_FALSE(stage["Word 0"].IsActive());
    EXPECT_EQ(stage.Get<Image>("Pot 1").colour, Colour()); // big is no colour: its picture tells it
    EXPECT_TRUE(stage["Word 1"].IsActive());
    EXPECT_TRUE(stage.Get<Image>("Word 1").sprite);
    EXPECT_EQ(stage.Get<Image>("Shadow 1").sprite, stage.Get<Image>("Word 1").sprite);
    stage.TakeLog();
    stage.Get<TapInteractionGenerator>("Pot 0").GenerateEvent();
    PlayUntilInput();
    EXPECT_EQ(stage.Get<SpriteRenderer>("Car").colour, Colors::Red);
    EXPECT_FALSE(stage.Get<SpriteRenderer>("Sticker").sprite);
    EXPECT_THAT(Journal(), testing::Not(testing::HasSubstr("Correct")));
    stage.Get<TapInteractionGenerator>("Pot 1").GenerateEvent();
    stage.Play(1);
    EXPECT_TRUE(stage.Get<SpriteRenderer>("Sticker").sprite);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Car").colour, Colour());
    EXPECT_THAT(Journal(), testing::HasSubstr("Correct"));
}

} // namespace
} // namespace Quillo::Games
