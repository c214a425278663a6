/*
 * Moves, rocks and stops objects when something touches them or enters their trigger. The
 * callbacks start routines that take small steps, each scaled by the length of the frame, and the
 * named object is looked up again for each step, so one that has gone is passed over.
 * MoveTowardsExample works by itself on every frame; the switches steer it from outside through
 * its found flag, and another script gives it a new target.
 */
#include <cmath>

#include <glm/trigonometric.hpp>

#include "devtools/levels/LevelScript.h"

// They move and turn things, bit by bit.
namespace Quillo::Levels {

namespace {

// In the object's own directions.
void Translate(const Ref<SceneObject>& moved, glm::vec2 way) {
    if (!moved) return;
    const float angle = glm::radians(moved->transform.Rotation().z);
    // Turns the step by the object's rotation about z: at 90 degrees {1, 0} becomes (0, 1, 0), so
    // its own right points up.
    const glm::vec3 turned(way.x * std::cos(angle) - way.y * std::sin(angle),
                           way.x * std::sin(angle) + way.y * std::cos(angle), 0);
    moved->transform.SetPosition(moved->transform.Position() + turned);
}

} // namespace

class characterJumping : public LevelScript {
    void Touched(Ref<SceneObject>) override {
        // A single step, not a jump over time: 2.8 units at once for a frame of 0.02 seconds.
        if (IsFirst()) Translate(Self(), {0, 140 * world.clock.FrameSeconds()});
    }
};

// Slides away when it is hit.
class SlidingScript : public LevelScript {
protected:
    virtual float Speed() const = 0; // units a second; below 0 to the left
    virtual int Frames() const { return 700; }

private:
    void Touched(Ref<SceneObject>) override {
        // A second routine would double the speed, so later hits are ignored.
        if (IsFirst()) StartRoutine(MoveObject());
    }
    Routine MoveObject() {
        // Frames are counted, not seconds, so the way depends on the frame rate: 700 frames at 5
        // units a second make about 58 units at 60 frames a second, and about 117 at 30.
        for (int frame = 0; frame < Frames(); ++frame) {
            co_await NextFrame();
            Translate(Self(), {Speed() * world.clock.FrameSeconds(), 0});
        }
    }
};

class collisionAddForce : public SlidingScript {
    float Speed() const override { return -5; }
    int Frames() const override { return 560; }
};

class collisionAddForceForward : public SlidingScript {
    float Speed() const override { return 5; }
};

class collisionAddForceForwardN : public SlidingScript {
public:
    float speed = 0;

private:
    float Speed() const override { return speed; }
};

class onCollisionBobbleHead : public LevelScript {
    // Each touch bobs, even during another bob. Every routine takes back its own 0.1, so the
    // object still ends where it began.
    void Touched(Ref<SceneObject>) override { StartRoutine(BobbleHead()); }
    Routine BobbleHead() {
        Move(-0.1f);
        co_await Seconds(0.1f);
        Move(0.1f);
    }
    // Straight along y, whatever the object's rotation, unlike Translate.
    void Move(float up) { object->transform.SetPosition(object->transform.Position() + glm::vec3(0, up, 0)); }
};

class onCollisionFloatObject : public LevelScript {
public:
    std::string objectToCollideWith;
    std::string objectToAnimate;

private:
    void Touched(Ref<SceneObject> other) override {
        // IsFirst has to come last: it uses up the only chance, and && keeps a touch by some other
        // object from getting that far.
        if (other && other->name == objectToCollideWith && IsFirst()) StartRoutine(AnimateObject());
    }
    Routine AnimateObject() {
        for (int step = 0; step < 500; ++step) {
            // Each step waits a second, and every fifth a frame more, so the 500 steps take over
            // eight minutes. At 0.02 seconds a frame a step is 0.06 units, about 30 in all.
            if (step % 5 == 0) co_await NextFrame();
            Translate(Named(objectToAnimate), {0, 3 * world.clock.FrameSeconds()});
            co_await Seconds(1);
        }
    }
};

// Rocks another object back and forth.
class onTriggerAnimateObjectByN : public LevelScript {
public:
    std::string rotateObjectName;
    float timeToWait = 0; // seconds
    int numberOfTips = 0;
    int animationDip = 0; // frames from the middle to one side

private:
    void Entered(Ref<SceneObject>) override {
        // Routines still running read the same count, so a new entry sets them back as well, and
        // old and new share the tips from then on.
        count = 0;
        StartRoutine(PivotObject());
    }
    Routine PivotObject() {
        co_await Seconds(timeToWait);
        // The test comes before the increment: for 3 tips it sees 0, 1 and 2, and stops at 3.
        while (count++ < numberOfTips) {
            co_await Tip(animationDip, 45, 0);
            // Twice the steps, to cross the middle to the other side. With animationDip at 3 it
            // goes 3 out, 6 across and 3 back, which cancel out if the frames are equally long.
            co_await Tip(2 * animationDip, -45, 0.05f);
            co_await Tip(animationDip, 45, 0);
        }
    }
    Routine Tip(int steps, float degrees, float seconds) {
        for (int step = 0; step < steps; ++step) {
            if (const auto rocked = Named(rotateObjectName)) {
                // Degrees a second times the frame's length: 45 at 0.02 seconds turns it by 0.9
                // degrees.
                rocked->transform.Turn(degrees * world.clock.FrameSeconds());
            }
            co_await Seconds(seconds);
        }
    }

