/*
 * Lets physics run in frames of a sixtieth of a second and compares where objects end up and what
 * their listeners were told. The fixture gives its objects a Reporter that writes contacts into a
 * shared journal: "a+b" when a trigger contact begins for a, "a-b" when it ends, "a!b" for a
 * collision. AfterAFrame and After empty the journal as they return it, so a comparison sees just
 * what came since the last one. The two tests at the end play scenes on a Stage instead.
 */
#include "engine/physics/Physics.h"

#include <gtest/gtest.h>

#include "../scene/Journal.h"
#include "engine/physics/DistanceJoint.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

struct Reporter : Component, IContactListener {
    // Has no value until the fixture's Add sets it, which must come before the first contact.
    Journal* journal;
    // Runs after the entry is written, so a test can change the world in the middle of the
    // telling.
    std::function<void()> atBegin = [] {};

    void OnTriggerBegan(const Contact& other) override {
        Note("+", other);
        atBegin();
    }
    void OnTriggerEnded(const Contact& other) override { Note("-", other); }
    void OnCollisionBegan(const Contact& other) override { Note("!", other); }
    void Note(const std::string& sign, const Contact& other) {
        // The other object may have been destroyed by the time the end of a contact is told.
        journal->Add(object->name + sign + (other.object ? other.object->name : "gone"));
    }
};

class PhysicsTest : public testing::Test {
protected:
    // The place is one in the world, for a child too.
    SceneObject& Add(const std::string& name, glm::vec2 place, Ref<SceneObject> parent = nullptr) {
        SceneObject& object = parent ? parent->AddChild(name) : world.scenes.Active().Add(name);
        object.transform.SetPosition({place, 0});
        // The journal is handed over in the initialiser, so the reporter has it from the start.
        object.Add<Reporter>([&](Reporter& reporter) { reporter.journal = &journal; });
        return object;
    }
    SceneObject& AddTrigger(const std::string& name, glm::vec2 place, Ref<SceneObject> parent = nullptr) {
        SceneObject& object = Add(name, place, parent);
        object.Add<CircleCollider>([](Collider& collider) { collider.isTrigger = true; });
        return object;
    }
    std::string AfterAFrame() {
        world.Frame(1.0f / 60);
        return journal.Take();
    }
    // Runs whole frames until the time is reached, so it may go on for up to a frame longer.
    std::string After(float seconds) {
        for (double end = world.clock.Now() + seconds; world.clock.Now() < end;) world.Frame(1.0f / 60);
        return journal.Take();
    }

    // Stands before the world and is therefore destroyed after it, as the reporters in the world
    // point to it.
    Journal journal;
    World world;
};

TEST_F(PhysicsTest, TriggersMovedByTheirTransformsTellWhenTheyMeetAndPart) {
    SceneObject& item = AddTrigger("item", {0, 0});
    AddTrigger("zone", {3, 0});
    Add("wall", {6, 0}).Add<BoxCollider>();
    EXPECT_EQ(AfterAFrame(), "");
    // The circles have a radius of 0.5, so at 0.9 apart they overlap. The wall, which is no
    // trigger itself, hears of a trigger too.
    item.transform.SetPosition({2.1f, 0, 0});
    EXPECT_EQ(AfterAFrame(), "item+zone zone+item");
    EXPECT_EQ(AfterAFrame(), "");
    // The item now reaches to 5.7, past the wall's edge at 5.5, and is 2.2 away from the zone.
    // Ends are told before beginnings.
    item.transform.SetPosition({5.2f, 0, 0});
    EXPECT_EQ(AfterAFrame(), "item-zone zone-item item+wall wall+item");
    item.transform.SetPosition({3, 0, 0});
    EXPECT_EQ(AfterAFrame(), "item-wall wall-item item+zone zone+item");
}

