#include <gtest/gtest.h>

#include <fmt/ranges.h>

#include "engine/scene/ClassTable.h"
#include "engine/scene/SceneFile.h"
#include "gamescene/GameStage.h"
#include "gamescene/turns/GameStateController.h"

namespace Quillo::Games {
namespace {

using namespace Engine;

class ScriptedPerformer : public SpotlightRole {
    static Routine Do(std::string what) {
        Log::Info("Performer {}", what);
        co_await NextFrame();
    }
    Routine AnimateCorrect(Interaction, Unit unit) override { return Do(fmt::format("acts {}", unit.UnitValue())); }
    Routine AnimateIncorrect(Interaction, Unit unit) override { return Do(fmt::format("denies {}", unit.UnitValue())); }
    Routine AnimateFinish() override { return Do("bows"); }
    void Set(const Interactions& acceptable, const Interactions& available, const Units& units) override {
        Log::Info("Performer offers {} of {}: {}", TextOf(acceptable), TextOf(available), TextOf(units));
    }
    Routine Highlight() override { return Do("points"); }
    Routine ActivateInput() override { return Do("waits"); }
};

class ScriptedAudience : public AudienceRole {
    static Routine Do(const char* what) {
        Log::Info("Audience {}", what);
        co_await NextFrame();
    }
    Routine AnimateCorrect(Interaction, Unit) override { return Do("cheers"); }
    Routine AnimateIncorrect(Interaction, Unit) override { return Do("wonders"); }
    Routine AnimateFinish() override { return Do("leaves"); }
    Routine Reset() override { return Do("sits"); }
};

class ScriptedSwatches : public SwatchesRole {
    int NumberOfOptions() const override { return 2; }
    void UpdateOptions(const Interactions&, const Units&) override {}
    void PickOption(const Interaction&, const Unit&) override {}
};

COMPONENT(ScriptedPerformer, SpotlightRole)
COMPONENT(ScriptedSwatches, SwatchesRole)
COMPONENT(ScriptedAudience, AudienceRole)

TEST(Spotlight, LetsThePerformerTheAudienceAndTheVoiceReactInTurn) {
    struct Case {
        const char* controller;
        const char* asked;
        const char* wrong;
        const char* right;
    };
    for (const Case& each : {Case{"SpotlightActivityController", "Voice says WhereIs, Performer waits",
                                  "Performer denies Cat, Audience wonders, Voice says NoNot",
                                  "Performer acts Dog, Audience cheers, Voice says HereIs"},
                             Case{"SpotlightIndividualActivityController", "Performer waits",
                                  "Performer denies Cat, Audience wonders", "Performer acts Dog, Audience cheers"},
                             Case{"AudienceAfterPhraseSpotlightActivityController", "Voice says WhereIs",
                                  "Performer denies Cat, Voice says NoNot, Audience wonders",
                                  "Performer acts Dog, Voice says HereIs, Audience cheers"}}) {
        SCOPED_TRACE(each.controller);
        const bool speaks = std::string_view(each.asked).starts_with("Voice");
        const char* const voice = R"("audioPlayer": "Voice", "phraseAssets": "Voice",)";
        GameStage stage;
        stage.world.scenes.Define("show", ReadScene(fmt::format(R"({{ "objects": [
            {{ "name": "Performer", "ScriptedPerformer": {{}} }}, {{ "name": "Audience", "ScriptedAudience": {{}} }},
            {{ "name": "Voice", "AudioSource": {{}}, "CuratedAudioSource": {{ "source": "Voice" }}, "ScriptedPhrases": {{}} }},
            {{ "name": "Game", "{}": {{
                   {} "interactionCollectionHumble": "Game", "uifHumble": "Game",
                   "spotlight": "Performer", "audience": "Audience" }},
               "QuilloInteractionListHumble": {{ "interactions": [{{ "color": "Red" }}, {{ "color": "Blue" }}] }},
               "NounsListUIFHumble": {{ "nouns": ["Dog", "Cat"], "prompt": "WhereIs", "correct": "HereIs", "incorrect": "NoNot" }} }}
        ] }})",
                                                                each.controller, speaks ? voice : ""),
                                                    "show"));
        stage.Load("show");
        const auto& game = stage.Get<Controllers::GameStateController>("Game");
        const auto journal = [&] {
            stage.PlayUntil([&] { return game.IsWaitingForInput(); });
            return fmt::format("{}", fmt::join(stage.TakeLog(), ", "));
        };
        const std::string offer = "Performer offers Red of Red Blue: Dog Cat, Audience sits, Performer points, ";
        EXPECT_NE(journal().find(offer + each.asked), std::string::npos);
        stage.Answer(QuilloColors::Blue);
        std::string told = journal();
        EXPECT_NE(told.find(std::string(each.wrong) + ", IncorrectAnswer"), std::string::npos) << told;
        stage.Answer(QuilloColors::Red);
        told = journal();
        EXPECT_NE(told.find(std::string(each.right) + ", "), std::string::npos) << told;
    }
}

