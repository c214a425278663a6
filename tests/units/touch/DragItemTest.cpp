/*
 * Drags pictures about in small scenes and checks who hears of it, and switches the colliders of a
 * face by id. The fixture loads one scene and puts listeners on both items and all three zones,
 * which write name and sign into a shared journal. A test drags with AfterDrag, which hands the
 * journal over and empties it, so an expectation covers just what happened since the journal was
 * last emptied. The order of the entries is checked too: an item is told before its zone.
 */
#include <gtest/gtest.h>

#include "engine/draw/Button.h"
#include "engine/input/Input.h"
#include "support/FailureOf.h"
#include "support/Stage.h"
#include "units/touch/ColliderController.h"
#include "units/touch/MatchingDragDropController.h"

namespace Quillo {
namespace {

using namespace Engine;

// An apple for the bowl, a ball for the box, and a floor that isn't among the judge's zones.
class DragItemTest : public testing::Test {
protected:
    // The apple's dragId 1 matches the dropId of both bowl and floor, but the Judge lists just
    // bowl and box, so the floor shows that a matching id alone isn't enough. Listening starts
    // before the first frame, so an event raised in that frame would turn up in the first
    // expectation.
    DragItemTest() {
        stage.Load(R"({
            "templates": {
                "item": {"CircleCollider": {"isTrigger": true}, "SpriteDragController": {}},
                "zone": {"CircleCollider": {"isTrigger": true}}},
            "objects": [
                {"name": "bowl", "position": [-3, 3], "template": "zone", "SpriteDropController": {"dropId": 1}},
                {"name": "box", "position": [3, 3], "template": "zone", "SpriteDropController": {"dropId": 2}},
                {"name": "floor", "position": [0, -3], "template": "zone", "SpriteDropController": {"dropId": 1}},
                {"name": "air", "position": [0, 0]},
                {"name": "apple", "position": [-5, 0], "template": "item", "SpriteDragController": {"dragId": 1}},
                {"name": "ball", "position": [5, 0], "template": "item", "SpriteDragController": {"dragId": 2}},
                {"name": "Judge", "MatchingDragDropController": {
                    "dragItems": ["apple", "ball"], "dropZones": ["bowl", "box"]}}]})");
        for (const char* item : {"apple", "ball"}) Listen(item, stage.Get<DragItem>(item));
        for (const char* zone : {"bowl", "box", "floor"}) Listen(zone, stage.Get<SpriteDropController>(zone));
        stage.Frame();
    }
    void Listen(const std::string& who, DragDropEvents& events) {
        // Both lambdas copy what they use. The callers pass literals, so who refers to a temporary
        // string that is gone when Listen returns, while the handlers live as long as the
        // connections.
        const auto note = [=, this](const char* what) {
            return [=, this](auto&&...) { journal += (journal.empty() ? "" : ", ") + who + what; };
        };
        // In the journal, v is a release that is no drop, ! a drop that counts and ? a drop that
        // is refused.
        connections.push_back(events.onPickUpItem.Connect(note("^")));
        connections.push_back(events.onReleaseItem.Connect(note("v")));
        connections.push_back(events.onEnterZone.Connect(note("+")));
        connections.push_back(events.onExitZone.Connect(note("-")));
        connections.push_back(events.onDropItem.Connect(note("!")));
        connections.push_back(events.onInvalidDropItem.Connect(note("?")));
    }
    MatchingDragDropController& Judge() { return stage.Get<MatchingDragDropController>(); }
    std::string AfterDrag(const char* item, const char* target) {
        stage.Drag(item, target);
        return std::exchange(journal, "");
    }