    int count = 0; // tips since the last one entered
};

class onTriggerAnimateObject : public onTriggerAnimateObjectByN {
public:
    // One tip of 3 + 6 + 3 steps; the scene sets only the name and the wait.
    onTriggerAnimateObject() {
        numberOfTips = 1;
        animationDip = 3;
    }
};

// Glides to its target, and stays there.
class MoveTowardsExample : public Component {
public:
    Ref<SceneObject> target;
    float speed = 0;    // units a second
    bool found = false; // stands still

protected:
    void OnFrame() override {
        if (found || !target) return;
        const glm::vec3 end = target->transform.Position();
        const glm::vec3 place =
            Engine::MoveTowards(object->transform.Position(), end, speed * world.clock.FrameSeconds());
        object->transform.SetPosition(place);
        // Set on arrival, when all coordinates are equal. From then on a target that moves away
        // isn't followed until a switch sets found back to false.
        found = place == end;
    }
};

// They stop movers and let them go.
class MoverSwitch : public LevelScript {
public:
    std::string objectName;
    bool trigger = false;

protected:
    void Switch(const Ref<SceneObject>& moved) const {
        // The value of trigger is copied: true stops the mover, false lets it go. Objects without
        // a mover are passed over.
        if (const auto mover = On<MoveTowardsExample>(moved)) mover->found = trigger;
    }
};

class onCollisionChangeObjectScriptBool : public MoverSwitch {
    void Touched(Ref<SceneObject>) override { Switch(Named(objectName)); }
};

class onTriggerChangeObjectScriptBool : public MoverSwitch {
    void Entered(Ref<SceneObject>) override { Switch(Named(objectName)); }
};

class onTriggerChangeCollidedObjectScriptBool : public MoverSwitch {
    void Entered(Ref<SceneObject> other) override { Switch(other); }
};

class onTriggerMoveCollidedSticker : public MoverSwitch {
    void Entered(Ref<SceneObject> other) override {
        // The object that moves is not the one that entered but one named after it: "cubey_1" with
        // objectName "hat" switches "cubey_1_hat".
        if (other) Switch(Named(other->name + "_" + objectName));
    }
};

class onTriggerChangeMoveTowardsBool : public MoverSwitch {
public:
    bool changeCollidedObject = false;

private:
    void Entered(Ref<SceneObject> other) override { Switch(changeCollidedObject ? other : Self()); }
};

class onTriggerChangeCollidedObjectPosition : public LevelScript {
public:
    std::string objectToChangeTo;

private:
    void Entered(Ref<SceneObject> other) override {
        const Ref<SceneObject> target = Named(objectToChangeTo);
        const auto mover = On<MoveTowardsExample>(other);
        // Only the target changes. A mover that has arrived, or was stopped, stays where it is
        // until its found flag is cleared.
        if (mover && target) mover->target = target;
    }
};

COMPONENT(characterJumping, Component)
COMPONENT(collisionAddForce, Component)
COMPONENT(collisionAddForceForward, Component)
COMPONENT(collisionAddForceForwardN, Component, FIELDS(speed))
COMPONENT(onCollisionBobbleHead, Component)
COMPONENT(onCollisionFloatObject, Component, FIELDS(objectToCollideWith, objectToAnimate))
COMPONENT(onTriggerAnimateObject, Component, FIELDS(rotateObjectName, timeToWait))
COMPONENT(onTriggerAnimateObjectByN, Component, FIELDS(rotateObjectName, timeToWait, numberOfTips, animationDip))
COMPONENT(MoveTowardsExample, Component, FIELDS(target, speed, found))
COMPONENT(onCollisionChangeObjectScriptBool, Component, FIELDS(objectName, trigger))
COMPONENT(onTriggerChangeObjectScriptBool, Component, FIELDS(objectName, trigger))
COMPONENT(onTriggerChangeCollidedObjectScriptBool, Component, FIELDS(trigger))
COMPONENT(onTriggerMoveCollidedSticker, Component, FIELDS(objectName, trigger))
COMPONENT(onTriggerChangeMoveTowardsBool, Component, FIELDS(changeCollidedObject))
COMPONENT(onTriggerChangeCollidedObjectPosition, Component, FIELDS(objectToChangeTo))

} // namespace Quillo::Levels
