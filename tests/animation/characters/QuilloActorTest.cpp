/*
 * Tests the actor that puts coloured mascots into holders, shows them, moves them and plays clips.
 * The scene offers three holders and mascots in two colours, and the fixture fills the first two
 * holders, so each test begins from the same arrangement. Most movements need a current mascot,
 * which a test chooses first with SetCurrentQuillo. Routines that wait for a movement or a clip
 * must end with it, hold during a pause, and not hang when it can no longer end.
 */
#include "animation/characters/QuilloActor.h"

#include <gmock/gmock.h>

#include "animation/Frames.h"
#include "engine/draw/Rectangle.h"
#include "support/Sounds.h"

namespace Quillo::Games {
namespace {

using testing::ElementsAre;

// The mascots have no size of their own; their anchors from 0 to 1 stretch them over the parent.
// There is no green one, which a test below relies on. The places a, b and c bend the curved way.
constexpr auto scene = R"({
    "templates": {
        "mascot": { "name": "{colour}", "active": false, "QuilloColor": { "cubeColor": "{colour}" },
                    "Rectangle": { "size": [0, 0], "lowerAnchor": [0, 0], "upperAnchor": [1, 1] } },
        "holder": { "name": "{name}", "position": [0, 0, -2], "Rectangle": { "size": [120, 80] } }
    },
    "objects": [
        { "name": "Panel", "Rectangle": { "size": [6, 2] }, "AudioSource": {},
          "QuilloActor": { "quilloHolders": ["1", "2", "3"], "quilloAssets": "Mascots", "quilloPlayer": ".",
                           "quilloCanvas": "Canvas", "bezierPositions": ["a", "b", "c"] },
          "children": [{ "template": "holder", "with": { "name": "1" } }, { "template": "holder", "with": { "name": "2" } },
                       { "template": "holder", "with": { "name": "3" } }] },
        { "name": "Mascots", "QuilloAssetManager": { "redInteraction": "Red", "blueInteraction": "Blue" },
          "children": [{ "template": "mascot", "with": { "colour": "Red" } },
                       { "template": "mascot", "with": { "colour": "Blue" } }] },
        { "name": "a", "position": [0, 4] }, { "name": "b", "position": [4, 4] }, { "name": "c", "position": [4, 0] },
        { "name": "Canvas" }
    ] })";

struct QuilloActorTest : testing::Test {
    Stage stage{scene};
    QuilloActor& quillos = stage.Get<QuilloActor>();
    const Interaction red = QuilloInteraction{.color = QuilloColors::Red};
    const Interaction blue = QuilloInteraction{.color = QuilloColors::Blue};

    // Blue goes into holder 1 and red into holder 2, while holder 3 stays empty.
    QuilloActorTest() { quillos.QuilloSetter({blue, red}, 2, true); }

    glm::vec3 Place(std::string_view name) { return stage[name].transform.Position(); }
    // Writes a dash for each hidden holder, so "-2-" means that the second one is seen alone.
    std::string Shown() {
        std::string names;
        for (const char* name : {"1", "2", "3"}) names += stage[name].IsActive() ? name : "-";
        return names;
    }
};

TEST_F(QuilloActorTest, PutsMascotsIntoTheirHolders) {
    // The size is that of the holder, since the mascot is stretched over it.
    EXPECT_EQ(stage["Panel/1/Blue"].Get<Engine::Rectangle>()->Area().Size(), glm::vec2(120, 80));
    EXPECT_TRUE(stage["Panel/2/Red"].IsActive());
    EXPECT_EQ(stage["3"].ChildCount(), 0);
    // The template puts the holders at a depth of -2, so it is the actor that has brought this one
    // to 0.
    EXPECT_EQ(Place("1").z, 0);
}

TEST_F(QuilloActorTest, LeavesThePlacesWithoutAWordEmpty) {
    // Two colours but one word: the result still has an entry for each of the three holders, and
    // those without a word are empty.
    const Units words = quillos.InOrderOfPlaces({blue, red}, {Noun(Nouns::Dog)});
    EXPECT_EQ(words.size(), 3);
    EXPECT_EQ(words[0], Unit(Noun(Nouns::Dog)));
    EXPECT_FALSE(words[1]);
}

