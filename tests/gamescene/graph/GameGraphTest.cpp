#include "gamescene/graph/GameGraph.h"

#include <gmock/gmock.h>

#include "engine/base/Disk.h"
#include "gamescene/graph/GraphCatalogue.h"
#include "support/FailureOf.h"

namespace Quillo::Graphs {
namespace {

using namespace Engine;

std::string Describe(const GameGraph::Node& step) {
    switch (step.type) {
    case NodeType::Animate: return std::string(NameOf(step.event)) + (step.scene.empty() ? "" : "[" + step.scene + "]");
    case NodeType::LoadScene: return "> " + step.scene;
    case NodeType::Wait: return fmt::format("{} s", step.seconds);
    default: return std::string(NameOf(step.type));
    }
}

// All steps to the next question.
std::string Walk(GameGraph& graph) {
    std::string steps;
    for (int count = 0; !graph.HasEnded() && !graph.IsWaitingForInput() && count < 100; ++count) {
        steps += Describe(graph.Current()) + ", ";
        graph.MoveNext();
    }
    return steps;
}

class Catalogue : public testing::Test {
protected:
    Catalogue() { Disk::assetsFolder = "content"; }
};

TEST_F(Catalogue, EveryGraphLeadsFromQuestionToQuestionAndCanEnd) {
    const auto scenes = MasterScenes();
    EXPECT_GE(scenes.size(), 20);
    for (const std::string& scene : scenes) {
        SCOPED_TRACE(scene);
        GameGraph graph = GraphOf(scene);
        Walk(graph);
        ASSERT_TRUE(graph.IsWaitingForInput());
        for (const GameGraph::Branch& branch : graph.Current().branches) {
            const Units& answer = branch.words;
            GameGraph played = graph;
            branch.isCorrect ? played.MoveNextCorrect(answer) : played.MoveNextIncorrect(answer);
            const std::string steps = Walk(played);
            EXPECT_TRUE(played.IsWaitingForInput()) << steps;
            if (branch.isCorrect) EXPECT_THAT(steps, testing::HasSubstr("IsGameFinished"));
        }
        graph.MoveNextIncorrect({Verb(Verbs::Jump)});
        Walk(graph);
        EXPECT_TRUE(graph.IsWaitingForInput()) << "after a wrong answer";
    }
}

TEST_F(Catalogue, LeadsThroughTheScenesOfAGame) {
    GameGraph graph = GraphOf("ms_verb_curtains_up");
    EXPECT_EQ(Walk(graph), "Start, OnNext, ");
    graph.MoveNextCorrect({Verb(Verbs::Eat)});
    EXPECT_EQ(Walk(graph),
              "> gs_livingroom, Correct, 1 s, ShowSticker, > gs_characters_windows, Correct, IsGameFinished, OnNext, ");
    graph.MoveNextIncorrect({Verb(Verbs::Sleep)});
    EXPECT_EQ(Walk(graph),
              "> gs_bedroom1, Incorrect, 1 s, > gs_characters_windows, Incorrect, IsGameFinished, OnNext, ");
    EXPECT_THAT(FailureOf([&] { graph.MoveNextCorrect({Verb(Verbs::Swim)}); }), testing::HasSubstr("Swim"));

    EXPECT_THAT(FailureOf([] { GraphOf("ms_ball_in_cup"); }), testing::HasSubstr("ms_ball_in_cup"));
}

TEST(GameGraph, EndsWhereAPathEnds) {
    GameGraph graph("House = gs_house  Party = gs_party  A:Start[Party] > W:0.5");
    EXPECT_THAT(graph.Scenes(), testing::ElementsAre("gs_house", "gs_party"));
    EXPECT_EQ(Walk(graph), "Start[gs_party], 0.5 s, ");
    EXPECT_TRUE(graph.HasEnded());
}

TEST(GameGraph, GoesOnAsTheWordOfTheAnswerTells) {
    const GameGraph graph("S = s  Input[correct Orange: W:1; correct sh: W:2; correct Up: W:3; correct: W:4]");
    const std::pair<Unit, const char*> ways[] = {{Noun(Nouns::Orange), "1 s, "},
                                                 {Adjective(Adjectives::Orange), "1 s, "},
                                                 {Phonic(Phonics::sh), "2 s, "},
                                                 {Adjective(Adjectives::Up), "3 s, "},
                                                 {Noun(Nouns::Dog), "4 s, "}};
    for (const auto& [word, way] : ways) {
        GameGraph played = graph;
        played.MoveNextCorrect({word});
        EXPECT_EQ(Walk(played), way);
    }
}

TEST(GameGraph, TellsMistakesOfItsText) {
    const std::pair<const char*, const char*> mistakes[] = {
        {"A:Start", "a scene at \"A:Start\""},
        {"S = s  A:Stand > W:1", "an event at \"Stand > W:1\""},
        {"S = s  L:T", "one of the graph's scenes at \"T\""},
        {"S = s  W:1 > (a)", "No step has the name (a)"},
        {"S = s  (a) W:1 > (a) W:2", "another name than (a)"},
        {"S = s  A:Start > (a) Finished? > A:Reset > (a)", "(a) goes round without an Input"},
        {"S = s  Input[correct Hop: W:1]", "a word at \"Hop: W:1]\""},
        {"S = s  Input[correct: W:1", "]"},
        {"S = s  W:1 W:2", "the end at \"W:2\""},
    };
    for (const auto& [graph, mistake] : mistakes) {
        EXPECT_THAT(FailureOf([text = graph] { GameGraph{text}; }), testing::HasSubstr(mistake));
    }
}

} // namespace
} // namespace Quillo::Graphs
