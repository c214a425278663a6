/*
 * Taps two pictures and checks that the overlay service passes the interaction of each on to
 * whoever listens at that time. The service is bound before the scene is loaded.
 */
#include "units/touch/TapInteractionGenerator.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;

TEST(TapInteractionGenerator, TellsAllListenersAtTheTouch) {
    Stage stage;
    stage.world.services->Bind<Overlays::InteractionOverlay>();
    auto& overlay = stage.world.services->Get<Overlays::InteractionOverlay>();
    stage.Load(R"({"objects": [
        {"name": "hat", "position": [-2, 0], "CircleCollider": {},
         "TapInteractionGenerator": {"tapInteraction": {"tapId": 1}}},
        {"name": "shoe", "position": [2, 0], "CircleCollider": {},
         "TapInteractionGenerator": {"tapInteraction": {"tapId": 2}}}]})");
    // This tap isn't kept for later: the lists below start with the second one.
    stage.Tap("hat"); // nobody listens

    Interactions first, second;
    const Connection stays = overlay.OnUserInteraction.Connect([&](Interaction each) { first.push_back(each); });
    Connection leaves = overlay.OnUserInteraction.Connect([&](Interaction each) {
        second.push_back(each);
        // Holds because handlers run in the order in which they were connected, so first already
        // has the interaction. After the reset the shoe's tap reaches the first list alone.
        EXPECT_EQ(first, second);
    });
    stage.Tap("hat");
    leaves.reset();
    stage.Tap("shoe");
    EXPECT_EQ(first, (Interactions{TapInteraction{1}, TapInteraction{2}}));
    EXPECT_EQ(second, Interactions{TapInteraction{1}});
}

} // namespace
} // namespace Quillo
