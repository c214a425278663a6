/*
 * Plays four phrase games with their own words and checks what the answers bring into view. Shown
 * lists those of the given names that can be found in the scene, in the order given, so an empty
 * string means none of them. Where something is visible only between two questions, the tests
 * answer through the inner game and play on by themselves.
 */
#include "animation/words/NounActor.h"
#include "app/Colors.h"
#include "engine/draw/SpriteRenderer.h"
#include "games/PlayedGame.h"

namespace Quillo::Games {
namespace {

// Games in whose end a picture shows the phrase that the child has built.
struct PhraseGames : PlayedGame {
    // Which of the objects can be seen.
    std::string Shown(std::initializer_list<const char*> names) const {
        std::string shown;
        for (const char* name : names) {
            if (game.world.FindObject(name)) shown += std::string(name) + ", ";
        }
        return shown;
    }
};

TEST_F(PhraseGames, BobActsWithTheThingInItsColour) {
    Play("game_bubbles");
    EXPECT_EQ(Shown({"Red bubble", "Blue bubble", "Yellow bubble", "Shade"}),
              "Red bubble, Blue bubble, Yellow bubble, Shade, ");
    Answer(QuilloColors::Red);
    Answer(QuilloColors::Blue);
    // The fixture's Answer would run on to the next question and past the moment when bubbles and
    // shade are gone.
    game.Answer(QuilloColors::Red);
    game.Play(0.5);
    EXPECT_EQ(Shown({"Red bubble", "Blue bubble", "Yellow bubble", "Shade"}), "");
    PlayUntilInput();
    int acting = 0;
    for (const auto& noun : game.world.FindAll<NounActor>()) {
        // Other nouns may be in the scene; only one directly below "What" belongs to the phrase.
        // Its colour is that of the second answer, Blue.
        if (noun->object->Parent()->name != "What") continue;
        ++acting;
        EXPECT_TRUE(noun->IsLive());
        EXPECT_EQ(noun->imagesToColour.front()->colour, Colors::Blue);
    }
    EXPECT_EQ(acting, 1);
    EXPECT_EQ(Shown({"Thing"}), "") << "the noun has taken its place";
}

TEST_F(PhraseGames, BubblesFloatAndStandStillInAPause) {
    Play("game_bubbles");
    const auto heights = [this] {
        std::vector<float> all;
        for (const char* each : {"Red bubble/Bubble", "Blue bubble/Bubble", "Yellow bubble/Bubble"}) {
            all.push_back(game[each].transform.Position().y);
        }
        return all;
    };
    // Plays 2.5 seconds itself and compares the exact heights, so during the pause not even a tiny
    // drift is allowed.
    const auto moves = [&] {
        const std::vector<float> before = heights();
        game.Play(2.5);
        return heights() != before;
    };
    game.Play(1);
    EXPECT_TRUE(moves());
    game.Get<Controllers::GameStateController>().Pause();
    EXPECT_FALSE(moves());
    game.Get<Controllers::GameStateController>().Resume();
    EXPECT_TRUE(moves());
}

TEST_F(PhraseGames, EachPlayerThrowsTheBallForAWord) {
    Play("game_basketball");
    EXPECT_EQ(Shown({"Dot", "Otto"}), "Dot, ");
    EXPECT_EQ(game["Yellow"].Parent()->name, "Waiting");
    EXPECT_EQ(game.Get<Engine::SpriteRenderer>("Ball").colour, Colors::Yellow);
    game.Tap("Ball");
    // The controller may still be waiting just after the tap, and PlayUntilInput would then return
    // at once.
    game.Play(0.5);
    PlayUntilInput();
    EXPECT_EQ(Shown({"Dot", "Otto", "Yellow", "Red"}), "Otto, Red, ");
    Answer(QuilloColors::Red);
    EXPECT_EQ(Shown({"To throw", "To catch"}), "To throw, ");
    EXPECT_EQ(game["Anything"].Parent()->name, "What");
}

TEST_F(PhraseGames, BobDoesWhatTheChildHasFoundOut) {
    Play("game_virtual_pet");
    const auto asked = [this] { return Controller().Acceptable().front().As<QuilloInteraction>()->color; };
    const auto hoops = [this] { return Shown({"Red hoop", "Blue hoop", "Yellow hoop"}); };
    const QuilloColors right = asked();
    // A wrong answer comes first: neither the question nor the hoops may change through it.
    Answer(right == QuilloColors::Red ? QuilloColors::Blue : QuilloColors::Red);
    EXPECT_EQ(asked(), right);
    EXPECT_EQ(hoops(), "Red hoop, Blue hoop, Yellow hoop, ");

    const auto pictures = [this] { return Shown({"To dance", "To sleep", "To drink"}); };
    game.Answer(right);
    // The picture is there only for a while, so it has to be caught before playing on to the next
    // question, when it is gone.
    game.PlayUntil([&] { return !pictures().empty(); });
    PlayUntilInput();
    EXPECT_EQ(pictures(), "");
    EXPECT_EQ(hoops(), "Red hoop, Blue hoop, ") << "he has done one already";
}

} // namespace
} // namespace Quillo::Games
