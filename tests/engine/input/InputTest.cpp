/*
 * Feeds made-up pointer changes and touches into Input and checks which objects hear of them, in
 * which order. Patch gives an object an area to hit and Ear writes each call it hears into a
 * shared journal as "object:event". Changes are only queued when added, so a helper runs one frame
 * of 0.1 seconds and then empties the journal, and each expectation covers just the frame before
 * it. The later cases do the same with several fingers at once and read the list of touches as
 * well.
 */
#include "engine/input/Input.h"

#include <gtest/gtest.h>

#include "../scene/Journal.h"

using namespace Engine;

namespace {

// A square, two units wide, that can be touched.
struct Patch : Component, IHitTarget, IDrawn {
    int order = 0;
    bool passesUp = false;

    void OnEnabled() override { world.System<Input>().AddTarget(*this); }
    void OnDisabled() override { world.System<Input>().RemoveTarget(*this); }
    // The point is brought into the object's own space first, so the area moves along with its
    // object: with the object at x = 10, a touch at 10.5 has local x 0.5 and hits. The edges at
    // exactly 1 count as inside.
    bool Contains(const ScreenPoint& point) const override {
        const glm::vec3 local = object->transform.ToLocal({point.world, 0});
        return std::abs(local.x) <= 1 && std::abs(local.y) <= 1;
    }
    bool PassesTouchesUp() const override { return passesUp; }
    DrawingOrder Order() const override { return {0, order}; }
};

struct Ear : Component, IPointerListener {
    Journal* journal;
    bool hides = false;
    bool isDragged = false;

    void OnPointerEntered() override { Note("entered"); }
    void OnPointerPressed() override {
        Note("pressed");
        // Hides the object in the middle of telling its listeners, so that an Ear added after this
        // one shows whether the rest still hear of the press.
        if (hides) object->SetActive(false);
    }
    void OnPointerDragged() override { Note("dragged"); }
    void OnPointerReleased() override { Note("released"); }
    void OnPointerClicked() override { Note("clicked"); }
    bool StaysWithFinger() const override { return isDragged; }
    void Note(const std::string& what) { journal->Add(object->name + ":" + what); }
};

class InputTest : public testing::Test {
protected:
    using Pointer = PointerChange::Kind;
    using Finger = Touch::Phase;

    SceneObject& AddPatch(const std::string& name, glm::vec2 place, int order = 0) {
        SceneObject& object = world.scenes.Active().Add(name);
        object.transform.SetPosition({place, 0});
        object.Add<Patch>([&](Patch& patch) { patch.order = order; });
        AddEar(object);
        return object;
    }
    void AddEar(SceneObject& object) {
        object.Add<Ear>([&](Ear& ear) { ear.journal = &journal; });
    }
    std::string After(std::initializer_list<PointerChange> changes) {
        for (const PointerChange& change : changes) input.Add(change);
        world.Frame(0.1f);
        return journal.Take();
    }
    std::string PhasesAfterAFrame() {
        world.Frame(0.1f);
        std::string phases;
        for (const Touch& touch : input.Touches()) {
            // The phase serves as an index into the letters, so their order must match the order
            // of the enumerators. A finger 7 that has just begun gives "7B".
            phases += std::to_string(touch.finger) + "BMSEC"[static_cast<int>(touch.phase)];
        }
        return phases;
    }

