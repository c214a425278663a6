/*
 * Plays the animations of a small bear and checks both what it tells and where its parts are
 * drawn. The fixture writes the bear's files, then notes each start as "walk!", each marker by its
 * name and each completion as "walk." in one journal. Places are checked by drawing into a hidden
 * window and looking at the colour of a pixel, so these checks cover posing and drawing together.
 * The remaining cases deal with skins, parts drawn apart, followers and files that are missing or
 * wrong.
 */
#include "engine/motion/Skeleton.h"

#include <gmock/gmock.h>

#include "../scene/Journal.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/motion/BoneFollower.h"
#include "engine/motion/SkeletonParts.h"
#include "support/AssetsFolder.h"
#include "support/FailureOf.h"
#include "support/Screen.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

constexpr float frame = 0.1f;

class SkeletonTest : public testing::Test {
protected:
    SkeletonTest() {
        assets.Put("square.svg", R"(<svg viewBox="0 0 100 100"><rect width="100" height="100" fill="#00f"/></svg>)");
        // The arm has no picture and sits at the origin; the paw hangs on it at (2, 0). Turning
        // the arm by 90 degrees therefore carries the visible square to (0, 2), which many cases
        // rely on.
        assets.Put("bear.json", R"({
            "parts": [ { "name": "paw", "on": "arm", "position": [2, 0], "picture": "square.svg" }, { "name": "arm" } ],
            "skins": { "pirate": { "paw": null, "arm": "square.svg" } },
            "animations": {
                "walk": { "seconds": 1, "markers": [ { "time": 0, "name": "go" }, { "time": 0.5, "name": "left" },
                                                     { "time": 1, "name": "right" } ] },
                "hide": { "seconds": 1, "parts": { "arm": { "turn": [[0, 90]] }, "paw": { "alpha": [[0, 0]] } } },
                "wave": { "seconds": 0.4, "parts": { "arm": { "turn": [[0, 0], [0.4, 90]] } } } } })");
        bear.asset = Asset<SkeletonAsset>::Named("bear.json");
        hearing.push_back(bear.started.Connect([&](const auto& entry) { journal.Add(entry->name + "!"); }));
        hearing.push_back(bear.marker.Connect([&](const auto&, const std::string& name) { journal.Add(name); }));
        hearing.push_back(bear.completed.Connect([&](const auto& entry) { journal.Add(entry->name + "."); }));
    }

    std::string After(int frames) {
        while (frames-- > 0) stage.world.Frame(frame);
        return journal.Take();
    }

    // Draws the stage without letting time pass, so a change can be looked at before the next
    // frame. Only the blue square counts: where something else covers it, the answer is no.
    bool IsSeenAt(glm::vec2 point) {
        Drawing& drawing = stage.world.System<Drawing>();
        Window& window = HiddenWindow();
        drawing.screenSize = window.ScreenSize();
        drawing.Draw(window);
        const Pixels picture = window.TakePicture();
        window.Show();
        return ColourAt(picture, drawing.MainView() * point) == "#0000ff";
    }

    AssetsFolder assets;
    Stage stage;
    Skeleton& bear = stage.Add<Skeleton>("Bear");
    Journal journal;
    std::vector<Connection> hearing;
};

TEST_F(SkeletonTest, TellsStartMarkersAndEveryEndInTheirOrder) {
    EXPECT_EQ(bear.Set(0, "walk", true)->seconds, 1);
    // Setting an animation tells nothing yet; the start and the marker at 0 come with the next
    // frame.
    EXPECT_EQ(journal.Take(), "");
    EXPECT_EQ(After(1), "walk! go");
    EXPECT_EQ(After(3), "");
    EXPECT_EQ(After(1), "left");
    // The marker at the very end comes before the completion. The "go" at 0 of the next pass waits
    // for the frame that enters that pass.
    EXPECT_EQ(After(5), "right walk.");
    EXPECT_EQ(After(1), "go");
    stage.world.Frame(0.3f);
    bear.timeScale = 10;
    stage.world.Frame(0.3f);
    // The time goes from 1.4 to 1.4 + 0.3 * 10 = 4.4 in a single frame. That crosses three ends,
    // and every marker on the way is told, in order.
    EXPECT_EQ(journal.Take(), "left right walk. go left right walk. go left right walk. go");
    bear.timeScale = 0;
    EXPECT_EQ(After(20), "");
}

TEST_F(SkeletonTest, QueuesBehindWhatItDoes) {
    // With nothing to wait for, only the delay counts: 0.2 seconds are over in the second frame.
    bear.Queue(0, "wave", false, 0.2f);
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(After(1), "wave!");
    EXPECT_EQ(After(4), "wave.");
    EXPECT_EQ(After(10), "");

    bear.Set(0, "wave", true);
    EXPECT_EQ(After(6), "wave! wave.");
    bear.Queue(0, "walk", false, 0.1f);
    // The loop is 0.6 seconds in, so its second pass ends at 0.8. The queued animation waits for
    // that end and then for its delay of 0.1, so "wave" is still the current one here.
    EXPECT_EQ(After(2), "wave.");
    EXPECT_EQ(bear.animation, "wave");
    EXPECT_EQ(After(1), "walk! go");
    EXPECT_EQ(bear.animation, "walk");
}

