/*
 * Checks blocks that move objects, count, record responses and dress a skeleton. Blocks are
 * written as JSON, run by name, and judged by the objects or the store afterwards. Several tests
 * mix them with animations, because a block that places an object must also set the place from
 * which animations go on. Random choices are fixed beforehand by queued draws.
 */
#include <gtest/gtest.h>

#include "app/widgets/ResponseCounter.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Director.h"
#include "engine/motion/Skeleton.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"

namespace Quillo::Zorbel {
namespace {

// Two who play, each with a toy, and these blocks.
class BlockStage : public ActivityStage {
public:
    // The blocks follow a comma in the list, so at least one object must be given. Ann is scaled
    // and Bob is turned, so for their toys a place in the world differs from the place within the
    // parent.
    explicit BlockStage(const std::string& blocks) {
        Load(R"({"objects": [{"name": "Ann", "position": [1, 2], "scale": [2, 2], "children": [{"name": "Ball"}]},
            {"name": "Bob", "position": [5, 0], "rotation": [0, 0, 90], "children": [{"name": "Kite", "position": [1, 0]}]},
            {"name": "Friend", "Skeleton": {"asset": "skeletons/child.json"}},
            {"name": "Dots", "ResponseCounterController": {"dots": ["Dot"]}}, {"name": "Dot", "ResponseCounterDotView": {}}, )" +
             blocks + "]}");
    }
    void Run(const char* block) { Get<CommandBlock>(block).Run(); }
};

TEST(ObjectBlocks, PutThingsElsewhere) {
    BlockStage stage(R"(
        {"name": "Swap", "ShuffleGameObjectParentBlock": {"gameObjectsToShuffle": ["Ball", "Kite"]}},
        {"name": "Set", "SetGameObjectTransformManualBlock": {"objectProperty": "Ball", "parent": "Bob", "position": [7, 7]}},
        {"name": "Copy", "SetGameObjectTransformFromTemplateBlock":
            {"objectProperty": "Ball", "example": "Kite", "shouldSetPosition": true, "shouldSetScale": true}})");
    const glm::vec3 place = stage["Kite"].transform.Position();
    // The draw has to be queued before the block runs.
    stage.Draw({0}); // the first changes places with the second
    stage.Run("Swap");
    EXPECT_EQ(stage["Kite"].Parent()->name, "Ann");
    EXPECT_EQ(stage["Ball"].Parent()->name, "Bob");
    // The kite changes its parent but stays where it was seen, so its place inside the new parent
    // is worked out afresh.
    EXPECT_TRUE(Engine::NearlyEqual(stage["Kite"].transform.Position(), place));
    stage.Run("Set");
    // The ball hangs below Bob, who stands at (5, 0) and is turned, and still ends at (7, 7): the
    // position is meant for the world.
    EXPECT_TRUE(Engine::NearlyEqual(stage["Ball"].transform.Position(), {7, 7, 0}));
    stage.Run("Copy");
    EXPECT_TRUE(Engine::NearlyEqual(stage["Ball"].transform.Position(), place));
}

// Whatever moves the ball begins where the block has put it, though the ball was hidden then.
TEST(ObjectBlocks, LetThingsMoveWhereTheyHavePutThem) {
    // However they do it, these blocks must bring the ball to (5, 0). The kite is there too, as
    // its (-4, -9) is added to the field's (9, 9).
    const char* const blocks[] = {
        R"("RandomisePositionsOnStart": {"transforms": ["Ball", "Kite"]})",
        R"("SetGameObjectTransformManualBlock": {"objectProperty": "Ball", "position": [5, 0], "rotation": [0, 0, 90]})",
        R"("SetGameObjectTransformFromTemplateBlock": {"objectProperty": "Ball", "example": "Kite", "shouldSetPosition": true})",
        R"("SetGameObjectTransformFromTemplateBlock": {"objectProperty": "Ball", "example": "Kite", "reparent": true,
                                                       "shouldSetPosition": true})",
        R"("SetSpriteRendererPropertiesBlock": {"sprites": [{"rendererConfig": "Ball", "look": {"position": [5, 0]}}]})",
    };
    for (const char* const block : blocks) {
        SCOPED_TRACE(block);
        ActivityStage stage;
        stage.Draw({0, 1}); // they change places at the start, and then stay
        stage.Load(std::string(R"({"objects": [{"name": "Put", )") + block + R"(},
            {"name": "Field", "position": [9, 9], "children": [{"name": "Kite", "position": [-4, -9]}]},
            {"name": "Ball", "position": [1, 2], "SpriteRenderer": {},
             "Animator": {"layers": [{"Hop": {"seconds": 0.1, "motions": [
                {"object": ".", "position": [[0, 0, 0], [0.1, 0, 1]], "turn": [[0, 0], [0.1, 5]]}]}}]},
             "Director": {}, "MotionTrack": {"motions": [{"object": ".", "position": [[0, 0, 0], [0.1, 0, 2]]}]}}]})");
        // The ball spends a frame at (1, 2) with its Animator and Director, so an old starting
        // place could be remembered by them. It is hidden before the block runs and shown again
        // before anything moves it.
        stage.Frame();
        stage["Ball"].SetActive(false);
        stage.Get<CommandBlock>("Put").Run();
        stage["Ball"].SetActive(true);
        // One of the blocks turns the ball and the others do not, so the hop's 5 degrees are
        // measured from here.
        const float turn = stage["Ball"].transform.Rotation().z;
        stage.Get<Engine::Animator>().Play("Hop");
        stage.Play(0.2);
        // The hop adds 1 to the height the block has set. From the old place it would have ended
        // at (1, 3).
        EXPECT_TRUE(Engine::NearlyEqual(stage["Ball"].transform.Position(), {5, 1, 0}));
        EXPECT_NEAR(stage["Ball"].transform.Rotation().z, turn + 5, 0.01);
        stage.Get<Engine::Director>().Play();
        stage.Play(0.2);
        // The track adds its 2 to the same (5, 0). The hop before it leaves nothing behind, or the
        // height would be 3.
        EXPECT_TRUE(Engine::NearlyEqual(stage["Ball"].transform.Position(), {5, 2, 0}));
    }
}