TEST_F(PhysicsTest, WhoIsStillThereIsToldWhenTheOtherGoes) {
    SceneObject& zone = AddTrigger("zone", {0, 0});
    SceneObject& disabled = AddTrigger("disabled", {0, 0});
    SceneObject& hidden = AddTrigger("hidden", {0, 0});
    SceneObject& destroyed = AddTrigger("destroyed", {0, 0});
    // Drops the beginnings of all the pairs, which aren't the point here.
    AfterAFrame();
    // The one that leaves isn't told; the three that stay are.
    disabled.Get<Collider>()->SetEnabled(false);
    EXPECT_EQ(AfterAFrame(), "zone-disabled hidden-disabled destroyed-disabled");
    hidden.SetActive(false);
    EXPECT_EQ(AfterAFrame(), "zone-hidden destroyed-hidden");
    Destroy(&destroyed);
    // The frame right after Destroy isn't compared. In the next one the contact has no object any
    // more, hence "gone".
    AfterAFrame();
    EXPECT_EQ(AfterAFrame(), "zone-gone");
    // A handler may take itself out: what it then would have heard is not told.
    zone.Get<Reporter>()->atBegin = [&] { zone.Get<Collider>()->SetEnabled(false); };
    hidden.SetActive(true);
    disabled.Get<Collider>()->SetEnabled(true);
    // Three pairs begin, which would be six messages. The zone drops out at its first, so
    // "zone+disabled" is missing, while the others still hear of the zone.
    EXPECT_EQ(AfterAFrame(), "zone+hidden hidden+zone disabled+zone hidden+disabled disabled+hidden");
}

TEST_F(PhysicsTest, AreasFollowTurnAndScaleOfTheirObject) {
    SceneObject& canvas = Add("canvas", {0, 0});
    canvas.transform.SetLocalScale({0.01f, 0.02f, 1});
    SceneObject& plank = Add("plank", {0, 0}, &canvas);
    // On the canvas the box is 400 * 0.01 = 4 wide and 20 * 0.02 = 0.4 high, with its middle at x
    // = 1. It covers x from -1 to 3.
    plank.Add<BoxCollider>([](BoxCollider& box) {
        box.size = {400, 20};
        box.offset = {100, 0};
    });
    const Physics& physics = world.System<Physics>();
    EXPECT_TRUE(physics.ColliderAt({2.9f, 0.1f}));
    EXPECT_FALSE(physics.ColliderAt({-1.1f, 0}));
    // The turn comes before the canvas's scale, so the length now counts by 0.02: 8 long, middle
    // at y = 2, from -2 to 6. No frame runs in this test; a query sees the change at once.
    plank.transform.SetLocalRotation({0, 0, 90});
    EXPECT_TRUE(physics.ColliderAt({0.05f, 5.9f}));
    EXPECT_FALSE(physics.ColliderAt({2.9f, 0}));

    SceneObject& front = Add("front", {0, 0});
    front.Add<CircleCollider>();
    // The plank covers this point as well; the one added later is found.
    EXPECT_EQ(physics.ColliderAt({0, 0})->object->name, "front");
}

TEST_F(PhysicsTest, ABodyFallsOnTheGroundAndIsToldOfItOnce) {
    Add("ground", {0, 0}).Add<BoxCollider>([](BoxCollider& box) { box.size = {10, 1}; });
    SceneObject& holder = Add("holder", {0, 3});
    // The body has no collider of its own and uses that of its child. Being kinematic, it stays
    // where it is.
    RigidBody& body = holder.Add<RigidBody>([](RigidBody& made) { made.isKinematic = true; });
    SceneObject& ball = Add("ball", {0, 3}, &holder);
    ball.Add<CircleCollider>();
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(holder.transform.Position().y, 3);

    body.SetKinematic(false);
    // The child's collider touches, so the ground hears of the ball, while both the ball and the
    // holder of the body hear of the ground.
    EXPECT_EQ(After(1), "ground!ball ball!ground holder!ground");
    // The ground's top is at 0.5, and the radius adds another 0.5.
    EXPECT_NEAR(ball.transform.Position().y, 1, 0.02);
    // Growing where it lies, it doesn't collide anew.
    for (int i = 0; i < 10; ++i) {
        ball.Get<CircleCollider>()->radius += 0.01f;
        EXPECT_EQ(AfterAFrame(), "");
    }
    // Put elsewhere, it goes on from there; stopped in its fall, it begins anew.
    holder.transform.SetPosition({0, 100, 0});
    After(1);
    EXPECT_NEAR(holder.transform.Position().y, 100 - 9.81 / 2, 0.2);
    // Going through kinematic takes the speed away. After a second of falling a frame would move
    // it by about 0.16; from rest it is less than 0.003.
    body.SetKinematic(true);
    body.SetKinematic(false);
    const float before = holder.transform.Position().y;
    AfterAFrame();
    EXPECT_NEAR(holder.transform.Position().y, before, 0.01);
}