TEST_F(SkeletonTest, AHandlerMaySwitchHoldClearOrHide) {
    int choice = 0;
    // Each "go" makes the next choice, so the four walks below meet the four cases in turn.
    const Connection connection = bear.marker.Connect([&](const auto&, const std::string& name) {
        if (name != "go") return;
        switch (choice++) {
        case 0: bear.Set(0, "wave", false); break;
        case 1: bear.timeScale = 0; break;
        case 2: bear.ClearAll(); break;
        case 3: bear.object->SetActive(false); break;
        }
    });
    const auto walk = [&] {
        bear.Set(0, "walk", true);
        // One long frame that would pass "left" at 0.5 as well. Whatever the handler does at "go"
        // must keep that marker from being told.
        stage.world.Frame(0.6f);
        return journal.Take();
    };
    EXPECT_EQ(walk(), "walk! go");
    EXPECT_EQ(After(5), "wave! wave.");
    EXPECT_EQ(walk(), "walk! go");
    // The handler left the bear held, and without this the next walk would not move on.
    bear.timeScale = 1;
    EXPECT_EQ(walk(), "walk! go");
    EXPECT_EQ(After(5), "");
    EXPECT_EQ(walk(), "walk! go");

    // A switch while it is hidden counts once it is shown.
    bear.Set(0, "wave", false);
    EXPECT_EQ(After(9), "");
    bear.object->SetActive(true);
    EXPECT_EQ(After(1), "wave!");
}

TEST_F(SkeletonTest, ShowsItsPartsInTheirPose) {
    EXPECT_TRUE(IsSeenAt({2, 0}));
    bear.Set(0, "wave", false);
    After(10);
    EXPECT_TRUE(IsSeenAt({0, 2}));
    EXPECT_FALSE(IsSeenAt({2, 0}));
    bear.ClearAll();
    After(1);
    // Clearing the animations keeps the pose they had reached; ResetPose is what brings back the
    // one of the file.
    EXPECT_TRUE(IsSeenAt({0, 2}));
    bear.flipY = true;
    EXPECT_TRUE(IsSeenAt({0, -2}));
    bear.ResetPose();
    EXPECT_TRUE(IsSeenAt({2, 0}));

    // From one animation to the next it moves softly.
    bear.Set(0, "wave", false);
    After(10);
    // "walk" moves no parts, so the arm goes back to rest. After 0.01 seconds the paw is still at
    // its old place, after 0.11 between the two, and after 0.21 it has arrived.
    bear.Set(0, "walk", false);
    stage.world.Frame(0.01f);
    EXPECT_TRUE(IsSeenAt({0, -2}));
    After(1);
    EXPECT_FALSE(IsSeenAt({0, -2}) || IsSeenAt({2, 0}));
    After(1);
    EXPECT_TRUE(IsSeenAt({2, 0}));
}

TEST_F(SkeletonTest, AnotherSkinHasOtherPictures) {
    bear.SetSkin("pirate");
    // The pirate has no paw but a picture on the arm, which sits at the origin.
    EXPECT_TRUE(IsSeenAt({0, 0}));
    EXPECT_FALSE(IsSeenAt({2, 0}));
    bear.SetSkin("pilot");
    // An unknown skin is reported and brings back the pictures of the parts themselves, not those
    // of the skin worn before.
    EXPECT_TRUE(IsSeenAt({2, 0}));
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("Skeleton of Bear has no skin \"pilot\""));
}

TEST_F(SkeletonTest, TakesAPoseAtOnceAndShowsHiddenPartsWhereTheyAre) {
    bear.Set(0, "hide", false);
    bear.ResetPose();
    // No frame has passed, so the animation that was set has not touched the pose yet.
    EXPECT_TRUE(IsSeenAt({2, 0}));
    bear.ApplyPose();
    // ApplyPose takes on the animation without time passing and without telling of a start. The
    // arm is turned and the paw has alpha 0, so it shows at neither place.
    EXPECT_FALSE(IsSeenAt({2, 0}) || IsSeenAt({0, 2}));
    EXPECT_EQ(journal.Take(), "");
    bear.ResetVisibility();
    // Only the hiding is undone; the arm stays turned.
    EXPECT_TRUE(IsSeenAt({0, 2}));
}

TEST_F(SkeletonTest, DrawsAPartInAPlaceOfItsOwn) {
    assets.Put("wall.svg", R"(<svg viewBox="0 0 900 900"><rect width="900" height="900" fill="#f00"/></svg>)");
    SpriteRenderer& wall = stage.Add<SpriteRenderer>("Wall");
    wall.sprite = Asset<Sprite>::Named("wall.svg");
    wall.sortingOrder = 1;
    // The wall lies in front of the whole bear.
    EXPECT_FALSE(IsSeenAt({2, 0}));
    SkeletonParts& apart = bear.object->Add<SkeletonParts>([](SkeletonParts& made) { made.parts = {"paw", "pow"}; });
    // The unknown name is reported and doesn't keep the paw from being drawn apart.
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("SkeletonParts of Bear finds no part \"pow\""));
    apart.sortingOrder = 2;
    EXPECT_TRUE(IsSeenAt({2, 0}));
    apart.SetEnabled(false);
    // Once disabled, the paw is drawn with the bear again and so behind the wall, until the wall
    // itself moves back.
    EXPECT_FALSE(IsSeenAt({2, 0}));
    wall.sortingOrder = -1;
    EXPECT_TRUE(IsSeenAt({2, 0}));
}

