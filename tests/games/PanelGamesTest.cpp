/*
 * Plays games of content/scenes with dealt words and checks what is peculiar to them: places,
 * sounds, touches and pauses. A DealtGame is at its first question once it is built. Answering
 * through it also plays on to the next question or the end, whereas answering through its inner
 * game leaves the time in between to the test. Some scenes are changed as text first and then
 * loaded from that text instead of by name.
 */
#include <cmath>
#include <set>

#include "animation/acting/Tags.h"
#include "animation/characters/GuardianActor.h"
#include "engine/base/Disk.h"
#include "engine/draw/Image.h"
#include "games/PlayedGame.h"

namespace Quillo::Games {
namespace {

using Engine::NameOf;

// The order matters where names are strung together, as in the test of layers.
constexpr QuilloColors mascots[] = {QuilloColors::Red, QuilloColors::Blue, QuilloColors::Yellow, QuilloColors::Green};

// Each seed deals the words and the places anew.
struct DealtGame : PlayedGame {
    // The seed has to be set before Play, because the words and places are dealt by the time the
    // first question is reached.
    DealtGame(const char* scene, unsigned seed) {
        Engine::Random::Seed(seed);
        Play(scene);
    }
    // Objects are named after a colour and a thing, so Red and "word" give "Red word".
    Engine::SceneObject& Of(QuilloColors mascot, const char* thing) const {
        return game[std::string(NameOf(mascot)) + " " + thing];
    }
    float PlaceOf(QuilloColors mascot, const char* thing) const { return Of(mascot, thing).transform.Position().x; }