TEST_F(QuilloActorTest, ShowsTheChosenMascotAlone) {
    quillos.TurnOnQuilloOnly(red);
    EXPECT_EQ(Shown(), "-2-");
    EXPECT_EQ(quillos.GetQuilloColor(), Colors::Red);

    quillos.RemoveCurrentQuilloHolder();
    stage.Frame();
    quillos.TurnOnAllQuillos(true);
    quillos.QuillosToCanvas();
    // Even after a holder was removed, three places are counted, and the third position belongs to
    // holder 3.
    quillos.SetQuilloPositions({{1, 1, 0}, {2, 2, 0}, {3, 3, 0}});
    quillos.AddRigidBody2d(true);
    EXPECT_EQ(Place("3"), glm::vec3(3, 3, 0));
    EXPECT_EQ(quillos.currentQuilloHolder.Get(), &stage["3"]);
    EXPECT_EQ(quillos.TotalQuillos(), 3);
}

TEST_F(QuilloActorTest, AMissingMascotIsLoggedAndDoesNoHarm) {
    // No green mascot exists, so the calls below find nothing to work on. They must return
    // defaults, black and Red, and both moves must end without taking a frame. The two moves leave
    // a single message between them.
    quillos.TurnOnQuilloOnly(QuilloInteraction{.color = QuilloColors::Green});
    quillos.TurnOnQuilloButton(true);
    quillos.ChangeQuilloSprite(nullptr);
    quillos.RemoveCurrentQuillo();
    EXPECT_EQ(quillos.GetQuilloColor(), Engine::Colour::Bytes(0, 0, 0));
    EXPECT_EQ(quillos.GetCubeColor(), QuilloColors::Red);
    EXPECT_EQ(quillos.GetCubeColor(), QuilloColors::Red);
    EXPECT_EQ(Frames(stage, quillos, quillos.MoveQuilloToPosition(&stage["a"])), 0);
    EXPECT_EQ(Frames(stage, quillos, quillos.QuilloBezierMovement()), 0);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("QuilloActor of Panel: no mascot for Cube Interaction: Green",
                                             "QuilloActor of Panel: no mascot to tell the colour of",
                                             "QuilloActor of Panel moves nothing"));
}

TEST_F(QuilloActorTest, MovesStraightAtItsSpeed) {
    // The goal is at 4 and the way ends within half a unit of it, which leaves 3.5. A speed of 0
    // behaves like 4 units a second: 53 frames of 4/60 make 3.53. At 6, 36 frames of 6/60 make
    // 3.6. With exactly set, the mascot is put on the goal at the end, in the same number of
    // frames.
    const struct {
        float speed;
        bool exactly;
        int frames; // for 3.5 units
        float y;
    } cases[] = {{0, false, 53, 3.53f}, {0, true, 53, 4}, {6, false, 36, 3.6f}};
    quillos.SetCurrentQuillo(red);
    for (const auto& [speed, exactly, frames, y] : cases) {
        stage["2"].transform.SetPosition({0, 0, 0});
        quillos.movementSpeed = speed;
        quillos.toExactPosition = exactly;
        EXPECT_NEAR(Frames(stage, quillos, quillos.MoveQuilloToPosition(&stage["a"])), frames, 1);
        EXPECT_NEAR(Place("2").y, y, 0.05);
    }
}

TEST_F(QuilloActorTest, ComesBackFromAboveToItsPlace) {
    quillos.SetCurrentQuillo(red);
    const auto move = quillos.StartRoutine(quillos.MoveQuilloUpAndDown({0, 2, 0}));
    float highest = 0;
    stage.PlayUntil([&] {
        highest = std::max(highest, Place("2").y);
        return !move.IsRunning();
    });
    // The turn comes half a unit before the height of 2, as with the straight way, but the return
    // ends exactly at the start.
    EXPECT_NEAR(highest, 1.5, 0.1);
    EXPECT_EQ(Place("2"), glm::vec3(0));
}

