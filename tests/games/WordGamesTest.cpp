#include <gmock/gmock.h>

#include <set>

#include "engine/base/Disk.h"
#include "engine/draw/Image.h"
#include "engine/scene/SceneFile.h"
#include "games/PlayedGame.h"
#include "support/FailureOf.h"

namespace Quillo::Games {
namespace {

struct WordGames : PlayedGame {
    static QuilloColors Mascot(const Interaction& answer) { return answer.As<QuilloInteraction>()->color; }
    void AnswerRight() { Answer(Mascot(Controller().Acceptable().front())); }
    void AnswerWrong() {
        const Interactions available = Controller().Available();
        Answer(Mascot(available.front() == Controller().Acceptable().front() ? available.back() : available.front()));
    }
};

TEST_F(WordGames, TheBabyComesWhenAllCakesAreOnThePlate) {
    Play("game_cake");
    const auto plate = [&] {
        std::string seen;
        for (const char* place : {"Place 1", "Place 2", "Place 3", "Place 4"}) {
            if (game[place].ChildCount() == 1) seen += "cake ";
        }
        return seen + (game["Candle"].IsActive() ? "candle " : "") + (game["Baby"].IsActive() ? "baby" : "");
    };
    AnswerWrong();
    EXPECT_EQ(plate(), "");
    for (const char* expected : {"cake ", "cake cake ", "cake cake cake ", "cake cake cake cake candle baby"}) {
        AnswerRight();
        EXPECT_EQ(plate(), expected);
    }
}

TEST_F(WordGames, ThreeAnswersTakeThreeMascotsAndThreeCakes) {
    const char* file = "content/scenes/game_cake.json";
    std::string scene = Engine::Disk::Read(file);
    const std::string_view before = R"("template": "question game",)";
    scene.insert(scene.find(before) + before.size(), R"("QuilloInteractionListHumble": {
        "interactions": [{ "color": "Red" }, { "color": "Blue" }, { "color": "Green" }] },)");
    game.world.scenes.Define("three cakes", Engine::ReadScene(scene, file));
    Play("three cakes");
    EXPECT_FALSE(game.world.FindObject("Yellow holder"));
    EXPECT_FALSE(game.world.FindObject("Yellow word"));
    for (const bool isLast : {false, false, true}) {
        AnswerRight();
        EXPECT_EQ(game["Baby"].IsActive(), isLast);
    }
}

TEST_F(WordGames, TheFridgeRefusesWordsThatDoNotFit) {
    Play("game_hungry_baby");
    EXPECT_EQ(FailureOf([&] { game.Get<HungryFridgeRole>().Set(Controller().Available(), {}); }),
              "Interactions and Units should have same count: intearctions(4), units(0)");
}

TEST_F(WordGames, ThePlateTakesOneAnswerThatHasAWord) {
    Play("game_conveyor_belt");
    const Interactions answers = Controller().Available();
    auto& plate = game.Get<SpotlightRole>();
    EXPECT_EQ(FailureOf([&] { plate.Set(answers, answers, {}); }), "Only 1 acceptable interactions are accepted");
    EXPECT_EQ(FailureOf([&] { plate.Set({answers.front()}, answers, {}); }), "Not a valid interaction");
}

TEST_F(WordGames, APlateStaysCoveredUntilItsMascotIsCalled) {
    Play("game_conveyor_belt");
    const auto mascotOnCover = [&] { return game.Get<Engine::Image>("Mascot place").sprite; };
    const auto first = mascotOnCover();
    AnswerWrong();
    EXPECT_TRUE(game["Mascot place"].IsActiveInScene());
    EXPECT_EQ(mascotOnCover(), first);

    game.Tap("Mascot place");
    game.PlayUntil([&] { return !game["Mascot place"].IsActive(); });
    PlayUntilInput();
    EXPECT_NE(mascotOnCover(), first) << "the next plate";
}

TEST_F(WordGames, OnlyWhoHasBeenCalledComesForAKiss) {
    Play("game_kiss");
    for (const char* next : {"Friend 1", "Friend 2"}) {
        const auto place = [&] { return std::abs(game[next].transform.Position().x); };
        EXPECT_GT(place(), 8) << "it would show what is asked for";
        const std::string called(Engine::NameOf(Mascot(Controller().Acceptable().front())));
        const auto word = game.Get<Engine::Image>(called + " word").sprite;
        AnswerRight();
        EXPECT_LT(place(), 4);
        EXPECT_EQ(game.Get<Engine::Image>(next).sprite, word);
    }
}

TEST_F(WordGames, APictureStandsForItsMascotAlone) {
    Play("game_virtual_pet");
    std::set<std::string> asked;
    while (!Controller().IsFinished()) {
        const Interaction right = Controller().Acceptable().front();
        EXPECT_TRUE(asked.insert(right.DebugString()).second) << "it was found at once";
        const auto mascot = game.Get<QuilloAssetManager>().GetQuillo(right);
        game.Tap(mascot->Parent()->Parent()->name + "/Content");
        game.Play(0.5);
        PlayUntilInput();
    }
    EXPECT_EQ(asked.size(), 3u);
}

TEST_F(WordGames, AnimalsInTheBushAreHeardOutBeforeTheQuestion) {
    const char* file = "content/scenes/game_jack_in_the_bush.json";
    std::string scene = Engine::Disk::Read(file);
    const std::string_view usual = R"("noun_dog", "noun_rabbit", "noun_pig", "noun_lion")";
    scene.replace(scene.find(usual), usual.size(), R"("noun_turkey", "noun_owl", "noun_mouse", "noun_sheep")");
    game.world.scenes.Define("long calls", Engine::ReadScene(scene, file));
    game.Load("long calls");
    game.PlayUntil([&] { return std::ranges::count(game.Playing(), "choice") > 0; });
    EXPECT_THAT(game.Playing(), testing::Each(testing::AnyOf("choice", "where_is")));
}

TEST_F(WordGames, AnInvitationIsHeardAgainWhileTheChildWaits) {
    Play("game_hat");
    game.Play(4);
    EXPECT_THAT(game.Playing(), testing::IsEmpty());
    game.Play(3);
    EXPECT_THAT(game.Playing(), testing::ElementsAre("a_hat"));
}

// Where every answer is right, nobody asks a question.
struct Invitation : PlayedGame, testing::WithParamInterface<std::pair<const char*, const char*>> {};

TEST_P(Invitation, IsHeardWhenTheGameBegins) {
    game.Load(GetParam().first);
    game.Play(0.5);
    EXPECT_THAT(game.Playing(), testing::Contains(GetParam().second));
}

INSTANTIATE_TEST_SUITE_P(WordGames, Invitation,
                         testing::Values(std::pair("game_hat", "a_hat"), std::pair("game_glasses", "some_glasses"),
                                         std::pair("game_jumper", "a_jumper"),
                                         std::pair("game_paintbox", "paint_a_picture"),
                                         std::pair("game_bubbles", "pop_a_bubble"),
                                         std::pair("game_basketball", "throw_the_ball")));

} // namespace
} // namespace Quillo::Games