TEST_F(PhysicsTest, AMaterialCanChangeBetweenTwoBounces) {
    Add("ground", {0, 0}).Add<BoxCollider>([](BoxCollider& box) { box.size = {10, 1}; });
    SceneObject& ball = Add("ball", {0, 3});
    ball.Add<RigidBody>();
    CircleCollider& collider = ball.Add<CircleCollider>();
    collider.material.bounciness = 0.8f;
    // Runs until the first contact is told, after a fall of 2. It leaves the ground at about 5 a
    // second, 0.8 of the speed it came with, and 0.3 seconds later is near y = 2.
    while (AfterAFrame().empty()) {
    }
    // Changed in the air, so the first bounce keeps its height and the second landing gets the new
    // value.
    collider.material = {};
    After(0.3f);
    EXPECT_GT(ball.transform.Position().y, 1.5f);
    while (AfterAFrame().empty()) {
    }
    After(0.3f);
    EXPECT_LT(ball.transform.Position().y, 1.1f);
}

TEST_F(PhysicsTest, PolygonsCapsulesAndCompositesCoverTheirAreaAtAnyScale) {
    const Physics& physics = world.System<Physics>();
    SceneObject& object = Add("object", {0, 0});
    object.transform.SetLocalScale({2, 1, 1});
    const auto covers = [&](glm::vec2 point) { return physics.ColliderAt(point).Get() != nullptr; };

    // A U: its middle is open at the top.
    auto& polygon = object.Add<PolygonCollider>();
    // It has no points yet, and covers a square of size 1 around its middle, twice as wide by the
    // scale.
    EXPECT_TRUE(covers({0.9f, 0.4f})) << "As large as a picture would be";
    // Not convex, and its last point lies on the straight left side; neither may spoil the area.
    polygon.points = {{-3, 0}, {3, 0}, {3, 3}, {2, 3}, {2, 1}, {-2, 1}, {-2, 3}, {-3, 3}, {-3, 1}};
    // The scale doubles x: 5 in the world is 2.5 in the polygon, in the middle of an arm, and 3.8
    // is 1.9, just inside the gap.
    EXPECT_TRUE(covers({-5, 2.5f}) && covers({5, 2.5f}) && covers({0, 0.5f}));
    EXPECT_FALSE(covers({0, 2}) || covers({3.8f, 2.5f}) || covers({0, -0.1f}));

    // Lying, 4 long and 2 high. Without the polygon it stands in the composite alone.
    polygon.SetEnabled(false);
    auto& capsule = object.Add<CapsuleCollider>([](CapsuleCollider& made) { made.size = {2, 2}; });
    // The round ends have a radius of 1 around x = -1 and x = 1. The corner at (1.9, 0.9) is about
    // 1.27 from the nearer middle, so a box would cover it and a capsule doesn't.
    EXPECT_TRUE(covers({1.9f, 0}) && covers({1, 0.95f}));
    EXPECT_FALSE(covers({1.9f, 0.9f}));
    capsule.SetEnabled(false);
    EXPECT_FALSE(covers({0, 0}));
    // The composite uses its parts though they are disabled by themselves, and has to cope with
    // being named among them.
    object.Add<CompositeCollider>([&](CompositeCollider& made) { made.parts = {&polygon, &made, &capsule}; });
    EXPECT_TRUE(covers({-1.9f, 0}) && covers({5, 2.5f}));
}