    // PlayedGame is a googletest fixture, whose TestBody is abstract. This empty one lets a test
    // create a DealtGame as a plain object, and several of them one after the other.
    void TestBody() override {}
};

TEST(PanelGames, AMascotBringsItsShapeToTheHoleOfThatShape) {
    for (const unsigned seed : {1, 2, 3}) {
        DealtGame board("game_shape_board", seed);
        for (const QuilloColors mascot : mascots) {
            const Nouns shape = board.Of(mascot, "word").Get<SingleNoun>()->noun;
            board.Answer(mascot);
            for (const QuilloColors place : mascots) {
                const Engine::SceneObject& hole = board.Of(place, "hole");
                // The holes are dealt apart from the words, so the one that fits Red may be called
                // "Blue hole". It is found by its shape, not by its colour.
                if (hole.Get<SingleNoun>()->noun != shape) continue;
                EXPECT_EQ(hole.Get<Engine::Image>()->colour, Engine::Colour()) << NameOf(shape) << ", " << seed;
                EXPECT_TRUE(board.Of(place, "seat").IsActive()) << "the mascot stays there";
            }
        }
    }
}

TEST(PanelGames, MascotsStandBelowTheToysOfTheirWords) {
    for (const unsigned seed : {1, 2, 3}) {
        const DealtGame toys("game_toys", seed);
        for (const QuilloColors place : {QuilloColors::Red, QuilloColors::Blue, QuilloColors::Yellow}) {
            const Nouns toy = toys.Of(place, "toy").Get<SingleNoun>()->noun;
            for (const QuilloColors mascot : {QuilloColors::Red, QuilloColors::Blue, QuilloColors::Yellow}) {
                // The toy's colour says nothing about whose word it is; only the noun links the
                // two.
                if (toys.Of(mascot, "word").Get<SingleNoun>()->noun != toy) continue;
                EXPECT_NEAR(toys.PlaceOf(mascot, "word"), toys.PlaceOf(place, "toy"), 1) << NameOf(toy) << ", " << seed;
            }
        }
    }
}

TEST(PanelGames, MascotsTradePlacesTogetherWithTheirPictures) {
    for (const char* scene : {"game_car_park", "game_sandcastle"}) {
        // A single seed could leave Red where it was. Over five seeds, more than one distinct
        // place shows that the places are dealt, while the loop below checks that each picture has
        // moved with its mascot.
        std::set<float> placesOfRed;
        for (const unsigned seed : {1, 2, 3, 4, 5}) {
            const DealtGame dealt(scene, seed);
            placesOfRed.insert(dealt.PlaceOf(QuilloColors::Red, "holder"));
            for (const QuilloColors mascot : mascots) {
                EXPECT_NEAR(dealt.PlaceOf(mascot, "holder"), dealt.PlaceOf(mascot, "word"), 1.8) << scene;
            }
        }
        EXPECT_GT(placesOfRed.size(), 1u) << scene;
    }
}

TEST(PanelGames, TheBubblesThatAreLeftCloseRanks) {
    DealtGame counting("game_counting", 1);
    const auto places = [&] {
        std::set<float> found;
        for (const QuilloColors mascot : mascots) {
            const auto bubble = counting.game.world.FindObject(std::string(NameOf(mascot)) + " holder");
            // The set sorts the places from left to right whatever the order of the mascots. They
            // are kept in rounded hundredths, so the tolerance of 2 further down means 0.02 units.
            if (bubble) found.insert(std::round(bubble->transform.Position().x * 100));
        }
        return std::vector(found.begin(), found.end());
    };
    const std::vector<float> four = places();
    counting.Answer(counting.Controller().Acceptable().front().As<QuilloInteraction>()->color);
    const std::vector<float> three = places();
    ASSERT_EQ(three.size(), 3u);
    // Each bubble that is left moves to the middle between two old neighbours: places at -300,
    // -100, 100 and 300 would become -200, 0 and 200.
    for (std::size_t i = 0; i < 3; ++i) EXPECT_NEAR(three[i], (four[i] + four[i + 1]) / 2, 2);
}

TEST(PanelGames, AnAnswerEndsTheInvitationWhoeverSaysIt) {
    DealtGame presents("game_presents", 1);
    GuardianActor& bear = presents.game.Get<GuardianActor>();
    // The guardian gets an audio source here, before the first answer, so that it has something to
    // speak through.
    bear.guardianPlayer = &bear.object->Add<Engine::AudioSource>();
    presents.Answer(QuilloColors::Red);
    presents.game.Play(0.1);
    EXPECT_EQ(presents.game.Playing(), std::vector<std::string>{"for_me"});
    // Goes to the inner game, since the fixture's Answer would play on to the next question and
    // the sound would be over.
    presents.game.Answer(QuilloColors::Blue);
    EXPECT_EQ(presents.game.Playing(), std::vector<std::string>{"choice"});
}

TEST(PanelGames, TheBearAndBobFeelATouch) {
    DealtGame boxes("game_which_box", 1);
    boxes.game.Tap("Bob");
    boxes.game.Play(0.05);
    EXPECT_NE(boxes.game["Bob"].transform.Rotation(), glm::vec3(0));

    DealtGame presents("game_presents", 1);
    presents.game.Tap("Guardian");
    const auto& bear = presents.game["Guardian"].transform;
    // Read before any time is played: the touch itself makes the bear smaller, and half a second
    // later it is back at its exact size.
    EXPECT_LT(bear.LocalScale().x, 1);
    presents.game.Play(0.5);
    EXPECT_EQ(bear.LocalScale().x, 1);
}

TEST(PanelGames, ATapOnTheKnobOfACoverShowsWhatIsBelow) {
    DealtGame dishes("game_dishes", 1);
    // The path names the child "Knob" below "Red word", so the tap lands on the knob and not on
    // the middle of the cover.
    dishes.game.Tap("Red word/Knob");
    dishes.game.PlayUntil([&] { return dishes.game["Found"].IsActive(); });
    dishes.game.Frame();
    EXPECT_EQ(dishes.game.Playing(), std::vector<std::string>{"cheese"});
    dishes.game.Play(0.4);
    EXPECT_TRUE(dishes.game["Found"].IsActive());
}

TEST(PanelGames, AVehicleIsSeenAsLongAsItIsHeard) {
    DealtGame traffic("game_traffic", 1);
    for (const QuilloColors mascot : mascots) {
        // The seed decides who gets the police car, so its mascot is looked up. Without one the
        // loop runs out and the test fails at the end instead of passing unchecked.
        if (traffic.Of(mascot, "word").Get<SingleNoun>()->noun != Nouns::PoliceCar) continue;
        traffic.game.Answer(mascot);
        // Waits until the car is heard and has passed the middle, so that the 1.6 seconds are
        // counted from a known place.
        traffic.game.PlayUntil([&] { return !traffic.game.Playing().empty() && traffic.PlaceOf(mascot, "word") > 0; });
        traffic.game.Play(1.6);
        EXPECT_FALSE(traffic.game.Playing().empty());
        const float edge = traffic.game["End of the road"].transform.Position().x - 2.5f; // of the screen
        EXPECT_LT(traffic.PlaceOf(mascot, "word"), edge);
        return;
    }
    FAIL() << "no police car";
}

std::string Replace(std::string text, const std::string& what, const std::string& by) {
    // The search goes on behind the inserted text. "shared/" becomes "content/scenes/shared/",
    // which contains "shared/" again, and starting over at the same place would never end. A text
    // without `what` comes back unchanged and without complaint, so the patterns below must match
    // the scene files to the letter, spaces included.
    for (std::size_t at = text.find(what); at != std::string::npos; at = text.find(what, at + by.size())) {
        text.replace(at, what.size(), by);
    }
    return text;
}

// A game of somebody else, who has changed something in its scene.
std::string ChangedScene(const char* scene, const std::string& what, const std::string& by) {
    const std::string file = Engine::Disk::Read("content/scenes/" + std::string(scene) + ".json");
    // The scene is handed on as text and no longer by its name, so its paths into shared/ are
    // written out in full.
    return Replace(Replace(file, what, by), "shared/", "content/scenes/shared/");
}

TEST_F(PlayedGame, AMascotOnALampPostCanBeRightAfterItWasWrong) {
    Play(ChangedScene("game_traffic", "naming game", "question game").c_str());
    const auto right = [&] { return Controller().Acceptable().front().As<QuilloInteraction>()->color; };
    const Interactions all = Controller().Available();
    // Leaves out the first mascot and gives all the others while its question is open, so that
    // each of them has been wrong once before its own turn. The loop below then needs one right
    // tap for each mascot, the first included.
    for (std::size_t i = 1; i < all.size(); ++i) Answer(all[i].As<QuilloInteraction>()->color);
    for (std::size_t i = 0; i < all.size(); ++i) {
        ASSERT_TRUE(Controller().IsWaitingForInput());
        game.Tap(std::string(NameOf(right())));
        game.Play(0.5); // it gives way first
        PlayUntilInput();
    }
    EXPECT_TRUE(Controller().IsFinished());
}

TEST(PanelGames, CanAskForAllThatTheyHave) {
    const std::string journey = ChangedScene("game_space_journey", "naming game", "question game");
    const std::string boxes = ChangedScene("game_which_box", "MultiBagInteractionHumble", "InteractionListHumble");
    // Flattens the layers into one list. "layers": [{ "layer": [A, B] }, { "layer": [C, D] }]
    // turns into "interactions": [A, B, C, D]: the first replacement opens the list, the second
    // joins the two layers and the third drops the brackets that are left over.
    const std::string fourInTwoBoxes =
        Replace(Replace(Replace(boxes, "\"layers\": [\n              { \"layer\"", "\"interactions\""),
                        "}] }, { \"layer\": [", "}, "),
                "}] }] }", "}] }");
    for (const std::string& scene : {journey, fourInTwoBoxes}) {
        DealtGame game(scene.c_str(), 1);
        for (int question = 0; question < 4; ++question) {
            ASSERT_TRUE(game.Controller().IsWaitingForInput()) << question;
            game.Answer(game.Controller().Acceptable().front().As<QuilloInteraction>()->color);
        }
        EXPECT_TRUE(game.Controller().IsFinished());
    }
}

TEST(PanelGames, AnswersCanComeInLayers) {
    const char* const question = R"({ "template": "question game",)";
    // The replacement ends with the opening of the question game that it replaces, adding the
    // object "Layers" before it and pointing the controller to that object.
    const char* const layers = R"(
        { "name": "Layers", "QuilloMultiBagInteractionHumble": { "layers": [
            { "layer": [{ "color": "Red" }] },
            { "layer": [{ "color": "Green" }, { "color": "Yellow" }, { "color": "Blue" }] }] } },
        { "template": "question game", "ClawMachineActivityController": { "interactionCollectionHumble": "Layers" },)";
    for (const char* scene : {"game_kitchen", "game_bowl", "game_counting"}) {
        DealtGame game(ChangedScene(scene, question, layers).c_str(), 1);
        const auto offered = [&] {
            std::string seen;
            for (const QuilloColors mascot : mascots) {
                const std::string name(NameOf(mascot));
                const auto picture = game.game.world.FindObject(name + " word");
                // A mascot counts as offered when both it and its word can be found and the word
                // has a picture.
                if (game.game.world.FindObject(name) && picture && picture->Get<Engine::Image>()->sprite) seen += name;
            }
            return seen;
        };
        EXPECT_EQ(offered(), "Red") << scene;
        game.Answer(QuilloColors::Red);
        // The names follow the order of `mascots`, not that of the layer, which lists Green first.
        EXPECT_EQ(offered(), "BlueYellowGreen") << scene;
        // One answer from the second layer ends the game, although two mascots of that layer are
        // left.
        game.Answer(QuilloColors::Green);
        EXPECT_TRUE(game.Controller().IsFinished()) << scene;
    }
}

TEST(PanelGames, NobodyFallsBeforeItsTurn) {
    for (const char* scene : {"game_spoon", "game_animal_slide"}) {
        // Without "isKinematic" in the scene, gravity could move the bodies, so the game itself
        // has to hold them until their turn. The height is compared exactly, as even a slight drop
        // counts.
        DealtGame waiting(ChangedScene(scene, "\"isKinematic\": true, ", "").c_str(), 1);
        const float height = waiting.Of(QuilloColors::Red, "holder").transform.Position().y;
        waiting.game.Play(3);
        EXPECT_EQ(waiting.Of(QuilloColors::Red, "holder").transform.Position().y, height) << scene;
    }
}

TEST(PanelGames, NobodyWaitsAtAWindowWithoutAWord) {
    // Gives only two words and two mascots to the ship, so the holders of the others must not be
    // found.
    const DealtGame ship(
        ChangedScene("game_spaceship",
                     "\"with\": { \"words\": [\"noun_moon\", \"noun_rocket\", \"noun_planet\", \"noun_alien\"] }",
                     "\"with\": { \"words\": [\"noun_moon\", \"noun_rocket\"] }, \"QuilloInteractionListHumble\": { "
                     "\"interactions\": [{ \"color\": \"Red\" }, { \"color\": \"Green\" }] }")
            .c_str(),
        1);
    EXPECT_TRUE(ship.game.world.FindObject("Green holder"));
    EXPECT_FALSE(ship.game.world.FindObject("Blue holder"));
}

TEST(PanelGames, AnOpenMenuTakesNoTimeFromTheLookIntoTheGarages) {
    DealtGame garages("game_garages", 1);
    const QuilloColors right = garages.Controller().Acceptable().front().As<QuilloInteraction>()->color;
    // The door of a mascot that is not the answer; any but the right one would do, and Blue steps
    // in when Red is right.
    const auto& door =
        *garages.Of(right == QuilloColors::Red ? QuilloColors::Blue : QuilloColors::Red, "door").Get<Engine::Image>();
    garages.game.Answer(right);
    // A fill of 0 is the open door and 1 the closed one. The menu opens just as the look begins,
    // and its five seconds must not count: a second after it closes the door is still open, and by
    // the next question it is shut.
    garages.game.PlayUntil([&] { return door.fill == 0; });
    garages.game.menu.Pause();
    garages.game.Play(5);
    garages.game.menu.Resume();
    garages.game.Play(1);
    EXPECT_EQ(door.fill, 0);
    garages.PlayUntilInput();
    EXPECT_EQ(door.fill, 1);
}

TEST(PanelGames, TheSpaceJourneyRestsWhileTheMenuIsOpen) {
    DealtGame journey("game_space_journey", 1);
    const auto map = [&] { return journey.game["Map"].transform.Position().y; };
    const float middle = map();
    journey.game.Answer(QuilloColors::Red);
    // Waits until the map has moved half a unit, so that the pause falls in the middle of the
    // journey.
    journey.game.PlayUntil([&] { return map() < middle - 0.5f; });
    const float paused = map();
    journey.game.menu.Pause();
    journey.game.Play(2);
    EXPECT_EQ(map(), paused);
    journey.game.menu.Resume();
    // Reaching the next question shows that the journey goes on after the pause.
    journey.PlayUntilInput();
}

} // namespace
} // namespace Quillo::Games
