/*
 * Tests the spotlight, in which somebody acts out the answer at a station, at three levels. A
 * small scene is played from question to question while the animations are recorded; scenes built
 * in place call the role directly, without turns or a controller; and whole games are played with
 * their own words. Stations hold the place where a mascot waits and the steps to act, and a
 * station can be kept for one mascot.
 */
#include "animation/characters/BobActor.h"
#include "app/Colors.h"
#include "engine/draw/SpriteRenderer.h"
#include "games/PanelGame.h"
#include "games/PlayedGame.h"

namespace Quillo::Games {
namespace {

struct VerbSpotlight : testing::Test {
    PanelGame game{"Verb", ""};

    // Where a mascot waits, and what somebody does from now until the next question.
    std::string Place(const char* mascot) const { return game[mascot].Parent()->name; }
    // Writes down an animation whenever it differs from the one seen before, each followed by a
    // space. The condition given to PlayUntil does the recording, so it looks before it tells
    // whether to stop. The same animation twice in a row appears once.
    std::string ActsUntilInput(const char* who = "Bob") {
        std::string acts, last;
        game.PlayUntil([&] {
            const std::string now = game.Get<BobActor>(who).bob->Skeleton().animation;
            if (now != last) acts += (last = now) + " ";
            const auto& controller = game.Get<Controllers::GameStateController>();
            return controller.IsWaitingForInput() || controller.IsFinished();
        });
        return acts;
    }
};

TEST_F(VerbSpotlight, BobActsAtOneStationAfterTheOther) {
    game.PlayUntilInput();
    EXPECT_EQ(Place("Red"), "Left mascot");
    // Shows the first moment of Idle, which must leave the mascot at the origin of its parent
    // instead of carrying it to a place of its own.
    game.Get<Engine::Animator>("Red").Show("Idle", 0);
    EXPECT_EQ(game["Red"].transform.LocalPosition(), glm::vec3(0)) << "it hops where it waits";
    // Kept as a reference, so the later checks see what the answers have done to the same thing.
    const auto& thing = game.Get<Engine::SpriteRenderer>("Left thing");
    EXPECT_EQ(thing.colour, Colors::Red);
    EXPECT_GT(thing.sortingOrder, 50) << "before the shade";

    // Goes to the game directly and lets ActsUntilInput do the playing, so that no act since the
    // answer is missed.
    game.Answer(QuilloColors::Blue);
    EXPECT_EQ(ActsUntilInput(), "idle_front_bob sad_front_bob idle_front_bob ") << "after the narrator";
    EXPECT_EQ(Place("Red"), "Left mascot");
    EXPECT_EQ(Place("Blue"), "Blue holder") << "the child has another try";

    game.Answer(QuilloColors::Red);
    // The right answer brings the act of the station, joy, and the walk to the next station, where
    // the following question finds Bob idle.
    EXPECT_EQ(ActsUntilInput(), "idle_front_bob jump happy_front_bob walk_bob idle_front_bob ");
    EXPECT_EQ(Place("Blue"), "Right mascot");
    EXPECT_EQ(thing.sortingOrder, 0);
    EXPECT_FALSE(game["Left thing"].IsActiveInScene());
    game.Answer(QuilloColors::Blue);
    EXPECT_EQ(ActsUntilInput(), "idle_front_bob dance happy_front_bob walk_bob idle_front_bob ");
    // Green is the third mascot but there are two stations, so the last one is used again.
    EXPECT_EQ(Place("Green"), "Right mascot") << "there are more questions than stations";
    EXPECT_TRUE(game["Green"].IsActiveInScene());
    game.Answer(QuilloColors::Green);
    EXPECT_EQ(ActsUntilInput("Baby"), "idle_front_bob cry idle_front_bob happy_front_bob idle_front_bob ")
        << "together with Bob, and again at the end";
}

TEST(VerbSpotlightStation, TellsAtOnceOfMisspeltStates) {
    Stage stage(R"({ "objects": [{ "name": "Pool", "Animator": { "layers": [{ "Splash": {} }] },
                                   "StationActor": { "movement": ".", "steps": [{ "state": "Splash" }, { "state": "Spalsh" }] } }] })");
    // A single frame is enough: the misspelt state is reported before any step is acted, and the
    // first step, spelt correctly, leaves no message.
    stage.Frame();
    EXPECT_EQ(stage.TakeLog(),
              std::vector<std::string>{"Animator of Pool has no state \"Spalsh\"; did you mean \"Splash\"?"});
}