TEST(Spotlight, CanBePlayedBeforeItHasActors) {
    GameStage stage;
    stage.Load(R"({ "objects": [
        { "name": "Performer", "DummySpotlightActor": { "narratorActor": "Narrator" }, "DummyAudienceActor": {} },
        { "name": "Narrator", "AudioSource": {}, "NarratorActor": {
              "narratorPlayer": ".", "correctAction": "sounds/things/cat.ogg", "incorrectAction": "sounds/things/dog.ogg" } },
        { "name": "Game", "SpotlightIndividualActivityController": {
              "interactionCollectionHumble": "Game", "uifHumble": "Game", "spotlight": "Performer", "audience": "Performer" },
          "QuilloInteractionListHumble": { "interactions": [{ "color": "Red" }, { "color": "Blue" }] },
          "NounsListUIFHumble": { "nouns": ["Dog", "Cat"] } }
    ] })");
    const auto& game = stage.Get<Controllers::GameStateController>("Game");
    for (const auto& [answer, heard] : {std::pair(QuilloColors::Blue, "dog"), std::pair(QuilloColors::Red, "cat")}) {
        stage.PlayUntil([&] { return game.IsWaitingForInput(); });
        stage.Answer(answer);
        stage.Play(0.1);
        EXPECT_EQ(stage.Playing(), std::vector<std::string>{heard});
    }
}

// A noun, then a verb.
void LoadPhraseGame(Stage& stage, std::string_view controller, int questions) {
    std::string layers;
    while (questions-- > 0) {
        layers += R"({"layer": [{"color": "Red"}, {"color": "Blue"}]})";
        if (questions > 0) layers += ", ";
    }
    stage.Load(fmt::format(R"({{ "objects": [
        {{ "name": "Actors", "ScriptedPerformer": {{}}, "ScriptedCanvas": {{}}, "ScriptedSwatches": {{}} }},
        {{ "name": "Voice", "AudioSource": {{}}, "CuratedAudioSource": {{ "source": "Voice" }}, "ScriptedPhrases": {{}} }},
        {{ "name": "Game", "{}": {{
               "interactionCollectionHumble": "Game", "uifHumble": "Game", "audioPlayer": "Voice", "phraseAssets": "Voice",
               "unitAssets": "Game", "canvas": "Actors", "{}": "Actors" }},
           "NounAssetManager": {{}}, "VerbAssetManager": {{}}, "AtomicUnitAssetManager": {{ "nounAssets": ".", "verbAssets": "." }},
           "QuilloMultiBagInteractionHumble": {{ "layers": [{}] }},
           "PhraseWithNounVerbUIFHumble": {{ "nouns": ["Dog", "Cat"], "verbs": ["Run", "Jump"], "phrase": "NounVerbs" }} }}
    ] }})",
                           controller, controller.starts_with("Paint") ? "swatches" : "spotlight", layers));
}

// The child is asked again with the same words: there are no others.
TEST(Spotlight, AWrongAnswerDoesNotEndAGameThatBuildsAPhrase) {
    for (const char* controller : {"DuckHuntActivityController", "PaintsetActivityController"}) {
        SCOPED_TRACE(controller);
        GameStage stage;
        LoadPhraseGame(stage, controller, 2);
        const auto& game = stage.Get<Controllers::GameStateController>("Game");
        std::vector<std::string> offers; // other than the one before
        const Connection hears = stage.lesson.OnMappedUnits.Connect([&](const std::vector<Units>& words, auto&&) {
            const std::string offer = TextOf(words.at(0)) + " " + TextOf(words.at(1));
            if (offers.empty() || offers.back() != offer) offers.push_back(offer);
        });
        for (const QuilloColors answer :
             {QuilloColors::Blue, QuilloColors::Blue, QuilloColors::Red, QuilloColors::Red}) {
            stage.PlayUntil([&] { return game.IsWaitingForInput(); });
            stage.Answer(answer);
        }
        stage.PlayUntil([&] { return game.IsFinished(); });
        EXPECT_EQ(offers.size(), 2u) << "a noun, then a verb";
    }
}

TEST(Spotlight, WhatAPerformerDoesNotOfferIsNoAnswer) {
    GameStage stage;
    LoadPhraseGame(stage, "BasketballActivityController", 2);
    const auto& game = stage.Get<Controllers::GameStateController>("Game");
    for (int answered = 0; answered < 2; ++answered) {
        stage.PlayUntil([&] { return game.IsWaitingForInput(); });
        stage.Answer(QuilloColors::Blue);
        EXPECT_TRUE(game.IsWaitingForInput());
        stage.Answer(QuilloColors::Red);
    }
    stage.PlayUntil([&] { return game.IsFinished(); });
}

TEST(Spotlight, AQuestionThatNobodyCanShowIsNotWaitedFor) {
    GameStage stage;
    LoadPhraseGame(stage, "DuckHuntActivityController", 2);
    const auto& game = stage.Get<Controllers::GameStateController>("Game");
    stage.PlayUntil([&] { return game.IsWaitingForInput(); });
    Destroy(&stage["Actors"]);
    stage.Answer(QuilloColors::Red);
    stage.Play(1);
    EXPECT_EQ(stage.TakeLog().back(), "passed over");
}

TEST(Spotlight, AGameThatAsksForMoreThanThePhraseNeedsIsPassedOver) {
    GameStage stage;
    LoadPhraseGame(stage, "DuckHuntActivityController", 3);
    const auto& game = stage.Get<Controllers::GameStateController>("Game");
    for (int answered = 0; answered < 2; ++answered) {
        stage.PlayUntil([&] { return game.IsWaitingForInput(); });
        stage.Answer(QuilloColors::Red);
    }
    stage.Play(1);
    const std::vector<std::string> log = stage.TakeLog();
    EXPECT_EQ(log.back(), "passed over");
    EXPECT_NE(log.at(log.size() - 2).find("more questions than"), std::string::npos);
}

} // namespace
} // namespace Quillo::Games