    Journal journal;
    // Must stand before input, which is taken from it during construction. The journal stands
    // before both and so outlives the world and every Ear that points to it.
    World world;
    Input& input = world.System<Input>();
};

TEST_F(InputTest, TheFrontObjectTakesThePressAndKeepsItUntilTheRelease) {
    // "high" comes first in the scene and still wins by its order of 5 against 0.
    AddPatch("high", {0, 0}, 5);
    AddPatch("low", {0, 0});
    EXPECT_EQ(After({{Pointer::Pressed, {0, 0}}}), "high:entered high:pressed");
    EXPECT_TRUE(input.WentDown());
    // 50 is far outside the square, yet the drag goes to the object that was pressed.
    EXPECT_EQ(After({{Pointer::Moved, {50, 0}}}), "high:dragged");
    EXPECT_FALSE(input.WentDown());
    // No click follows, because the release lies outside the pressed object. In the next step both
    // ends lie on it, and the click comes after the release.
    EXPECT_EQ(After({{Pointer::Released, {50, 0}}}), "high:released");
    EXPECT_EQ(After({{Pointer::Pressed, {0, 0}}, {Pointer::Released, {0, 0}}}),
              "high:entered high:pressed high:released high:clicked");

    // Of equal ones, the later in the scene lies in front; what is hidden or disabled isn't touched.
    AddPatch("later", {0, 0}, 5);
    EXPECT_EQ(After({{Pointer::Moved, {0.5f, 0}}}), "later:entered");
    world.FindObject("later")->Get<Patch>()->SetEnabled(false);
    world.FindObject("high")->SetActive(false);
    EXPECT_EQ(After({{Pointer::Pressed, {0, 0}}}), "low:entered low:pressed");
    world.FindObject("low")->SetActive(false);
    // The pressed object was hidden before the release, so neither it nor anything else hears of
    // it.
    EXPECT_EQ(After({{Pointer::Released, {0, 0}}}), "");
}

TEST_F(InputTest, WhatDoesNotListenLeavesTouchesToItsParentOrKeepsThemToItself) {
    SceneObject& button = AddPatch("button", {0, 0});
    SceneObject& label = button.AddChild("label");
    label.transform.SetLocalPosition({10, 0, 0});
    Patch& area = label.Add<Patch>([](Patch& patch) { patch.passesUp = true; });
    // The press hits only the label's area, as the button's own ends at x = 1, and the label has
    // no Ear, so the button hears it. The release lands on the button's own area and still makes a
    // click, since both places lead to the same listener.
    EXPECT_EQ(After({{Pointer::Pressed, {10, 0}}, {Pointer::Released, {0, 0}}}),
              "button:entered button:pressed button:dragged button:released button:clicked");
    area.passesUp = false;
    // The label now keeps the touch, and without an Ear there is nobody to note it.
    EXPECT_EQ(After({{Pointer::Pressed, {10, 0}}, {Pointer::Released, {10, 0}}}), "");
}

TEST_F(InputTest, NothingOnAHiddenObjectHearsOfATouch) {
    SceneObject& object = AddPatch("door", {0, 0});
    object.Get<Ear>()->hides = true;
    AddEar(object);
    // Both Ears hear that the pointer entered. The first then hides the door on the press, so the
    // second misses the press and both miss the release.
    EXPECT_EQ(After({{Pointer::Pressed, {0, 0}}, {Pointer::Released, {0, 0}}}),
              "door:entered door:entered door:pressed");
}

TEST_F(InputTest, AQuickTapShowsEveryPhaseOfTheFinger) {
    input.Add(Touch{7, Finger::Began, {1, 1}});
    input.Add(Touch{7, Finger::Moved, {2, 2}});
    input.Add(Touch{7, Finger::Moved, {3, 3}});
    input.Add(Touch{7, Finger::Ended, {3, 3}});
    // Four touches arrive before a single frame, yet each phase gets a frame of its own, so that
    // code looking once a frame can't miss the tap. The two moves are merged into one that shows
    // the last position, (3, 3).
    EXPECT_EQ(PhasesAfterAFrame(), "7B");
    EXPECT_EQ(PhasesAfterAFrame(), "7M");
    EXPECT_EQ(input.Touches()[0].position, glm::vec2(3, 3));
    EXPECT_EQ(PhasesAfterAFrame(), "7E");
    EXPECT_EQ(PhasesAfterAFrame(), "");
}

TEST_F(InputTest, EveryFingerPressesForItself) {
    AddPatch("a", {0, 0});
    AddPatch("b", {10, 0});
    const auto after = [&](std::initializer_list<Touch> touches) {
        for (const Touch& touch : touches) input.Add(touch);
        world.Frame(0.1f);
        return journal.Take();
    };
    // One rests beside all that can be touched, another one on an answer.
    EXPECT_EQ(after({{1, Finger::Began, {50, 0}}, {2, Finger::Began, {0, 0}}}), "a:entered a:pressed");
    EXPECT_EQ(after({{3, Finger::Began, {10, 0}}, {1, Finger::Moved, {51, 0}}}), "b:entered b:pressed");
    EXPECT_TRUE(input.WentDown());
    EXPECT_EQ(after({{3, Finger::Ended, {10, 0}}}), "b:released b:clicked");
    // A cancelled finger releases what it held but never clicks, even when it is still on it.
    EXPECT_EQ(after({{2, Finger::Cancelled, {0, 0}}}), "a:released");

    // What is dragged stays with the finger that took it.
    const Ref<SceneObject> held = world.FindObject("a");
    held->Get<Ear>()->isDragged = true;
    // The move waits for the next frame, because the press takes up this one.
    EXPECT_EQ(after({{2, Finger::Began, {0, 0}}, {2, Finger::Moved, {60, 0}}}), "a:entered a:pressed");
    EXPECT_EQ(after({}), "a:dragged");
    held->transform.SetPosition({60, 0, 0});
    // Finger 3 comes down on "a", but gets no press: finger 2 has dragged it and keeps it.
    EXPECT_EQ(after({{3, Finger::Began, {60.5f, 0}}, {3, Finger::Moved, {10, 0}}}), "a:entered a:entered");
    EXPECT_EQ(after({}), "b:entered");
    // Two fingers are down, and the position asked for is that of finger 2, which holds "a".
    EXPECT_EQ(input.PointerOn(*held).pixels, glm::vec2(60, 0));
    // Finger 3 never pressed anything, so lifting it on "b" brings neither a release nor a click.
    EXPECT_EQ(after({{3, Finger::Ended, {10, 0}}}), "");
    EXPECT_EQ(after({{2, Finger::Began, {60, 0}}}), "a:released a:pressed") << "nobody has told that it had left";
    // One that only rests there leaves it to the next.
    EXPECT_EQ(after({{3, Finger::Began, {60, 0}}}), "a:entered a:pressed");
    // Finger 3 has taken "a" over by now, so the end of finger 2 must not release it.
    EXPECT_EQ(after({{2, Finger::Ended, {60, 0}}}), "");
    EXPECT_EQ(after({{3, Finger::Moved, {61, 0}}}), "a:dragged");
    // So does one that has slid off, since the thing stayed where it was.
    EXPECT_EQ(after({{3, Finger::Moved, {0, 0}}}), "a:dragged");
    EXPECT_EQ(after({{2, Finger::Began, {60, 0}}}), "a:entered a:pressed");
    // Takes effect in the next frame, as a release without a click, and leaves no touch in the
    // list.
    input.CancelTouches();
    EXPECT_EQ(after({}), "a:released");
    EXPECT_EQ(PhasesAfterAFrame(), "");
}

TEST_F(InputTest, FingersThatAreSeparatedDoNotPoint) {
    AddPatch("a", {0, 0});
    const Ref<SceneObject> separator = &world.scenes.Active().Add("separator");
    input.SeparateFingers(*separator);
    input.Add(Touch{1, Finger::Began, {0, 0}});
    // While the separator exists the finger is still listed with its phases, but the patch beneath
    // it hears nothing.
    EXPECT_EQ(PhasesAfterAFrame(), "1B");
    EXPECT_EQ(PhasesAfterAFrame(), "1S");
    input.Add(Touch{1, Finger::Ended, {0, 0}});
    // The finger ends in the same frame in which pointing comes back. Its press was never told, so
    // no release may turn up; only a finger that begins afterwards points again.
    Destroy(separator);
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "");
    input.Add(Touch{1, Finger::Began, {0, 0}});
    world.Frame(0.1f);
    EXPECT_EQ(journal.Take(), "a:entered a:pressed");
}

} // namespace
