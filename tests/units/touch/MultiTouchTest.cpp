/*
 * Puts several fingers on a scene at once and checks which item or body each of them moves or
 * wakes. Finger queues a touch at the place where an object is at that moment, and the touch has
 * its effect in the next frame. AfterAFrame runs that frame and hands over the journal that the
 * items' handlers have filled. So touches queued together are handled in one frame, and a test has
 * to run a frame before it looks at the result.
 */
#include "units/touch/MultiTouchController.h"

#include <gtest/gtest.h>

#include "engine/input/Input.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using Phase = Touch::Phase;

class MultiTouchTest : public testing::Test {
protected:
    // No judge is in this scene, so immediate event handling is left on and the items raise their
    // events themselves. The floor is a mere place without collider or drop zone. The bell has its
    // collider on the child rim, but its body and tap controller on the parent.
    MultiTouchTest() {
        stage.Load(R"({
            "templates": {
                "item": {"CircleCollider": {"isTrigger": true},
                         "MultiTouchDragController": {"mainCamera": "Camera", "disableImmediateEventHandling": false}}},
            "objects": [
                {"name": "Camera", "Camera": {}},
                {"name": "Fingers", "MultiTouchController": {}},
                {"name": "box", "position": [0, 3], "CircleCollider": {"isTrigger": true}, "SpriteDropController": {}},
                {"name": "floor", "position": [0, -3]},
                {"name": "apple", "position": [-5, 0], "template": "item"},
                {"name": "ball", "position": [5, 0], "template": "item"},
                {"name": "bell", "position": [0, 0], "RigidBody": {"isKinematic": true},
                 "MultiTouchTapController": {
                     "onTouchBegan": {"sound.SetActive": true}, "onTouchEnded": {"sound.SetActive": false}},
                 "children": [
                     {"name": "sound", "active": false}, {"name": "rim", "CircleCollider": {"isTrigger": true}}]}]})");
        for (const char* name : {"apple", "ball"}) {
            auto& item = stage.Get<DragItem>(name);
            // The name is copied as a pointer, which is enough here because the loop runs over
            // literals.
            const auto note = [=, this](const char* what) {
                return [=, this](auto&&...) { journal += name + (what + std::string(" ")); };
            };
            connections.push_back(item.onPickUpItem.Connect(note("^")));
            connections.push_back(item.onReleaseItem.Connect(note("v")));
            connections.push_back(item.onDropItem.Connect(note("!")));
        }
        stage.Frame();
    }
    void Finger(int finger, Phase phase, const char* place) {
        stage.world.System<Input>().Add(Touch{finger, phase, stage.OnScreen(place)});
    }
    std::string AfterAFrame() {
        stage.Frame();
        return std::exchange(journal, "");
    }
    glm::vec3 Place(const char* name) { return stage[name].transform.Position(); }

    Stage stage;
    std::string journal;
    std::vector<Connection> connections;
};

TEST_F(MultiTouchTest, EachFingerDragsItsItem) {
    // The finger numbers have a gap, so they can't be taken for positions in a list. Each finger
    // keeps its own item until it ends: 3 drops the apple on the box, while the cancelled 8 merely
    // releases the ball.
    Finger(3, Phase::Began, "apple");
    Finger(8, Phase::Began, "ball");
    EXPECT_EQ(AfterAFrame(), "apple^ ball^ ");
    EXPECT_EQ(Place("apple").x, -5);
    Finger(3, Phase::Moved, "box");
    Finger(8, Phase::Moved, "floor");
    EXPECT_EQ(AfterAFrame(), "");
    EXPECT_NEAR(Place("apple").y, 3, 0.01);
    EXPECT_NEAR(Place("ball").y, -3, 0.01);
    Finger(3, Phase::Ended, "box");
    Finger(8, Phase::Cancelled, "floor");
    EXPECT_EQ(AfterAFrame(), "apple! ballv ");
}

TEST_F(MultiTouchTest, OneFingerAtATimeIfTheSceneSaysSo) {
    auto& fingers = stage.Get<MultiTouchController>();
    fingers.onlyAllowFirstTarget = true;
    // The second round shows that the one place is free again after either ending. Finger 1
    // touches nothing and so doesn't take the place, finger 2 gets the apple, and finger 3 is
    // ignored.
    for (const Phase end : {Phase::Ended, Phase::Cancelled}) {
        Finger(1, Phase::Began, "floor"); // on nothing
        Finger(2, Phase::Began, "apple");
        Finger(3, Phase::Began, "ball");
        EXPECT_EQ(AfterAFrame(), "apple^ ");
        for (int finger : {1, 2, 3}) Finger(finger, end, "floor");
        EXPECT_EQ(AfterAFrame(), "applev ");
    }
    // Lifted while nobody watches.
    Finger(1, Phase::Began, "apple");
    AfterAFrame();
    // The apple hears of no release, neither from the disabling nor from the finger that is lifted
    // meanwhile. Still, the controller has to forget it, or the ball couldn't be picked up below.
    fingers.Disable();
    Finger(1, Phase::Ended, "apple");
    EXPECT_EQ(AfterAFrame(), "");
    stage.Frame();
    fingers.Enable();
    // Enabling twice must not make it listen twice: the ball is picked up once.
    fingers.Enable();
    Finger(1, Phase::Began, "ball");
    EXPECT_EQ(AfterAFrame(), "ball^ ");
    // Finger 1 is still down on the ball. An item that is destroyed in the hand must not keep the
    // place taken, so finger 2 gets the apple.
    Destroy(&stage["ball"]);
    stage.Frame();
    Finger(2, Phase::Began, "apple");
    EXPECT_EQ(AfterAFrame(), "apple^ ");
}

TEST_F(MultiTouchTest, AFingerIsHeardByTheBodyThatItTouches) {
    Finger(1, Phase::Began, "rim");
    stage.Frame();
    EXPECT_TRUE(stage["sound"].IsActive());
    // The finger is lifted away from the bell, yet the bell hears of it: the end of a touch goes
    // to the body on which it began.
    Finger(1, Phase::Ended, "floor");
    stage.Frame();
    EXPECT_FALSE(stage["sound"].IsActive());
}

} // namespace
} // namespace Quillo