TEST_F(PhysicsTest, ABallRollsAlongALineAndTouchesItOnceUntilTheLineMovesAway) {
    SceneObject& hill = Add("hill", {0, 0});
    auto& line = hill.Add<EdgeCollider>(
        [](EdgeCollider& made) { made.points = {{-4, 2}, {-2, 1}, {0, 0.5f}, {2, 0.2f}, {50, 0}}; });
    // The line is at 1.5 below the ball, which first drops onto it and then rolls down.
    SceneObject& ball = Add("ball", {-3, 2.2f});
    ball.Add<RigidBody>();
    auto& round = ball.Add<CircleCollider>();
    // The ball passes the joints at x = -2, 0 and 2, and still the contact is told once.
    EXPECT_EQ(After(3), "hill!ball ball!hill");
    EXPECT_GT(ball.transform.Position().x, 3);
    EXPECT_TRUE(round.IsTouching(line) && line.IsTouching(round));

    // The last piece now runs back from x = 2 to x = 1, so nothing is left under the ball, which
    // is beyond 3.
    line.points.back().x = 1;
    After(0.5f);
    EXPECT_FALSE(round.IsTouching(line));
    EXPECT_LT(ball.transform.Position().y, 0);
}

TEST_F(PhysicsTest, APushCountsByMassAloneAndOnlyForWhatPhysicsMoves) {
    SceneObject& ball = Add("ball", {0, 0});
    auto& body = ball.Add<RigidBody>([](RigidBody& made) { made.gravityScale = 0; });
    // A large circle, to show that the area adds nothing to the mass.
    ball.Add<CircleCollider>([](CircleCollider& made) { made.radius = 3; });
    // With a mass of 1 a push is a change of speed, and two of them add up to (2, 1) a second.
    body.Push({2, 0});
    body.Push({0, 1});
    After(1);
    EXPECT_NEAR(ball.transform.Position().x, 2, 0.01);
    EXPECT_NEAR(ball.transform.Position().y, 1, 0.01);
    body.mass = 4;
    // Divided by the mass of 4 this is (-2, -1), which just stops the ball.
    body.Push({-8, -4});
    After(1);
    EXPECT_NEAR(ball.transform.Position().x, 2, 0.01);

    body.SetKinematic(true);
    // A push on a kinematic body is lost; it isn't kept for later.
    body.Push({1, 0});
    AfterAFrame();
    body.SetKinematic(false);
    After(1);
    EXPECT_NEAR(ball.transform.Position().x, 2, 0.01);
}

TEST_F(PhysicsTest, ABodyOutOfPhysicsNeitherFallsNorTouchesAndOneWithoutCollidersFalls) {
    SceneObject& ball = AddTrigger("ball", {0, 0});
    AddTrigger("zone", {0, 0});
    auto& body = ball.Add<RigidBody>([](RigidBody& made) { made.isSimulated = false; });
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(ball.transform.Position().y, 0);
    EXPECT_TRUE(world.System<Physics>().ColliderAt({0, 0})) << "Fingers still reach it";
    body.SetSimulated(true);
    // Both are triggers, so nothing holds the ball: contact begins, and ends once it has fallen
    // more than 1, the sum of the radii.
    EXPECT_EQ(After(1), "ball+zone zone+ball ball-zone zone-ball");
    EXPECT_NEAR(ball.transform.Position().y, -9.81 / 2, 0.2);

    // Without the body the collider stays in place and falls no further.
    Destroy(Ref<Component>(&body));
    AfterAFrame();
    const float before = ball.transform.Position().y;
    After(1);
    EXPECT_EQ(ball.transform.Position().y, before);
}

