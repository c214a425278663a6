/*
 * Moves a car along a spline and checks its place after a given time, what it does at the ends and
 * how often it tells of reaching one. The fixture counts those signals and hands back the car's x
 * in the world. A last case checks the length and the points of a spline by itself.
 */
#include "engine/motion/SplineFollower.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

using namespace Engine;

namespace {

class SplineFollowerTest : public testing::Test {
protected:
    // The path is 4 units long in the world, from x = 1 to x = 5.
    Stage stage{R"({ "objects": [
        { "name": "Path", "position": [1, 2], "scale": [2, 1], "Spline": { "points": [[0, 0], [1, 0], [2, 0]] } },
        { "name": "Car", "position": [0, 0, 7], "SplineFollower": { "spline": "Path" } } ] })"};
    SplineFollower& car = stage.Get<SplineFollower>();
    int ends = 0;
    const Connection hearing = car.endReached.Connect([this] { ++ends; });

    float After(double seconds) {
        stage.Play(seconds);
        return stage["Car"].transform.Position().x;
    }
};

TEST_F(SplineFollowerTest, GoesAtItsSpeedAndHolds) {
    EXPECT_EQ(After(1), 0);
    car.Prepare();
    // Prepare puts it at the beginning of the path without starting it, and its own z of 7 is
    // kept.
    EXPECT_EQ(stage["Car"].transform.Position(), glm::vec3(1, 2, 7));
    car.Play();
    EXPECT_NEAR(After(0.5), 2, 0.05);
    car.Pause();
    EXPECT_FALSE(car.IsPlaying());
    EXPECT_NEAR(After(1), 2, 0.05);
    car.Play();
    EXPECT_NEAR(After(0.5), 3, 0.05);
    car.speed = 2;
    // Until now 1 unit took 0.5 seconds; at speed 2 it takes 0.25.
    EXPECT_NEAR(After(0.25), 4, 0.1);
    car.resetOnStop = true;
    car.Stop();
    EXPECT_EQ(After(0), 1);
}

TEST_F(SplineFollowerTest, DoesWhatItShallAtTheEnds) {
    const struct {
        PathEnd atEnd;
        float place;
        int ends;
        bool isPlaying;
    } rows[] = {{PathEnd::Stop, 5, 1, false}, {PathEnd::Loop, 2, 2, true}, {PathEnd::PingPong, 2, 2, true}};
    for (const auto& row : rows) {
        SCOPED_TRACE(NameOf(row.atEnd));
        // Stopping with this set brings the car back to the beginning for each row. It is switched
        // off afterwards, or the row that stops at the end would jump back from 5 to 1.
        car.resetOnStop = true;
        car.Stop();
        car.resetOnStop = false;
        car.atEnd = row.atEnd;
        ends = 0;
        car.Play();
        // In 4.5 seconds it covers 9 units of a path of 4. Loop starts over twice and PingPong
        // goes there and back, so both have 1 unit left and are at x = 2.
        EXPECT_NEAR(After(4.5), row.place, 0.05);
        EXPECT_EQ(ends, row.ends);
        EXPECT_EQ(car.IsPlaying(), row.isPlaying);
    }
}

TEST_F(SplineFollowerTest, StaysWhereItIsStoppedAtAnEnd) {
    car.atEnd = PathEnd::Loop;
    const Connection stopping = car.endReached.Connect([this] { car.Stop(); });
    car.Play();
    // 3 seconds are enough for 6 units, but a stop from within the signal holds the car at the end
    // instead of letting it wrap.
    EXPECT_EQ(After(3), 5);
    car.Play();
    EXPECT_NEAR(After(0.5), 2, 0.05);
    car.speed = 1000;
    After(0.1);
    // At this speed one frame would go round many times. The stop at the first end drops the rest,
    // so just one more is counted.
    EXPECT_EQ(ends, 2);
}

TEST(Spline, GoesThroughItsPointsAndIsAsLongAsItsCurves) {
    Stage stage;
    Spline& circle = stage.Add<Spline>("Circle", [](Spline& made) {
        for (int i = 0; i < 12; ++i) made.points.emplace_back(std::cos(i * M_PI / 6), std::sin(i * M_PI / 6));
        made.isClosed = true;
    });
    // Straight lines between the 12 points would give 12 * 2 * sin(15°), about 6.21, which is 0.07
    // short and beyond the tolerance.
    EXPECT_NEAR(circle.Length(), 2 * M_PI, 0.02);
    for (int i = 0; i < 12; ++i)
        EXPECT_LT(glm::distance(circle.PointAt(circle.Length() * i / 12), circle.points[i]), 0.01);
    // A distance beyond the length is held at the end, which on a closed spline is its first
    // point.
    EXPECT_LT(glm::distance(circle.PointAt(99), circle.points[0]), 0.01);
    EXPECT_EQ(stage.Add<Spline>("Empty").Length(), 0);
}

} // namespace
