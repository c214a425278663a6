/*
 * Taps mascots and listens on the interaction overlay for what they answer. A mascot with a bounce
 * answers when it is back at rest, one without it answers at once. A picture with a MascotButton
 * answers for the mascot that is active in its holder, and does so while it is still shrinking. In
 * both tests the overlay is bound and listened to before the objects are loaded.
 */
#include "animation/characters/QuilloEventGenerator.h"

#include <gtest/gtest.h>

#include "animation/characters/MascotButton.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

TEST(QuilloEventGenerator, AMascotAnswersWhenItHasBounced) {
    Stage stage;
    stage.world.services->Bind<Overlays::InteractionOverlay>();
    Interactions heard;
    const auto connection = stage.world.services->Get<Overlays::InteractionOverlay>().OnUserInteraction.Connect(
        [&](Interaction each) { heard.push_back(each); });
    // Red names its event, while green and blue leave it out and answer with Found. Green has the
    // tapping animation but no tween, blue has both.
    stage.Load(R"({"objects": [
        {"name": "red", "position": [-2, 0], "CircleCollider": {},
         "QuilloEventGenerator": {"marker": "Red", "eventType": "Lost"}},
        {"name": "green", "CircleCollider": {}, "QuilloEventGenerator": {"marker": "Green"}, "QuilloTappingAnimation": {}},
        {"name": "blue", "position": [2, 0], "scale": [2, 2], "CircleCollider": {},
         "QuilloEventGenerator": {"marker": "Blue"}, "QuilloTappingAnimation": {},
         "TweenScaleTo": {"scaleValues": [1.5, 1.5, 1], "travelType": {"travelType": "Time", "time": 0.25}}}]})");
    const Interactions red{QuilloInteraction{QuilloEvents::Lost, QuilloColors::Red}};
    const Interaction blue = QuilloInteraction{QuilloEvents::Found, QuilloColors::Blue};
    stage.Tap("red");
    EXPECT_EQ(heard, red);
    stage.Tap("green");
    EXPECT_EQ(heard.size(), 2u) << "also when it has no tween to bounce with";

    const Engine::Transform& mascot = stage["blue"].transform;
    // The bounce takes 0.25 seconds from 2 down to 1.5 and as long back, and the answer comes at
    // the end of it. The second round shows that a finished bounce leaves nothing behind.
    for (int tap = 0; tap < 2; ++tap) {
        heard.clear();
        stage.Tap("blue");
        stage.Play(0.25);
        EXPECT_NEAR(mascot.LocalScale().x, 1.5, 0.1);
        EXPECT_TRUE(heard.empty());
        stage.Play(0.25);
        EXPECT_EQ(mascot.LocalScale().x, 2);
        EXPECT_EQ(heard, Interactions{blue});
    }
    // Tapped again before it has come to rest, it bounces and answers twice.
    heard.clear();
    stage.Tap("blue");
    stage.Tap("blue");
    stage.Play(1);
    EXPECT_EQ(mascot.LocalScale().x, 2);
    EXPECT_EQ(heard, (Interactions{blue, blue}));

    // Hidden on the way, it is at rest when it is seen again.
    heard.clear();
    stage.Tap("blue");
    // Of the half second that a bounce takes, 0.1 has passed. Hiding the mascot gives back its
    // full size and drops the answer as well.
    stage.Play(0.1);
    stage["blue"].SetActive(false);
    stage["blue"].SetActive(true);
    stage.Play(1);
    EXPECT_EQ(mascot.LocalScale().x, 2);
    EXPECT_TRUE(heard.empty());
}

TEST(QuilloEventGenerator, APictureThatIsTappedAnswersForTheMascotAndGivesWayAtOnce) {
    Stage stage;
    stage.world.services->Bind<Overlays::InteractionOverlay>();
    Interactions heard;
    const auto connection = stage.world.services->Get<Overlays::InteractionOverlay>().OnUserInteraction.Connect(
        [&](Interaction each) { heard.push_back(each); });
    // Of the holder's two mascots just blue is active at first. The picture's own tween goes to
    // 0.8 in 0.1 seconds.
    stage.Load(R"({"objects": [
        {"name": "holder", "position": [-2, 0], "children": [
            {"name": "blue", "CircleCollider": {}, "QuilloEventGenerator": {"marker": "Blue"}},
            {"name": "red", "active": false, "QuilloEventGenerator": {"marker": "Red"}, "QuilloTappingAnimation": {}, "TweenScaleTo": {}}]},
        {"name": "picture", "position": [2, 0], "CircleCollider": {}, "MascotButton": {"holder": "holder"},
         "QuilloTappingAnimation": {},
         "TweenScaleTo": {"scaleValues": [0.8, 0.8, 1], "travelType": {"travelType": "Time", "time": 0.1}}}]})");
    stage.Tap("picture");
    // At an even pace the scale would be 1 - 0.2 * 0.3 = 0.94 by now. The answer must already have
    // been heard, without waiting for the shrinking to end.
    stage.Play(0.03);
    EXPECT_LT(stage["picture"].transform.LocalScale().x, 0.95f);
    const QuilloInteraction blue{QuilloEvents::Found, QuilloColors::Blue};
    EXPECT_EQ(heard, Interactions{blue});

    // No frame passes between the change and the press, so the button can't rely on a mascot it
    // found earlier. Red has a tapping animation of its own, and the answer must still arrive
    // within the half second.
    stage["blue"].SetActive(false);
    stage["red"].SetActive(true);
    stage.Get<MascotButton>("picture").OnPointerPressed();
    stage.Play(0.5);
    EXPECT_EQ(heard.size(), 2u) << "also for a mascot that has appeared just now";
}

} // namespace
} // namespace Quillo::Games
