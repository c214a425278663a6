/*
 * Plays the onboarding scene and checks its progress bar, lock, sign posts and row of items. The
 * fixture lets one second pass first, so that the tests start from a scene at rest. Movements take
 * time, so the tests play on before they compare places, and some interrupt a movement on purpose
 * to see where it ends.
 */
#include <gtest/gtest.h>

#include "app/widgets/LockController.h"
#include "app/widgets/OnboardingProgressView.h"
#include "app/widgets/ProgressScrollingSnapClick.h"
#include "app/widgets/SignPostController.h"
#include "engine/draw/Label.h"
#include "engine/input/Input.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;

class Onboarding : public testing::Test {
protected:
    Onboarding() { stage.Play(1); }

    Stage stage{"onboarding"};
};

TEST_F(Onboarding, StepsAreShownByBarDotsAndLabels) {
    auto& view = stage.Get<UI::OnboardingProgressView>();
    // Writes the view as text: an exclamation mark for a grey label, which is the current step, a
    // star for a yellow dot, then the filled share of the bar.
    const auto shown = [&] {
        std::string marks;
        for (const char* label : {"SignUp", "ChildDetails", "PlayLesson"}) {
            marks += stage.Get<Label>(label).colour == view.grey ? "!" : "-";
        }
        for (const char* dot : {"Second", "Third"}) marks += stage.Get<Image>(dot).colour == view.yellow ? "*" : ".";
        return fmt::format("{} {:.2f}", marks, static_cast<float>(stage.Get<Image>("Filled").fill));
    };
    EXPECT_EQ(shown(), "!--.. 0.25");
    view.SetChildDetailsProgress(0.5);
    // Signing up fills the first half of the bar and the child's details the second: 0.5 + 0.5 / 2
    // = 0.75.
    EXPECT_EQ(shown(), "-!-*. 0.75");
    view.SetPlayLesson();
    EXPECT_EQ(shown(), "--!** 1.00");
    view.SetSignUpProgress(1);
    // Going back also takes the colour from the dots again. A finished sign-up is half of the bar.
    EXPECT_EQ(shown(), "!--.. 0.50");
}

TEST_F(Onboarding, ALockShakesOnceAtATimeAndTellsWhoListens) {
    int clicks = 0;
    auto& lock = stage.Get<LockController>();
    lock.OnClick = [&] { ++clicks; };
    const auto turn = [&] { return stage["Lock"].transform.LocalRotation().z; };
    stage.Tap("Lock");
    stage.Play(0.3);
    const float turned = turn();
    EXPECT_NE(turned, 0);
    stage.Tap("Lock");
    // The tap itself takes two frames of 1/60 second, in which a lock turning at 200 degrees per
    // second gets about 6.7 further. A shake begun anew would not fit that.
    EXPECT_NEAR(turn() - turned, 2 * 200 / 60.0f, 0.1f) << "it goes on as it was";
    stage.Play(1.2);
    EXPECT_EQ(turn(), 0);
    stage.Tap("Lock");
    stage.Play(0.3);
    EXPECT_NE(turn(), 0);
    // The tap during the shake is reported as well, although it starts no second one.
    EXPECT_EQ(clicks, 3);
}

TEST_F(Onboarding, SignsHangDownInTurn) {
    auto& signs = stage.Get<SignPostController>();
    const auto place = [&](const char* sign) { return glm::vec2(stage[sign].transform.LocalPosition()); };
    EXPECT_TRUE(signs.ShowingPlayWords());
    EXPECT_EQ(place("Words"), glm::vec2(20, 0));

    stage.Tap("Words");
    stage.Play(1);
    EXPECT_TRUE(signs.ShowingPlayVerbs());
    EXPECT_FALSE(stage["Words"].IsActive());
    EXPECT_EQ(place("Verbs"), glm::vec2(20, 0));
    EXPECT_EQ(place("Words"), glm::vec2(420, 600));

    // Each call changes to the other sign before the last movement is over. Three changes, an odd
    // number, lead from Verbs to Words.
    for (int i = 0; i < 3; ++i) {
        signs.StartRoutine(signs.MoveSignPostDown());
        stage.Play(0.2);
    }
    stage.Play(1);
    EXPECT_EQ(place("Words"), glm::vec2(20, 0)) << "also after a change of mind on the way";
    EXPECT_FALSE(stage["Verbs"].IsActive());

    stage["Words"].transform.SetLocalPosition({50, 700, 0}); // another layout
    // Takes the present places as the raised ones. Without this call the sign would go back up to
    // its old place and not to 50, 700.
    signs.InitialiseStartingPositions();
    signs.MoveSignPostPlayWords(true);
    stage.Play(1);
    signs.MoveSignPostPlayWords(false);
    stage.Play(1);
    EXPECT_EQ(place("Words"), glm::vec2(50, 700));
}

TEST_F(Onboarding, ARowOfItemsComesToRestWithOneInItsPlace) {
    // Two seconds are enough for the row to come to rest; rounding removes what is left of the
    // movement.
    const auto place = [&] {
        stage.Play(2);
        return std::lround(stage["Items"].transform.LocalPosition().x);
    };
    // Presses, moves and releases the pointer, with a frame after the first two so that they
    // arrive as separate events. The release is handled when place plays on.
    const auto push = [&](float units) {
        const glm::vec2 start = stage.OnScreen("Row"), way(units * 0.8f, 0); // 1000 units are 800 pixels high
        auto& input = stage.world.System<Input>();
        input.Add(PointerChange{PointerChange::Kind::Pressed, start});
        stage.Frame();
        input.Add(PointerChange{PointerChange::Kind::Moved, start + way});
        stage.Frame();
        EXPECT_TRUE(stage.Get<ProgressScrollingSnapClick>().GetDraggingStatus());
        input.Add(PointerChange{PointerChange::Kind::Released, start + way});
    };
    push(-30);
    // Pushing by 30 units is too little and the row springs back; 50 are enough to move on by one
    // item, which is 260 wide.
    EXPECT_EQ(place(), 0);
    push(-50);
    EXPECT_EQ(place(), -260);
    push(-700);
    EXPECT_EQ(place(), -520) << "one item at a time";
    push(50);
    EXPECT_EQ(place(), -260);
    push(400);
    EXPECT_EQ(place(), 0);
    push(300);
    // Already at the first item, so a further push to the right comes back to 0.
    EXPECT_EQ(place(), 0);

    const auto size = [&](const char* item) { return stage[item].transform.LocalScale().x; };
    stage.Tap("cat");
    EXPECT_EQ(place(), -260) << "a tap at the side moves it, too";
    EXPECT_EQ(size("cat"), 1);
    EXPECT_EQ(size("apple"), 0.5f);
    stage.Tap("ball");
    EXPECT_EQ(place(), -260) << "a tap in the middle does not";
    EXPECT_EQ(size("ball"), 1);
}

TEST(ProgressScrollingSnapClick, KeepsStillWithoutItems) {
    Stage stage(
        R"({"objects": [{"name": "row", "Rectangle": {}, "ProgressScrollingSnapClick": {"scrollPanel": "."}}]})");
    auto& row = stage.Get<ProgressScrollingSnapClick>();
    stage.Frame();
    // None of these calls may rely on an item being there: the row is empty, and 2 is the index of
    // nothing.
    row.StartDrag();
    row.EndDrag();
    row.StartClickable(2);
    stage.Play(1);
    EXPECT_EQ(stage["row"].transform.Position(), glm::vec3(0));
}

} // namespace
} // namespace Quillo