TEST_F(PhysicsTest, ARodHoldsWhatHangsOnItUntilItIsDisabledOrABodyGoes) {
    SceneObject& ball = Add("ball", {3, 0});
    ball.Add<RigidBody>();
    // With nothing set, the rod ties the ball to the world's origin at the distance it has now, 3.
    auto& rod = ball.Add<DistanceJoint>();
    SceneObject& tail = Add("tail", {3, -1});
    tail.Add<RigidBody>();
    tail.Add<DistanceJoint>([&](DistanceJoint& made) {
        made.other = ball.Get<RigidBody>();
        // The tail starts 1 away from the ball; the joint brings it to 2.
        made.distance = 2;
    });
    for (int i = 0; i < 5; ++i) {
        After(0.3f);
        EXPECT_NEAR(glm::length(ball.transform.Position()), 3, 0.05);
        EXPECT_NEAR(glm::distance(ball.transform.Position(), tail.transform.Position()), 2, 0.05);
    }
    rod.SetEnabled(false);
    After(2);
    EXPECT_LT(ball.transform.Position().y, -10);
    EXPECT_NEAR(glm::distance(ball.transform.Position(), tail.transform.Position()), 2, 0.05);

    // The tail's joint loses its other end, and the tail has to fall on alone.
    Destroy(&ball);
    const float before = tail.transform.Position().y;
    After(1);
    EXPECT_LT(tail.transform.Position().y, before - 5);
}

TEST_F(PhysicsTest, ShapesWithoutAnInsideDoNoHarm) {
    // NaN spreads through whatever is computed from it, and comparisons with it are false.
    const float nowhere = std::numeric_limits<float>::quiet_NaN();
    SceneObject& flat = Add("flat", {9, 0});
    flat.transform.SetLocalScale({1, 0, 1});
    flat.Add<BoxCollider>();
    flat.Add<RigidBody>();
    SceneObject& lost = AddTrigger("lost", {nowhere, 0});
    lost.Add<BoxCollider>();
    lost.Add<RigidBody>();
    SceneObject& point = AddTrigger("point", {5, 5});
    point.Get<CircleCollider>()->radius = 0;
    // A box without height, a place that is no number and a circle without radius: the frames must
    // run through and tell of no contact.
    EXPECT_EQ(After(0.1f), "");
}

TEST(PhysicsInScenes, RidersComeDownTheSlideFruitStaysInTheBasketAndATapPushesTheLamp) {
    Stage stage("slide");
    stage.Play(8);
    EXPECT_GT(stage["Second"].transform.Position().x, 0);
    EXPECT_LT(stage["Second"].transform.Position().y, -3.5f);
    EXPECT_GT(stage["Third"].transform.Position().y, -4.2f) << "It lies on the basket's floor";
    // Measures over one frame, which it plays itself, so a call also moves the scene on.
    const auto speed = [&] {
        const glm::vec3 before = stage["Lamp"].transform.Position();
        stage.Frame();
        return 60 * (stage["Lamp"].transform.Position().x - before.x);
    };
    const float before = speed();
    stage.Tap("Lamp");
    EXPECT_GT(speed(), before + 2);
}

TEST(PhysicsInScenes, BallsFallOnTheFloorAndABoxIsAsLargeAsItsPicture) {
    Stage stage("balls");
    stage.Play(8);
    EXPECT_NEAR(stage["Lazy ball"].transform.Position().y, -4.3f + 0.79f, 0.02f);
    stage.Load(
        R"({"objects": [{"name": "Star", "SpriteRenderer": {"sprite": "pictures/words/star.svg"}, "BoxCollider": {}}]})");
    // The box was given no size in the scene and takes that of the sprite beside it.
    EXPECT_EQ(stage.Get<BoxCollider>("Star").size, glm::vec2(2, 2));
}

} // namespace
