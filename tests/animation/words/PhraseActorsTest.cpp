/*
 * Tests the actors that play a phrase: a NounActor that takes on adjectives, sides and directions,
 * and a VerbActor or DynamicVerbActor that moves Bob or a noun standing in for him. The verb takes
 * a noun out of its place in the scene, hangs it under a placeholder and fits its size to it, and
 * Reset sends it home. The fixture shares one scene among the tests of the first two actors. The
 * dynamic verb has a stage of its own, because it needs a game's container for the pause.
 */
#include <gmock/gmock.h>

#include "animation/Frames.h"
#include "animation/words/DynamicVerbActor.h"
#include "app/Colors.h"
#include "engine/scene/GamePause.h"

namespace Quillo::Games {
namespace {

// Frame and Sail are 100 high, and the placeholders are 100 and 200 high but wider than that. So
// the scales expected below show whether height or width was used.
constexpr auto scene = R"({ "objects": [
    { "name": "Words", "Rectangle": { "size": [300, 300] }, "children": [
        { "name": "Ball", "Rectangle": {},
          "NounActor": { "color": "#102030", "imagesToColour": ["Picture"], "boundingBox": "Box", "containerSize": "Frame",
                         "horizontal": "Right" },
          "children": [{ "name": "Frame", "Rectangle": { "size": [100, 100] }, "children": [
              { "name": "Box", "Rectangle": {}, "children": [{ "name": "Picture", "Image": {} }] }] }] },
        { "name": "Lid" }] },
    { "name": "Throw", "Rectangle": {},
      "VerbActor": { "bobSkeleton": "Bob", "defaultObject": "Thing", "subjectPlaceholder": "Here", "objectPlaceholder": "There" },
      "children": [{ "name": "Bob", "Skeleton": { "asset": "skeletons/child.json", "animation": "walk_bob" } }, { "name": "Thing" },
                   { "name": "Here", "position": [50, 0], "Rectangle": { "size": [200, 100] } },
                   { "name": "There", "Rectangle": { "size": [300, 200] } }] },
    { "name": "Kite", "Rectangle": {}, "NounActor": { "boundingBox": "Tail", "containerSize": "Sail", "reversed": true },
      "children": [{ "name": "Sail", "Rectangle": { "size": [100, 100] }, "children": [{ "name": "Tail", "Rectangle": {} }] }] }
] })";

struct PhraseActorsTest : testing::Test {
    Stage stage{scene};
    NounActor& ball = stage.Get<NounActor>();
    VerbActor& verb = stage.Get<VerbActor>();
    Engine::Image& picture = stage.Get<Engine::Image>("Picture");
    Engine::Rectangle& box = stage.Get<Engine::Rectangle>("Box");
    Engine::Transform& frame = stage["Frame"].transform;

    // One frame passes before each test, after the references above have been taken, so the tests
    // begin with a scene that is already running.
    PhraseActorsTest() { stage.Frame(); }
};

TEST_F(PhraseActorsTest, ANounTakesOnItsAdjective) {
    // Applies an adjective and gives the colour of the picture with the scale of the box, so each
    // line below also shows what the adjective left alone.
    const auto become = [&](Adjectives adjective) {
        ball.AdjustForAdjective(Adjective(adjective));
        return std::pair(picture.colour, box.object->transform.LocalScale().x);
    };
    const Engine::Colour own = ball.color;
    // Purple changes neither value here, which leaves the noun's own colour and the usual scale of
    // 0.75. Colour and size are kept apart: Green leaves the 1 that Big has set, and Small leaves
    // the green. Reset takes both back.
    EXPECT_EQ(become(Adjectives::Purple), std::pair(own, 0.75f));
    EXPECT_EQ(become(Adjectives::Big), std::pair(own, 1.0f));
    EXPECT_EQ(become(Adjectives::Green), std::pair(Colors::Green, 1.0f));
    EXPECT_EQ(become(Adjectives::Small), std::pair(Colors::Green, 0.5f));
    ball.Reset();
    EXPECT_EQ(become(Adjectives::Happy), std::pair(own, 0.75f));
}

