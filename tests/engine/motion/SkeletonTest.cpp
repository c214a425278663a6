#include "engine/motion/Skeleton.h"

#include <gtest/gtest.h>

#include "../scene/Journal.h"
#include "engine/base/Json.h"
#include "engine/scene/World.h"

using namespace Engine;

namespace {

constexpr float frame = 0.1f;

std::shared_ptr<SkeletonAsset> ReadSkeleton(std::string_view json) {
    auto asset = std::make_shared<SkeletonAsset>();
    asset->Read(json);
    return asset;
}

class SkeletonTest : public testing::Test {
protected:
    const Asset<SkeletonAsset> bear = ReadSkeleton(R"({
        "parts": [ { "name": "head", "on": "body", "position": [0, 2] }, { "name": "body" } ],
        "animations": {
            "walk": { "seconds": 1, "markers": [ { "time": 0, "name": "go" }, { "time": 0.5, "name": "left" },
                                                 { "time": 1, "name": "right" } ] },
            "nod": { "seconds": 0.4, "parts": { "head": { "turn": [[0, 0], [0.4, 40]] } } } } })");
    World world;
    SceneObject& object = world.scenes.Active().Add("Bear");
    Skeleton& skeleton = object.Add<Skeleton>([&](Skeleton& made) { made.asset = bear; });
    Journal journal;
    std::vector<Connection> hearing;

    void SetUp() override {
        hearing.push_back(skeleton.started.Connect([&](const auto& entry) { journal.Add(entry->name + "!"); }));
        hearing.push_back(skeleton.marker.Connect([&](const auto&, const std::string& name) { journal.Add(name); }));
        hearing.push_back(skeleton.completed.Connect([&](const auto& entry) { journal.Add(entry->name + "."); }));
    }

    std::string After(int frames) {
        while (frames-- > 0) world.Frame(frame);
        return journal.Take();
    }
};

TEST_F(SkeletonTest, TellsStartMarkersAndEveryEndInTheirOrder) {
    EXPECT_EQ(skeleton.Set(0, "walk", true)->seconds, 1);
    EXPECT_EQ(journal.Take(), "");
    EXPECT_EQ(After(1), "walk! go");
    EXPECT_EQ(After(3), "");
    EXPECT_EQ(After(1), "left");
    EXPECT_EQ(After(5), "right walk.");
    EXPECT_EQ(After(1), "go");
    world.Frame(0.3f);
    skeleton.timeScale = 10;
    world.Frame(0.3f);
    EXPECT_EQ(journal.Take(), "left right walk. go left right walk. go left right walk. go");
    skeleton.timeScale = 0;
    EXPECT_EQ(After(20), "");
}

TEST_F(SkeletonTest, QueuesBehindWhatItDoes) {
    skeleton.Queue(0, "nod", false, 0.2f);
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(After(1), "nod!");
    EXPECT_EQ(After(4), "nod.");
    EXPECT_EQ(After(10), "");

    skeleton.Set(0, "nod", true);
    EXPECT_EQ(After(6), "nod! nod.");
    skeleton.Queue(0, "walk", false, 0.1f);
    EXPECT_EQ(After(2), "nod.");
    EXPECT_EQ(skeleton.animation, "nod");
    EXPECT_EQ(After(1), "walk! go");
    EXPECT_EQ(skeleton.animation, "walk");
}

TEST_F(SkeletonTest, AHandlerMaySwitchHoldOrHide) {
    int choice = 0;
    const Connection connection = skeleton.marker.Connect([&](const auto&, const std::string& name) {
        if (name != "go") return;
        switch (choice++) {
        case 0: skeleton.Set(0, "nod", false); break;
        case 1: skeleton.timeScale = 0; break;
        case 2: skeleton.ClearAll(); break;
        case 3: object.SetActive(false); break;
        }
    });
    const auto walk = [&](float seconds) {
        skeleton.Set(0, "walk", true);
        world.Frame(seconds);
        return journal.Take();
    };
    EXPECT_EQ(walk(0.33f), "walk! go");
    EXPECT_EQ(After(5), "nod! nod.");
    EXPECT_EQ(walk(0.33f), "walk! go");
    skeleton.timeScale = 4;
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(walk(0.33f), "walk! go");
    EXPECT_EQ(After(5), "");
    EXPECT_EQ(walk(0.33f), "walk! go");

    skeleton.timeScale = 1;

    // A switch while it is hidden counts once it is shown.
    skeleton.Set(0, "nod", false);
    EXPECT_EQ(After(9), "");
    object.SetActive(true);
    EXPECT_EQ(After(1), "nod!");
}

TEST_F(SkeletonTest, WhatItDoesNotKnowDoesNoHarm) {
    skeleton.Set(0, "nod", true);
    EXPECT_EQ(skeleton.Set(0, "fly", true)->seconds, 0);
    EXPECT_EQ(skeleton.Queue(0, "fly", true)->seconds, 0);
    EXPECT_EQ(After(4), "nod! nod.");
}

TEST(SkeletonAsset, NamesAllMistakesOfAFile) {
    try {
        ReadSkeleton(R"({ "parts": [ { "name": "body", "on": "boddy" }, { "name": "a", "on": "b" },
                                                  { "name": "b", "on": "a", "color": 1 } ],
            "animations": { "walk": { "markers": [ { "time": 1, "name": "step" } ], "parts": { "leg": {} } } } })");
        FAIL();
    } catch (const JsonError& error) {
        EXPECT_STREQ(error.what(),
                     "parts[2] has no field \"color\"\n"
                     "parts[0].on names no part; did you mean \"body\"?\n"
                     "parts carry one another in a circle\n"
                     "animations.walk needs \"seconds\" above 0\n"
                     "animations.walk cannot have \"step\" at 1: markers go from 0 to its end\n"
                     "animations.walk.parts.leg names no part");
    }
}

} // namespace
