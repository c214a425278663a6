/*
 * Puts a multiplication to the user and checks which callback the gate calls for right, wrong and
 * missing answers. The factors are handed to Stage::Draw before the gate needs them, so the tests
 * know the question. Answer taps a button and then submits; the callbacks record the outcome in
 * passed.
 */
#include "app/widgets/ParentalGate.h"

#include <gmock/gmock.h>

#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using Handlers::ParentalGate;

class ParentalGateTest : public testing::Test {
protected:
    // Asks 3 × 4.
    ParentalGateTest() {
        stage.world.services->Bind<Handlers::UiAudioPlayerHandler>();
        stage.Draw({3, 4});
        stage.Load("parental_gate");
        gate = &stage.Get<ParentalGate>();
        stage.Frame();
    }

    // Forgets the last outcome first, so that "none" means that no callback came this time. An
    // empty name submits without choosing anything.
    std::string Answer(std::string_view button) {
        passed.reset();
        if (!button.empty()) stage.Tap(button);
        stage.Tap("ButtonSubmit");
        return !passed ? "none" : *passed ? "passed" : "refused";
    }

    Stage stage;
    Ref<ParentalGate> gate;
    std::optional<bool> passed;
};

TEST_F(ParentalGateTest, LetsThroughWhoCanMultiply) {
    std::string shown;
    for (const char* label :
         {"First", "Second", "Answer", "One/Label", "Two/Label", "Three/Label", "Four/Label", "Five/Label"}) {
        shown += stage.Get<Label>(label).text + " ";
    }
    // 3 × 4 = 12 is on the fifth button; the other four hold further multiples of 3.
    EXPECT_EQ(shown, "3 4 ? 6 18 9 15 12 ");

    gate->Activate([&] { passed = true; }, [&] { passed = false; });
    // Keeps the gate open after an answer. Otherwise it would close after the first one and the
    // later taps would find nothing.
    gate->StayOnExit = true;
    EXPECT_EQ(Answer(""), "refused");
    for (const char* wrong : {"One", "Two", "Three", "Four"}) EXPECT_EQ(Answer(wrong), "refused") << wrong;
    EXPECT_EQ(Answer("Five"), "passed");
    EXPECT_EQ(stage.Get<Label>("Answer").text, "12");
    EXPECT_TRUE(stage["Star"].IsActive()) << "the scene's own events come, too";
    EXPECT_EQ(Answer("Two"), "refused") << "only the last tap counts";
}

TEST_F(ParentalGateTest, AsksSomethingElseEachTime) {
    gate->Activate([&] { passed = true; }, nullptr);
    EXPECT_EQ(Answer("Five"), "passed");
    // Without StayOnExit a right answer closes the gate, and so does the refused one further down.
    EXPECT_FALSE(stage["Gate"].IsActive());

    stage.Draw({3, 4});
    stage.Play(0.5);
    stage.Tap("ButtonParentSection");
    stage.Play(0.5);
    EXPECT_EQ(stage.Get<Label>("Answer").text, "?");
    EXPECT_EQ(Answer(""), "none") << "the old answer is forgotten, and nobody waits for a refusal";
    EXPECT_FALSE(stage["Gate"].IsActive());

    stage.Draw({2, 2});
    gate->Activate();
    stage.Play(0.5);
    stage.Tap("Close");
    EXPECT_FALSE(stage["Gate"].IsActive());
    // Answer has reset passed before, and closing the gate sets it neither way.
    EXPECT_FALSE(passed);
}

} // namespace
} // namespace Quillo