TEST_F(PhraseActorsTest, ANounLiesAtItsSideAlsoWhenItIsTurned) {
    EXPECT_EQ(stage["Ball"].SiblingIndex(), 0) << "behind the lid, as in the scene";
    EXPECT_EQ(box.upperAnchor, glm::vec2(1, 1));
    // The anchor moves from 1 to 0 while the frame is mirrored with a scale of -1. The two cancel
    // out, so the noun stays at its right side. A second Reverse(true) turns it back, as the call
    // toggles.
    ball.Reverse(true);
    EXPECT_EQ(box.lowerAnchor, glm::vec2(0, 1));
    EXPECT_EQ(frame.LocalScale().x, -1);
    ball.Reverse(true);
    EXPECT_EQ(frame.LocalScale().x, 1);
    ball.Align(HorizontalAlignments::Middle, VerticalAlignments::Bottom);
    EXPECT_EQ(box.pivot, glm::vec2(0.5f, 0));
}

TEST_F(PhraseActorsTest, AMirroredNounIsSoAfterEachReset) {
    // Two rounds are needed: a Reset that merely flipped the present scale would give -1 in the
    // first and 1 in the second.
    for (int i = 0; i < 2; ++i) {
        stage.Get<NounActor>("Kite").Reset();
        EXPECT_EQ(stage["Sail"].transform.LocalScale().x, -1);
    }
}

TEST_F(PhraseActorsTest, ANounTakesThePlaceOfBobAndGoesHome) {
    verb.AcceptSubject(&ball);
    EXPECT_FALSE(stage["Bob"].IsActive());
    EXPECT_EQ(stage["Ball"].Parent().Get(), &stage["Here"]);
    EXPECT_EQ(stage["Ball"].transform.Position(), glm::vec3(50, 0, 0));
    // The scale comes from the heights, 100 / 100 = 1. The widths, 200 / 100, would give 2.
    EXPECT_EQ(frame.LocalScale(), glm::vec3(1)) << "as high as its place";
    verb.Reset();
    EXPECT_TRUE(stage["Bob"].IsActive());
    EXPECT_EQ(stage["Ball"].Parent().Get(), &stage["Words"]);

    verb.AcceptObject(&ball);
    EXPECT_FALSE(stage["Thing"].IsActive());
    // Again by height: 200 / 100 = 2, where the width of 300 would give 3.
    EXPECT_EQ(frame.LocalScale(), glm::vec3(2));
    verb.Reset();
    EXPECT_TRUE(stage["Thing"].IsActive());
    EXPECT_EQ(stage["Ball"].Parent().Get(), &stage["Words"]);
}

TEST_F(PhraseActorsTest, BobActsWithoutASubject) {
    auto& bob = stage.Get<Engine::Skeleton>();
    int steps = 0;
    // The connection is held until the routine has ended, so that the markers of the whole walk
    // are counted.
    const auto counting = bob.marker.Connect([&](const auto&, const auto&) { ++steps; });
    EXPECT_EQ(Frames(stage, verb, verb.Animate()), 180);
    EXPECT_EQ(steps, 2) << "a second later, he walks once";
}

TEST_F(PhraseActorsTest, AThingChangesItsSpeedOnTheWayOrStops) {
    // Makes members of VerbActor that the test couldn't reach otherwise public, without changing
    // what they do.
    struct Thrower : VerbActor {
        using VerbActor::continueMoveTowards;
        using VerbActor::globalSpeed;
        using VerbActor::MoveTowards;
    };
    auto& thrower = stage.Add<Thrower>("Thrower");
    const auto flying = thrower.StartRoutine(thrower.MoveTowards(&stage["Thing"], &stage["Here"], 9.95f));
    stage.Play(1);
    // The speed is read while the thing is moving. One second at 9.95 and one at 19.95 make 29.9,
    // close to the expected 30 and still short of the goal at 50, so the routine is running when
    // it is told to stop.
    thrower.globalSpeed = 19.95f;
    stage.Play(1);
    EXPECT_NEAR(stage["Thing"].transform.Position().x, 30, 0.5);
    thrower.continueMoveTowards = false;
    stage.Frame();
    EXPECT_FALSE(flying.IsRunning());
}

