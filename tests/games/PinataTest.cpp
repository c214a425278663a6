/*
 * Checks the counter of taps by itself in a scene built in place, and then in the pinata scene,
 * where the star also swings when it is touched. Both tests tap step by step and read which
 * objects have become active.
 */
#include <gtest/gtest.h>

#include "engine/physics/RigidBody.h"
#include "support/Stage.h"

TEST(Pinata, CountsEachListOfEventsThatATouchRaises) {
    Stage stage(R"({"objects": [
        {"name": "counter", "InvokeEventOnInteractionCounter": {
            "interactionsPerLayer": 3, "eventsOnEachTap": [[{"tap.SetActive": true}], [{"tap.SetActive": true}]],
            "callEventsOnLayerAtIndex": [[{"layer 1.SetActive": true}], [{"layer 2.SetActive": true}]]},
          "SpriteClickTrigger": {"onTrigger": ["counter.TriggerInteraction"]},
          "BoxCollider": {"size": [2, 2], "isTrigger": true}},
        {"name": "tap", "active": false}, {"name": "layer 1", "active": false}, {"name": "layer 2", "active": false}]})");
    std::string ended;
    for (int tap = 1; tap <= 6; ++tap) {
        stage.Tap("counter");
        // Layer 2 is asked first because nothing switches layer 1 off again. With three
        // interactions to a layer, the third tap shows layer 1 and the sixth layer 2.
        ended += stage["layer 2"].IsActive() ? '2' : stage["layer 1"].IsActive() ? '1' : '0';
    }
    EXPECT_EQ(ended, "001112");
}

TEST(Pinata, SwingsAwayFromTheFingerAndOpensLayerByLayer) {
    Stage stage("pinata");
    stage.Play(0.5);
    const auto x = [&] { return stage["Star"].transform.Position().x; };
    const float start = x();
    // Touches the star to the right of its middle, so it must swing to the left.
    stage.Tap(stage.OnScreen("Star") + glm::vec2(40, 0));
    stage.Play(0.3);
    EXPECT_LT(x(), start - 0.1);

    const auto open = [&] { return std::pair(stage["Apples"].IsActive(), stage["Cakes"].IsActive()); };
    // Counting the tap above, the apples appear with the third tap and the cakes with the sixth.
    const std::pair<bool, bool> steps[] = {{false, false}, {true, false}, {true, false},
                                           {true, false},  {true, true},  {true, true}};
    for (const auto& expected : steps) {
        stage.Tap("Star");
        EXPECT_EQ(open(), expected);
    }
}