TEST(VerbSpotlightStation, IsMissedWithoutACrash) {
    Stage stage(
        R"({ "objects": [{ "name": "Spotlight", "NarratorActor": {}, "VerbSpotlightActor": { "narratorActor": "." } }] })");
    // The scene lists no stations, so offering a mascot has to end in an exception that can be
    // caught.
    EXPECT_THROW(stage.Get<SpotlightRole>().Set({QuilloInteraction{}}, {}, {}), std::logic_error);
}

TEST(VerbSpotlightStation, IsKeptForItsMascotAlone) {
    // Blue finds the station kept for it and jumps. Yellow has none of its own, and Tiger is kept
    // for Green, so Yellow must not lead to the dance there.
    Stage stage(R"({ "objects": [
        { "name": "Spotlight", "AudioSource": {}, "NarratorActor": { "narratorPlayer": "." },
          "VerbSpotlightActor": { "bobActor": "Bob", "narratorActor": ".", "quilloAssets": "Mascots", "stations": ["Car", "Tiger"] } },
        { "name": "Bob", "AudioSource": {}, "Skeleton": { "asset": "skeletons/child.json" }, "SkeletonHolder": { "skeletonObject": "." },
          "BobActor": { "bob": ".", "bobPlayer": "." } },
        { "name": "Mascots", "QuilloAssetManager": { "blueInteraction": "Blue", "yellowInteraction": "Yellow" } },
        { "name": "Blue", "Rectangle": {} }, { "name": "Yellow", "Rectangle": {} }, { "name": "Waiting", "Rectangle": {} },
        { "name": "Car", "StationActor": { "quilloPlaceholder": "Waiting", "keptFor": "Blue", "steps": [{ "bob": "jump" }] } },
        { "name": "Tiger", "StationActor": { "quilloPlaceholder": "Waiting", "keptFor": "Green", "steps": [{ "bob": "dance" }] } }
    ] })");
    // Runs the routine for a right answer frame by frame and collects the animations seen on the
    // way. A set is enough, as only the presence of an act matters and not its order.
    const auto actsFor = [&](QuilloColors mascot) {
        auto& spotlight = stage.Get<SpotlightRole>();
        const Interaction answer = QuilloInteraction{.color = mascot};
        spotlight.Set({answer}, {}, {});
        // Even a mascot without a station of its own needs a place to wait.
        EXPECT_EQ(stage[Engine::NameOf(mascot)].Parent()->name, "Waiting") << "the child can touch it";
        const auto acting = spotlight.StartRoutine(spotlight.AnimateCorrect(answer, {}));
        std::set<std::string> acts;
        while (acting.IsRunning()) {
            stage.Frame();
            acts.insert(stage.Get<Engine::Skeleton>().animation);
        }
        return acts;
    };
    EXPECT_TRUE(actsFor(QuilloColors::Blue).contains("jump"));
    EXPECT_FALSE(actsFor(QuilloColors::Yellow).contains("dance"));
}

// Small children rather touch the one whom the voice speaks of.
struct WhoActs : PlayedGame, testing::WithParamInterface<std::pair<const char*, const char*>> {};

// The wait is the check itself: it ends when the tap on the person or the doorstep, and not on a
// mascot, has been taken as an answer.
TEST_P(WhoActs, TakesTapsForTheMascot) {
    Play(GetParam().first);
    game.Tap(GetParam().second);
    game.PlayUntil([&] { return !Controller().IsWaitingForInput(); });
}

INSTANTIATE_TEST_SUITE_P(VerbSpotlight, WhoActs,
                         testing::Values(std::pair("game_eat", "Bob"), std::pair("game_cry", "Baby"),
                                         std::pair("game_people", "Doorstep")));

struct VerbSpotlightWash : PlayedGame {};

TEST_F(VerbSpotlightWash, TheMascotsColourChoosesTheThing) {
    const std::map<QuilloColors, const char*> things{{QuilloColors::Red, "Motorbike to wash"},
                                                     {QuilloColors::Blue, "Car to wash"},
                                                     {QuilloColors::Yellow, "Tiger to wash"},
                                                     {QuilloColors::Green, "Elephant to wash"}};
    Play("game_wash");
    // Asks for the right mascot in each turn instead of assuming an order, since the map only
    // tells which thing belongs to which colour.
    for (std::size_t turn = 0; turn < things.size(); ++turn) {
        const QuilloColors mascot = Controller().Acceptable().front().As<QuilloInteraction>()->color;
        const Engine::Transform& thing = game[things.at(mascot)].transform;
        // Has to be read before the answer, because Answer plays on until the next question or the
        // end, and by then the thing has moved more than five units to the left.
        const float before = thing.Position().x;
        Answer(mascot);
        EXPECT_LT(thing.Position().x, before - 5) << Engine::NameOf(mascot);
    }
}

} // namespace
} // namespace Quillo::Games
