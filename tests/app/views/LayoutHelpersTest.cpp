/*
 * Checks layout by running small scenes on a Stage and reading sizes and positions back once the
 * components have had time to act. The first two tests cover message boxes and rectangles that
 * take their size or place from others; the third sends tutor messages and measures their bubbles.
 * Routines advance as the stage's time passes, so a test starts something, plays on and then
 * looks. Each test has its own Stage and shares no state with the others.
 */
#include "app/views/LayoutHelpers.h"

#include <gtest/gtest.h>

#include "app/Installers.h"
#include "app/views/TextResizing.h"
#include "engine/draw/LayoutGroup.h"
#include "engine/draw/SpriteRenderer.h"
#include "support/Stage.h"

namespace Quillo::UI {
namespace {

using namespace Engine;

TEST(LayoutHelpers, MessageBoxesHaveTheHeightThatIsAskedFor) {
    Stage stage;
    Installers::InstallApp(stage.world);
    stage.Load("messages");
    stage.Play(0.1);
    const auto heightAfter = [&](const char* button) {
        stage.Tap(button);
        return stage.Get<Rectangle>("Message").Height();
    };
    EXPECT_EQ(stage.Get<Label>("Title").fontSize, 60);
    EXPECT_EQ(stage.Get<Rectangle>("Sizes").Width(), stage.Get<Rectangle>("Canvas").Width() - 40);
    EXPECT_EQ(heightAfter("XSmall"), 275);
    EXPECT_EQ(heightAfter("Large"), 480);
    // 5 is cast in as a size, and the box keeps the 480 of Large. Title is tapped because
    // heightAfter needs something to tap; that tap leaves the height alone.
    stage.Get<MessageHolderManager>().SetMessageHolderSize(static_cast<MessageHolderSizes>(5));
    EXPECT_EQ(heightAfter("Title"), 480);
}

TEST(LayoutHelpers, TakeSizesAndPlacesFromOthers) {
    Stage stage(R"({"objects": [
        {"name": "screen", "Rectangle": {"size": [300, 200]}, "children": [
            {"name": "list", "Rectangle": {}, "DropdownHelper": {}},
            {"name": "row", "Rectangle": {}, "HorizontalLayoutGroup": {},
             "ObjectWidthToCanvasWidthController": {"objectWidthsToAdjust": ["one", "two"]}, "children": [
                {"name": "one", "Rectangle": {}, "LayoutElement": {}, "MappingObjectWidthToCanvasWidth": {"canvas": "screen"}},
                {"name": "two", "Rectangle": {}, "MappingObjectWidthToCanvasWidth": {"canvas": "screen"}}]}]},
        {"name": "hills", "SpriteRenderer": {}, "BackgroundScrollerScript": {"objectToMatch": "walker", "scrollSpeed": 0.5}},
        {"name": "walker", "position": [3, 0]}]})");
    stage.Play(0.1);
    // Both objects are mapped to the same canvas, but the one with a LayoutElement takes its 300 ×
    // 200 while the other stays at 100 × 100.
    EXPECT_EQ(stage.Get<Rectangle>("one").Area().Size(), glm::vec2(300, 200));
    EXPECT_EQ(stage.Get<Rectangle>("two").Area().Size(), glm::vec2(100, 100));
    // The list is as large as its parent and has its top edge at the parent's middle: y runs from
    // -200 to 0, x from -150 to 150.
    EXPECT_EQ(stage.Get<Rectangle>("list").Corners()[0], glm::vec3(-150, -200, 0));
    EXPECT_EQ(stage.Get<Rectangle>("list").Corners()[2], glm::vec3(150, 0, 0));

    auto& controller = stage.Get<ObjectWidthToCanvasWidthController>();
    // The group is still enabled right after the start and disabled by the time the routine ends,
    // hence a check on both sides of the wait.
    const RoutineHandle mapping = controller.StartRoutine(controller.MapObjectWidthToCanvasWidth());
    EXPECT_TRUE(stage.Get<HorizontalLayoutGroup>("row").IsEnabled());
    stage.PlayUntil([&] { return !mapping.IsRunning(); });
    EXPECT_FALSE(stage.Get<HorizontalLayoutGroup>("row").IsEnabled());

    stage.Get<BackgroundScrollerScript>().ScrollBackground();
    // The walker's x of 3 times the scrollSpeed of 0.5 gives 1.5.
    EXPECT_EQ(stage.Get<SpriteRenderer>().material.textureOffset, glm::vec2(1.5f, 0));
}

TEST(TextResizing, BubblesAreAsLargeAsWhatTheTutorSays) {
    // Message content with a fixed size, so that the height of a bubble can be worked out by hand.
    struct Part : TextResizing::MessageBody {
        explicit Part(SceneObject& object) : MessageBody(&object) {}
        float Width() const override { return 400; }
        float Height() const override { return 45; }
        void Resize(float width) override { widest = width; }
        float widest = 0;
    };
    Stage stage("chat");
    stage.Play(0.1);
    const Ref<SceneObject> conversation = &stage["Conversation"];
    EXPECT_EQ(conversation->ChildCount(), 1u) << "the child can reply";

    auto& chat = stage.Get<TextResizing>();
    chat.tutorResponseHolder->Get<Rectangle>()->size.x = 600;
    // The newest message is the last child of the conversation, and its bubble is that message's
    // first child. The routine has to end before they are looked up.
    const auto say = [&] {
        const RoutineHandle saying = chat.StartRoutine(chat.StartTutorMessageSending());
        stage.PlayUntil([&] { return !saying.IsRunning(); });
        return conversation->Child(conversation->ChildCount() - 1)->Child(0)->Get<Rectangle>();
    };
    const Ref<Rectangle> greeting = say();
    EXPECT_EQ(greeting->object->GetBelow<Label>().at(0)->text, "Hello! Nice to meet you.");
    EXPECT_EQ(greeting->size.x, 480);

    chat.listGraphics.push_back(std::make_unique<Part>(stage["Playroom"]));
    chat.listGraphics.push_back(std::make_unique<Part>(stage["Playroom"]));
    const Ref<Rectangle> answer = say();
    // Two parts of 45 make 90, and the bubble is 40 higher than that.
    EXPECT_EQ(answer->size, glm::vec2(480, 130));
    EXPECT_TRUE(answer->object->IsActiveInScene());
    EXPECT_EQ(answer->object->ChildCount(), 2u);
    EXPECT_EQ(greeting->object->ChildCount(), 2u);
}

} // namespace
} // namespace Quillo::UI