    Stage stage;
    std::string journal;
    // Declared last and so destroyed first, while the journal that the handlers write to still
    // exists.
    std::vector<Connection> connections;
};

TEST_F(DragItemTest, TheJudgeTellsItemsAndZones) {
    // Picking up and letting go are told to the zone that matches the item, here the bowl.
    // Entering, leaving and dropping are told to the zone where it happens.
    EXPECT_EQ(AfterDrag("apple", "bowl"), "apple^, bowl^, apple+, bowl+, apple!, bowl!");
    EXPECT_EQ(Judge().LastDropZone(), 1);
    // A refused drop is told to the item alone: the box hears that the apple came, but neither !
    // nor ?.
    EXPECT_EQ(AfterDrag("apple", "box"), "apple^, bowl^, apple-, bowl-, apple+, box+, apple?");
    EXPECT_EQ(AfterDrag("apple", "air"), "apple^, bowl^, apple-, box-, applev, bowlv");
    // The floor isn't on the Judge's list, so this is a plain release, although the apple does end
    // up there at y = -3. The last drop zone is still the bowl's 1, because the refused drop on
    // the box didn't count either.
    EXPECT_EQ(AfterDrag("apple", "floor"), "apple^, bowl^, applev, bowlv");
    EXPECT_NEAR(stage["apple"].transform.Position().y, -3, 0.01);
    EXPECT_EQ(Judge().LastDropZone(), 1);
    Judge().invalidIfNonMatching = false;
    EXPECT_EQ(AfterDrag("apple", "box"), "apple^, bowl^, apple+, box+, apple!, box!");
    EXPECT_EQ(Judge().LastDropZone(), 2);
}

TEST_F(DragItemTest, OfSeveralZonesTheOneEnteredLastCounts) {
    stage["floor"].transform.SetPosition({0, 0, 0});
    stage["floor"].transform.SetLocalScale({8, 8, 1});
    // The scaled floor now reaches under the bowl, so an apple at the bowl is in two zones at
    // once.
    stage["bowl"].transform.SetPosition({-3, 0, 0}); // on the way to the middle of the floor
    auto& apple = stage.Get<DragItem>("apple");
    apple.SetForwardEventHandler(nullptr);
    EXPECT_EQ(AfterDrag("apple", "bowl"), ""); // nobody handles anything
    stage["apple"].transform.SetPosition({-6, 0, 0});
    stage.Frame();

    // Without a forward handler the apple stayed silent. With this switch off it raises its events
    // itself, and no zone is told, so the journal names the apple alone.
    apple.disableImmediateEventHandling = false;
    std::string dropped;
    const Connection connection =
        apple.onDropItem.Connect([&](auto, Ref<SpriteDropController> zone) { dropped += zone->object->name + " "; });
    // There are two entries, floor and bowl, but one drop, and dropped shows that it went to the
    // bowl. Leaving the bowl then doesn't bring the floor back as the target: the next drag ends
    // in v. It takes a new entry from -6 to make the floor count.
    EXPECT_EQ(AfterDrag("apple", "bowl"), "apple^, apple+, apple+, apple!");
    EXPECT_EQ(AfterDrag("apple", "air"), "apple^, apple-, applev"); // it has been on the floor all the time
    stage["apple"].transform.SetPosition({-6, 0, 0});
    stage.Frame();
    AfterDrag("apple", "air");
    EXPECT_EQ(dropped, "bowl floor ");

    stage["apple"].transform.SetPosition({-3, 0, 0}); // on both
    stage.Frame();
    Destroy(&stage["floor"]);
    stage.Frame();
    // Dragging the apple to its own place presses and releases it where it lies, so the zone has
    // to come from the entries made before. With the floor destroyed, that is the bowl.
    AfterDrag("apple", "apple");
    EXPECT_EQ(dropped, "bowl floor bowl ");
}

TEST_F(DragItemTest, OthersAreHiddenWhileAnItemIsHeld) {
    const auto press = [&](const char* item) {
        stage.world.System<Input>().Add(PointerChange{PointerChange::Kind::Pressed, stage.OnScreen(item)});
        stage.Frame();
    };
    const auto release = [&] {
        // Releases where the pointer already is, so that letting go doesn't also move the item.
        const glm::vec2 pointer = stage.world.System<Input>().Pointer().pixels;
        stage.world.System<Input>().Add(PointerChange{PointerChange::Kind::Released, pointer});
        stage.Frame();
    };
    press("apple");
    EXPECT_FALSE(stage["ball"].IsActive());
    release();
    EXPECT_TRUE(stage["ball"].IsActive());

    Judge().disableDragOnMatch = true;
    // Called for the match and for emptying the journal, so the empty text below speaks of the
    // second drag alone. An apple that has found its bowl can't be picked up again, and it stays
    // visible while the ball is held.
    AfterDrag("apple", "bowl");
    EXPECT_EQ(AfterDrag("apple", "air"), "");
    press("ball");
    EXPECT_TRUE(stage["apple"].IsActive());
    release();
}

// Nobody tells it that it has left the bowl.
TEST_F(DragItemTest, WhatIsMovedWhileItIsHiddenIsOnNoZone) {
    stage["apple"].transform.SetPosition({-3, 3, 0});
    stage.Frame();
    stage["apple"].SetActive(false);
    stage["apple"].transform.SetPosition({-5, 0, 0});
    stage.Frame();
    stage["apple"].SetActive(true);
    stage.Frame();
    // Drops the entry into the bowl that the first frame caused. If the apple still counted as
    // being there, the tap would end in a drop, with ! in place of v.
    journal.clear();
    stage.Tap("apple");
    EXPECT_EQ(journal, "apple^, bowl^, applev, bowlv");
}

TEST(ColliderController, ScenesSwitchAreasById) {
    Stage stage(R"({"objects": [{"name": "nose", "CircleCollider": {}}, {"name": "ear", "BoxCollider": {}},
        {"name": "Face", "Button": {"clicked": {"Face.SwitchTo": "ear"}},
         "ColliderController": {"colliders": [{"id": "nose", "collider": "nose"}, {"id": "ear", "collider": "ear"}]}}]})");
    auto& face = stage.Get<ColliderController>();
    const auto enabled = [&] {
        return std::pair(stage.Get<Collider>("nose").IsEnabled(), stage.Get<Collider>("ear").IsEnabled());
    };
    stage.Get<Button>().clicked.Raise();
    EXPECT_EQ(enabled(), std::pair(false, true));
    face.Enable("nose");
    face.Disable("ear");
    EXPECT_EQ(enabled(), std::pair(true, false));
    // Both are enabled first so that the failure leaves a trace: SwitchTo disables all colliders
    // before it looks for the id, and an unknown one leaves them all off. Ids are case-sensitive,
    // so "Nose" isn't "nose".
    face.EnableAll();
    EXPECT_EQ(FailureOf([&] { face.SwitchTo("Nose"); }), "Could not find collider with id: Nose");
    EXPECT_EQ(enabled(), std::pair(false, false));
}

} // namespace
} // namespace Quillo