TEST_F(QuilloActorTest, BendsItsWayAndHoldsStillWhilePaused) {
    quillos.SetCurrentQuillo(red);
    const auto move = quillos.StartRoutine(quillos.QuilloBezierMovement());
    const auto waiting = quillos.StartRoutine(quillos.QuilloIsAnimating());
    for (int i = 0; i < 20; ++i) stage.Frame();
    // Half of the way after 20 frames. The curve is cubic and begins at the mascot's own place, 0,
    // 0: at one half, a and b weigh 3/8 and c weighs 1/8, so x is 1.5 + 0.5 = 2 and y is 1.5 + 1.5
    // = 3.
    EXPECT_EQ(Place("2"), glm::vec3(2, 3, 0));
    quillos.Pause();
    stage.Play(1);
    EXPECT_EQ(Place("2"), glm::vec3(2, 3, 0));
    quillos.Resume();
    // With the 20 before the pause this makes 39 of 40 steps, so the mascot is close to c but not
    // there, and whoever waits is still waiting.
    for (int i = 0; i < 19; ++i) stage.Frame();
    EXPECT_TRUE(waiting.IsRunning());
    EXPECT_NEAR(Place("2").x, 4, 0.1);
    EXPECT_NE(Place("2"), Place("c"));
    stage.Frame();
    stage.Frame();
    EXPECT_FALSE(move.IsRunning() || waiting.IsRunning());
}

TEST_F(QuilloActorTest, NobodyWaitsForAMoveThatCannotEnd) {
    quillos.SetCurrentQuillo(red);
    quillos.StartRoutine(quillos.MoveQuilloToPosition(&stage["a"]));
    // The mascot's holder goes away in the middle of the move. If the move still counted as under
    // way, QuilloIsAnimating would wait without end.
    quillos.RemoveCurrentQuilloHolder();
    stage.Frame();
    stage.Frame();
    EXPECT_EQ(Frames(stage, quillos, quillos.QuilloIsAnimating()), 0);
    stage.TakeLog();

    quillos.SetCurrentQuillo(blue);
    quillos.StartRoutine(quillos.MoveQuilloToPosition(&stage["a"]));
    // Switching the actor off and on breaks off the move in another way, with the same demand.
    quillos.object->SetActive(false);
    quillos.object->SetActive(true);
    EXPECT_EQ(Frames(stage, quillos, quillos.QuilloIsAnimating()), 0);
}

TEST_F(QuilloActorTest, ReachesTheEdgeOfItsPanel) {
    quillos.SetCurrentQuillo(red);
    const auto waiting = quillos.StartRoutine(quillos.QuilloReachedEdgeOfScreen());
    // The panel is 6 wide around 0, so its edge is at 3, and touching it is enough.
    for (const auto& [x, isRunning] : {std::pair(2.9f, true), std::pair(3.0f, false)}) {
        stage["2"].transform.SetLocalPosition({x, 0, 0});
        stage.Frame();
        EXPECT_EQ(waiting.IsRunning(), isRunning) << x;
    }
}

TEST_F(QuilloActorTest, WaitsForItsClipThroughAPause) {
    EXPECT_EQ(Frames(stage, quillos, quillos.PlayClip(ToneClip(1), false)), 2);
    EXPECT_NEAR(Frames(stage, quillos, quillos.PlayClip(ToneClip(1), true)), 61, 1);

    const auto playing = quillos.StartRoutine(quillos.PlayClip(ToneClip(1), true));
    // Half a second is played before the pause and 0.6 after it, together more than the clip's one
    // second; the 2 seconds between don't count.
    stage.Play(0.5);
    quillos.Pause();
    stage.Play(2);
    EXPECT_TRUE(playing.IsRunning());
    quillos.Resume();
    stage.Play(0.6);
    EXPECT_FALSE(playing.IsRunning());
}

} // namespace
} // namespace Quillo::Games