TEST_F(PhraseActorsTest, ANounLooksWhereItGoes) {
    ball.noun = Nouns::Horse;
    // The picture of the horse has to be mirrored to look right, that of the bus doesn't. The
    // Reset in between undoes the mirroring, which would otherwise carry over to the bus.
    ball.LookRight();
    EXPECT_EQ(frame.LocalScale().x, -1);
    ball.Reset();
    ball.noun = Nouns::Bus;
    ball.LookRight();
    EXPECT_EQ(frame.LocalScale().x, 1) << "its picture looks to the right by itself";
}

TEST(DynamicVerb, BobOrWhoeverStandsInForHimActsAgainAndAgain) {
    Stage stage;
    stage.services = stage.world.MakeContainer(); // of a game
    // The state Up lifts Who from 0 to 8 in one second, so half a second into it the height is 4.
    // The second step has no state and moves only Bob's skeleton.
    stage.Load(R"({ "objects": [
        { "name": "Word", "Rectangle": {}, "NounActor": { "boundingBox": "Word", "containerSize": "Word" } },
        { "name": "Jump", "active": false, "AudioSource": {}, "Rectangle": {},
          "Animator": { "layers": [{ "Up": { "seconds": 1, "motions": [{ "object": "Who", "position": [[0, 0, 0], [1, 0, 8]] }] } }] },
          "DynamicVerbActor": { "bob": "Bob", "bobSkeleton": "Bob", "subjectPlaceholder": "Who", "movement": ".", "passing": "Trees",
                                "steps": [{ "bob": "jump", "state": "Up" }, { "bob": "cry" }] },
          "children": [{ "name": "Bob", "Skeleton": { "asset": "skeletons/child.json" }, "SkeletonHolder": { "skeletonObject": "Bob" },
                         "BobActor": { "bob": "Bob", "bobPlayer": "Jump" } },
                       { "name": "Who", "scale": [2, 2], "Rectangle": {} }, { "name": "Trees" }] }
    ] })");
    auto& verb = stage.Get<DynamicVerbActor>("Jump");
    auto& noun = stage.Get<NounActor>();
    const auto& bob = stage.Get<Engine::Skeleton>("Bob");
    const auto height = [&] { return stage["Who"].transform.Position().y; };
    // The routine belongs to the noun, whose object is active, while Jump is still switched off at
    // this point.
    noun.StartRoutine(verb.Animate());
    stage.Frame();
    std::string acts;
    // Takes a sample first and then plays half a second, so the eight samples lie 0 to 3.5 seconds
    // after the first frame. The jump that returns after the crying shows that the steps start
    // over.
    for (int i = 0; i < 8; ++i, stage.Play(0.5)) acts += bob.animation + " ";
    EXPECT_EQ(acts, "jump jump jump cry cry jump jump cry ");
    auto& pause = stage.world.System<Engine::GamePause>();
    pause.Begin();
    // Both values are compared exactly afterwards: in a pause neither the animated height nor the
    // passing trees may move at all.
    const float held = height(), passed = stage["Trees"].transform.Position().x;
    stage.Play(1);
    EXPECT_EQ(height(), held);
    EXPECT_EQ(stage["Trees"].transform.Position().x, passed);
    pause.End();

    stage["Jump"].SetActive(false);
    stage.Frame();
    verb.AcceptSubject(&noun);
    EXPECT_EQ(noun.object->transform.Scale().x, 2 * NounActor::normalSize) << "it is as large as its place";
    stage["Jump"].SetActive(true);
    stage.Play(0.5);
    EXPECT_NEAR(height(), 4, 0.5);
    stage.Play(1);
    // A second after the first half-way point the noun is half way up again, so the state has
    // restarted instead of resting at 8.
    EXPECT_NEAR(height(), 4, 1) << "for the second time";
}

} // namespace
} // namespace Quillo::Games
