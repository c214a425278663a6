#include <gtest/gtest.h>

#include "framework/core/Block.h"
#include "gamescene/GameStage.h"
#include "gamescene/graph/GameState.h"
#include "support/FailureOf.h"
#include "units/frames/Humbles.h"

namespace Quillo::Games {
namespace {

using namespace Engine;

TEST(GameGates, OpenAtTheirMomentsOfTheGame) {
    // Before an answer, after a wrong one (the cat, on blue), and after a right one (the dog, on red).
    const std::pair<const char*, const char*> gates[] = {
        {R"("NounConditionalBlock": {"noun": "Dog", "not": true})", "yes yes yes"},
        {R"("NounConditionalBlock": {"noun": "Dog", "condition": "IfRemaining"})", "yes yes no"},
        {R"("NounConditionalBlock": {"noun": "Dog", "condition": "IfRemaining", "not": true})", "no no yes"},
        {R"("NounConditionalBlock": {"noun": "Cat", "condition": "IfLastInteraction"})", "no yes no"},
        {R"("NounConditionalBlock": {"noun": "Dog", "condition": "CurrentInteraction"})", "yes yes no"},
        {R"("NounConditionalBlock": {"noun": "Dog", "condition": "IfWasCorrectInteraction"})", "no no yes"},
        {R"("NounConditionalBlock": {"noun": "Cat", "condition": "IfIsCorrectInteraction", "correctUnitIndex": 1})",
         "yes yes yes"},
        {R"("NounConditionalBlock": {"noun": "Cat", "condition": "IfIsCorrectInteraction", "correctUnitIndex": 9})",
         "no no no"},
        {R"("VerbConditionalBlock": {"verb": "Jump", "condition": "IfRemaining"})", "no no no"},
        {R"("UnitConditionalBlock": {"unitId": 0, "condition": "IfRemaining"})", "yes yes no"},
        {R"("UnitConditionalBlock": {"unitId": 1, "condition": "IfLastInteraction"})", "no yes no"},
        {R"("UnitConditionalBlock": {"unitId": 0, "condition": "IfWasCorrectInteraction"})", "no no yes"},
        {R"("UnitConditionalBlock": {"unitId": 7, "condition": "IfRemaining", "not": true})", "no no no"},
        {R"("CorrectAnswerConditionalBlock": {"count": 0})", "yes yes no"},
        {R"("CorrectAnswerConditionalBlock": {"count": 0, "not": true})", "no no yes"},
        {R"("LayerConditionalBlock": {"layer": 1})", "no no yes"},
        {R"("CubeNounConditionalBlock": {"cubeColor": "Red", "noun": "Dog"})", "yes yes yes"},
        {R"("CubeAdjectiveConditionalBlock": {"cubeColor": "Red", "adjective": "Red"})", "no no no"},
        {R"("CubeConditionalBlock": {"cubeColor": "Red", "condition": "CurrentInteraction"})", "yes yes no"},
        {R"("CubeConditionalBlock": {"cubeColor": "Blue", "condition": "IfLastInteraction"})", "no yes no"},
        {R"("DropConditionalBlock": {"ignoreDrag": true, "ignoreDrop": true, "condition": "IfLastInteraction"})",
         "no no no"},
    };
    for (const auto& [gate, expected] : gates) {
        SCOPED_TRACE(gate);
        GameStage stage;
        stage.world.services->Bind<GameState>();
        stage.Load(std::string(R"({"objects": [{"name": "Game", )") + gate + R"(,
            "QuilloInteractionListHumble": {"interactions": [{"color": "Red"}, {"color": "Blue"}]},
            "NounsListUIFHumble": {"nouns": ["Dog", "Cat"]}}]})");
        const auto collection = stage.Get<InteractionCollectionHumble>().Collection();
        auto& state = stage.world.services->Get<GameState>();
        state.StartGame({.collection = collection,
                         .frame = GameFrame::On(stage["Game"]),
                         .graph = Graphs::GameGraph("S = s  (a) Input[correct: (a); incorrect: (a)]")});
        const auto opens = [&] { return std::string(stage.Get<Zorbel::GateBlock>().IsOpen() ? "yes" : "no"); };
        std::string moments = opens();
        for (const QuilloColors answer : {QuilloColors::Blue, QuilloColors::Red}) {
            state.HandleInteraction(QuilloInteraction{QuilloEvents::Found, answer});
            state.MoveOn();
            moments += " " + opens();
        }
        EXPECT_EQ(moments, expected);
    }
}

// As in an activity: whoever needs the words of an answer says that there are none.
TEST(GameGates, CanBeAskedWhereNoGameHasStarted) {
    const std::pair<const char*, const char*> gates[] = {
        {R"("NounConditionalBlock": {"noun": "Dog", "condition": "IfRemaining"})", "no failure"},
        {R"("UnitConditionalBlock": {"condition": "IfRemaining"})", "no failure"},
        {R"("LayerConditionalBlock": {"layer": 1})", "no failure"},
        {R"("CubeConditionalBlock": {"condition": "CurrentInteraction"})", "no failure"},
        {R"("CubeNounConditionalBlock": {"noun": "Dog"})",
         "Must have either Units Uif or Phrase Uif defined: no graph game with words has started"},
    };
    for (const auto& [gate, failure] : gates) {
        SCOPED_TRACE(gate);
        GameStage stage;
        stage.world.services->Bind<GameState>();
        stage.Load(std::string(R"({"objects": [{"name": "Gate", )") + gate + "}]}");
        EXPECT_EQ(FailureOf([&] { EXPECT_FALSE(stage.Get<Zorbel::GateBlock>().IsOpen()); }), failure);
    }
}

TEST(GameGates, KnowAnAnswerByItsPlaceInTheScene) {
    GameStage stage;
    stage.world.services->Bind<GameState>();
    stage.Load(R"({"objects": [{"name": "Game",
        "UnitConditionalBlock": {"unitId": 0, "condition": "IfLastInteraction"},
        "QuilloInteractionListHumble": {"interactions": [{"color": "Red"}, {"color": "Blue"}, {"color": "Green"}], "randomize": true},
        "NounsListUIFHumble": {"nouns": ["Dog", "Cat", "Cow"], "randomize": true}}]})");
    stage.Draw({1, 0}); // now green comes first, then red
    const auto collection = stage.Get<InteractionCollectionHumble>().Collection();
    auto& state = stage.world.services->Get<GameState>();
    state.StartGame({.collection = collection,
                     .frame = GameFrame::On(stage["Game"]),
                     .graph = Graphs::GameGraph("S = s  (a) Input[incorrect: (a)]")});
    EXPECT_EQ(TextOf(state.GetInteractionUnitByUnitId(0)->units), "Dog");
    state.HandleInteraction(QuilloInteraction{QuilloEvents::Found, QuilloColors::Red});
    EXPECT_TRUE(stage.Get<Zorbel::GateBlock>().IsOpen());
}

} // namespace
} // namespace Quillo::Games