TEST_F(SkeletonTest, CarriesWhatFollowsAPart) {
    bear.object->transform.SetPosition({1, 1, 0});
    BoneFollower& ball = stage.Add<BoneFollower>("Ball");
    ball.object->transform.SetPosition({0, 0, 5});
    ball.skeleton = &bear;
    ball.part = "paw";
    After(1);
    // The paw is at (1, 1) + (2, 0). The follower takes over x and y and keeps its own z of 5.
    EXPECT_EQ(ball.object->transform.Position(), glm::vec3(3, 1, 5));
    bear.Set(0, "wave", false);
    After(9);
    EXPECT_TRUE(NearlyEqual(ball.object->transform.Position(), {1, 3, 5}));
    EXPECT_NEAR(ball.object->transform.Rotation().z, 90, 0.01);
    ball.SetEnabled(false);
    bear.ResetPose();
    After(1);
    EXPECT_TRUE(NearlyEqual(ball.object->transform.Position(), {1, 3, 5}));
    bear.object->transform.SetPosition({2, 1, 0});
    ball.SetEnabled(true);
    // The finished "wave" has turned the arm again in the frame after ResetPose, so the paw is at
    // (2, 1) + (0, 2). Enabling the follower moves it there without waiting for a frame.
    EXPECT_TRUE(NearlyEqual(ball.object->transform.Position(), {2, 3, 5})) << "at once";
}

TEST_F(SkeletonTest, FindsFurtherAnimationsInFilesOfTheirOwn) {
    // An animation that bear.json lacks is looked up by its name in a folder called like that
    // file.
    assets.Put("bear/nap.json", R"({ "seconds": 0.2, "markers": [ { "time": 0.1, "name": "snore" } ] })");
    assets.Put("bear/fall.json", R"({ "seconds": 0, "parts": { "pow": {} } })");
    bear.Set(0, "nap", false);
    EXPECT_EQ(After(2), "nap! snore nap.");
    // The file is refused for its length, so the animation counts as missing and the entry handed
    // back has no length.
    EXPECT_EQ(bear.Set(0, "fall", false)->seconds, 0);
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre(testing::HasSubstr("needs \"seconds\" above 0"),
                                                      "Skeleton of Bear has no animation \"fall\""));
}

TEST_F(SkeletonTest, WhatIsMissingDoesNoHarm) {
    bear.Set(0, "wave", true);
    // Even an unknown name gives an entry that can be read, and the animation that is running goes
    // on undisturbed.
    EXPECT_EQ(bear.Set(0, "fly", true)->seconds, 0);
    EXPECT_EQ(bear.Queue(0, "fly", true)->seconds, 0);
    EXPECT_EQ(After(4), "wave! wave.");
    EXPECT_EQ(stage.TakeLog(), std::vector<std::string>(2, "Skeleton of Bear has no animation \"fly\""));

    assets.Put("broken.json", "{");
    for (const char* file : {"missing.json", "broken.json"}) {
        bear.asset = Asset<SkeletonAsset>::Named(file);
        bear.Set(0, "wave", true);
        // Two frames after setting an animation there is still one message for each file, not one
        // for each frame.
        After(2);
        EXPECT_THAT(stage.TakeLog(),
                    testing::ElementsAre(testing::AllOf(testing::StartsWith("Skeleton of Bear can't be shown: "),
                                                        testing::HasSubstr(file))));
    }
}

TEST(SkeletonAsset, NamesAllMistakesOfAFile) {
    const std::string failure = FailureOf([] {
        SkeletonAsset().Read(R"({
            "parts": [ { "name": "body", "on": "boddy" }, { "name": "a", "on": "b" },
                       { "name": "b", "on": "a", "color": 1 } ],
            "skins": { "winter": { "boddy": null } },
            "animations": { "walk": { "markers": [ { "time": 1, "name": "step" } ], "parts": { "leg": {} } } } })");
    });
    // Reading goes on after a mistake, so that one message holds them all. A suggestion is made
    // only where a similar name exists, as for "boddy" but not for "leg". The marker at 1 is
    // refused since "walk" gives no length, and the circle of "a" and "b" is named once.
    EXPECT_EQ(failure,
              "parts[2] has no field \"color\"\n"
              "parts[0].on names no part; did you mean \"body\"?\n"
              "parts carry one another in a circle\n"
              "skins.winter.boddy names no part; did you mean \"body\"?\n"
              "animations.walk needs \"seconds\" above 0\n"
              "animations.walk cannot have \"step\" at 1: markers go from 0 to its end\n"
              "animations.walk.parts.leg names no part");
}

} // namespace