TEST(ObjectBlocks, PutBackWhatHasMoved) {
    ActivityStage stage;
    stage.Load(R"({"objects": [
        {"name": "Put", "SetGameObjectTransformManualBlock": {"objectProperty": "Ball", "position": [1, 0], "scale": [2, 2]}},
        {"name": "Ball", "position": [1, 0], "Animator": {"layers": [{"Roll": {"seconds": 0.1, "motions": [
            {"object": ".", "position": [[0, 0, 0], [0.1, 3, 0]], "scale": [[0, 1, 1], [0.1, 0, 0]]}]}}]}}]})");
    // The second round starts with the ball at (4, 0), where the roll has left it, and shrunk. The
    // block must undo both: if the roll went on from there, it would end at 7 instead of 4. At its
    // first moment the roll adds nothing and scales by 1, so the block's own values are seen.
    for (int turn = 0; turn < 2; ++turn) {
        stage.Get<CommandBlock>("Put").Run();
        stage.Get<Engine::Animator>().Play("Roll");
        EXPECT_EQ(stage["Ball"].transform.Position(), glm::vec3(1, 0, 0));
        EXPECT_EQ(stage["Ball"].transform.LocalScale().x, 2);
        stage.Play(0.2);
        EXPECT_EQ(stage["Ball"].transform.Position(), glm::vec3(4, 0, 0));
    }
}

TEST(ObjectBlocks, Count) {
    BlockStage stage(R"({"name": "Down", "SetIntVariable": {"intResource": "lives", "action": "Decrement"}},
                        {"name": "Nine", "SetIntVariable": {"intResource": "lives", "action": "SetNewValue", "newValue": 9}})");
    stage.Run("Down");
    // A number that was never saved counts as 0, so one step down gives -1.
    EXPECT_EQ(stage.Store().First<int>("lives"), -1);
    stage.Run("Nine");
    stage.Run("Down");
    EXPECT_EQ(stage.Store().First<int>("lives"), 8);
}

TEST(ObjectBlocks, WriteAnAnswerDownOnce) {
    BlockStage stage(R"(
        {"name": "Right", "SetNextResponseCounterBlock": {"responded": true, "responseWasCorrect": true}},
        {"name": "Wrong", "SetNextResponseCounterBlock": {"responded": true}},
        {"name": "Really wrong", "SetNextResponseCounterBlock": {"responded": true, "allowOverwrites": true}})");
    auto& dots = stage.Get<UI::ResponseCounterController>();
    // The blocks do not name a counter, so they find it in the store under this key.
    stage.Store().Save("dots", Engine::Ref<Engine::Object>(&dots));
    stage.Run("Right");
    stage.Run("Wrong");
    // The second answer is dropped because the dot is already filled and the block does not allow
    // overwriting. The third one does, and replaces it.
    EXPECT_EQ(dots.Counter().Read(0), UI::ResponseCounter::CorrectResponse);
    stage.Run("Really wrong");
    EXPECT_EQ(dots.Counter().Read(0), UI::ResponseCounter::IncorrectResponse);
}

TEST(ObjectBlocks, ShowWhoTheLessonWants) {
    BlockStage stage(R"(
        {"name": "Show", "UpdateSpineFromStoreBlock":
            {"skeletonAnimation": "Friend", "storeKeyForSkin": "who", "storeKeyForAnimation": "what"}},
        {"name": "Show nobody", "UpdateSpineFromStoreBlock":
            {"skeletonAnimation": "Friend", "storeKeyForSkin": "nobody", "storeKeyForAnimation": "what"}},
        {"name": "Fade", "LerpSpineColorBlock": {"skeletonsToSet": [
            {"skeletonAnimation": "Friend", "startColor": "#000000", "endColor": "#ffffff", "timeToLerp": 1}]}})");
    // The block reads the names from variables in the store, the way a lesson hands them over.
    for (const auto& [key, value] : {std::pair("who", "uid_pip"), std::pair("what", "walk_bob")}) {
        const auto variable = Engine::Make<InputVariable>();
        variable->variableValue = value;
        stage.Store().Save(key, variable);
    }
    auto& character = stage.Get<Engine::Skeleton>("Friend");
    // Nothing is saved under "nobody", so the block throws. It must do so before it touches the
    // animation, or the character would be left half changed.
    EXPECT_ANY_THROW(stage.Get<CommandBlock>("Show nobody").Run());
    EXPECT_NE(character.animation, "walk_bob");
    stage.Run("Show");
    // The value in the lesson is uid_pip, while the skin it selects is called Pip.
    EXPECT_EQ(character.skin, "Pip");
    EXPECT_EQ(character.animation, "walk_bob");
    stage.Run("Fade");
    // The start colour is there at once, before a frame has passed. Half of the one second then
    // gives about half of the way from black to white.
    EXPECT_EQ(character.colour.red, 0);
    stage.Play(0.5);
    EXPECT_NEAR(character.colour.red, 0.5, 0.03);
    EXPECT_TRUE(stage.Get<CommandBlock>("Fade").IsRunning());
    // Together with the half second before, this makes 1.1, just past the end of the fade.
    stage.Play(0.6);
    EXPECT_FALSE(stage.Get<CommandBlock>("Fade").IsRunning());
}

} // namespace
} // namespace Quillo::Zorbel
