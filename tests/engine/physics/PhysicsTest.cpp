#include "engine/physics/Physics.h"

#include <gtest/gtest.h>

#include "../scene/Journal.h"
#include "engine/physics/RigidBody.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

struct Reporter : Component, IContactListener {
    Journal* journal;
    std::function<void()> atBegin = [] {};

    void OnTriggerBegan(const Contact& other) override {
        Note("+", other);
        atBegin();
    }
    void OnTriggerEnded(const Contact& other) override { Note("-", other); }
    void OnCollisionBegan(const Contact& other) override { Note("!", other); }
    void Note(const std::string& sign, const Contact& other) {
        journal->Add(object->name + sign + (other.object ? other.object->name : "gone"));
    }
};

class PhysicsTest : public testing::Test {
protected:
    SceneObject& Add(const std::string& name, glm::vec2 place, Ref<SceneObject> parent = nullptr) {
        SceneObject& object = parent ? parent->AddChild(name) : world.scenes.Active().Add(name);
        object.transform.SetPosition({place, 0});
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
    std::string After(float seconds) {
        for (double end = world.clock.Now() + seconds; world.clock.Now() < end;) world.Frame(1.0f / 60);
        return journal.Take();
    }

    Journal journal;
    World world;
};

TEST_F(PhysicsTest, TriggersMovedByTheirTransformsTellWhenTheyMeetAndPart) {
    SceneObject& item = AddTrigger("item", {0, 0});
    AddTrigger("zone", {3, 0});
    Add("wall", {6, 0}).Add<BoxCollider>();
    EXPECT_EQ(AfterAFrame(), "");
    item.transform.SetPosition({2.1f, 0, 0});
    EXPECT_EQ(AfterAFrame(), "item+zone zone+item");
    EXPECT_EQ(AfterAFrame(), "");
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
    AfterAFrame();
    disabled.Get<Collider>()->SetEnabled(false);
    EXPECT_EQ(AfterAFrame(), "zone-disabled hidden-disabled destroyed-disabled");
    hidden.SetActive(false);
    EXPECT_EQ(AfterAFrame(), "zone-hidden destroyed-hidden");
    Destroy(&destroyed);
    AfterAFrame();
    EXPECT_EQ(AfterAFrame(), "zone-gone");
    // A handler may take itself out: what it then would have heard is not told.
    zone.Get<Reporter>()->atBegin = [&] { zone.Get<Collider>()->SetEnabled(false); };
    hidden.SetActive(true);
    disabled.Get<Collider>()->SetEnabled(true);
    EXPECT_EQ(AfterAFrame(), "zone+hidden hidden+zone disabled+zone hidden+disabled disabled+hidden");
}

TEST_F(PhysicsTest, AreasFollowTurnAndScaleOfTheirObject) {
    SceneObject& canvas = Add("canvas", {0, 0});
    canvas.transform.SetLocalScale({0.01f, 0.02f, 1});
    SceneObject& plank = Add("plank", {0, 0}, &canvas);
    plank.Add<BoxCollider>([](BoxCollider& box) {
        box.size = {400, 20};
        box.offset = {100, 0};
    });
    const Physics& physics = world.System<Physics>();
    EXPECT_TRUE(physics.ColliderAt({2.9f, 0.1f}));
    EXPECT_FALSE(physics.ColliderAt({-1.1f, 0}));
    plank.transform.SetLocalRotation({0, 0, 90});
    EXPECT_TRUE(physics.ColliderAt({0.05f, 5.9f}));
    EXPECT_FALSE(physics.ColliderAt({2.9f, 0}));

    SceneObject& front = Add("front", {0, 0});
    front.Add<CircleCollider>();
    EXPECT_EQ(physics.ColliderAt({0, 0})->object->name, "front");
}

TEST_F(PhysicsTest, ABodyFallsOnTheGroundAndIsToldOfItOnce) {
    Add("ground", {0, 0}).Add<BoxCollider>([](BoxCollider& box) { box.size = {10, 1}; });
    SceneObject& holder = Add("holder", {0, 3});
    RigidBody& body = holder.Add<RigidBody>([](RigidBody& made) { made.isKinematic = true; });
    SceneObject& ball = Add("ball", {0, 3}, &holder);
    ball.Add<CircleCollider>();
    EXPECT_EQ(After(1), "");
    EXPECT_EQ(holder.transform.Position().y, 3);

    body.SetKinematic(false);
    EXPECT_EQ(After(1), "ground!ball ball!ground holder!ground");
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
    while (AfterAFrame().empty()) {
    }
    collider.material = {};
    After(0.3f);
    EXPECT_GT(ball.transform.Position().y, 1.5f);
    while (AfterAFrame().empty()) {
    }
    After(0.3f);
    EXPECT_LT(ball.transform.Position().y, 1.1f);
}

TEST_F(PhysicsTest, ShapesWithoutAnInsideDoNoHarm) {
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
    EXPECT_EQ(After(0.1f), "");
}

TEST(PhysicsInScenes, BallsFallOnTheFloorAndABoxIsAsLargeAsItsPicture) {
    Stage stage("balls");
    stage.Play(8);
    EXPECT_NEAR(stage["Lazy ball"].transform.Position().y, -4.3f + 0.79f, 0.02f);
    stage.Load(
        R"({"objects": [{"name": "Star", "SpriteRenderer": {"sprite": "pictures/words/star.svg"}, "BoxCollider": {}}]})");
    EXPECT_EQ(stage.Get<BoxCollider>("Star").size, glm::vec2(2, 2));
}

} // namespace
