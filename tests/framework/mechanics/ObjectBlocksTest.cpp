#include <gtest/gtest.h>

#include "app/widgets/ResponseCounter.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Skeleton.h"
#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "framework/core/InputVariable.h"

namespace Quillo::Zorbel {
namespace {

// Two who play, each with a toy, and these blocks.
class BlockStage : public ActivityStage {
public:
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
    stage.Draw({0}); // the first changes places with the second
    stage.Run("Swap");
    EXPECT_EQ(stage["Kite"].Parent()->name, "Ann");
    EXPECT_EQ(stage["Ball"].Parent()->name, "Bob");
    EXPECT_TRUE(Engine::NearlyEqual(stage["Kite"].transform.Position(), place));
    stage.Run("Set");
    EXPECT_TRUE(Engine::NearlyEqual(stage["Ball"].transform.Position(), {7, 7, 0}));
    stage.Run("Copy");
    EXPECT_TRUE(Engine::NearlyEqual(stage["Ball"].transform.Position(), place));
}

TEST(ObjectBlocks, LetThingsMoveWhereChanceHasPutThem) {
    ActivityStage stage;
    stage.Draw({0}); // they change places
    stage.Load(R"({"objects": [
        {"name": "Deal", "RandomisePositionsOnStart": {"transforms": ["Ball", "Kite"]}}, {"name": "Kite", "position": [5, 0]},
        {"name": "Ball", "position": [1, 2], "Animator": {"layers": [{"Hop": {"seconds": 0.1, "motions": [
            {"object": ".", "position": [[0, 0, 0], [0.1, 0, 1]]}]}}]}}]})");
    stage.Frame();
    stage.Get<Engine::Animator>().Play("Hop");
    stage.Play(0.2);
    EXPECT_EQ(stage["Ball"].transform.Position(), glm::vec3(5, 1, 0));
}

TEST(ObjectBlocks, Count) {
    BlockStage stage(R"({"name": "Down", "SetIntVariable": {"intResource": "lives", "action": "Decrement"}},
                        {"name": "Nine", "SetIntVariable": {"intResource": "lives", "action": "SetNewValue", "newValue": 9}})");
    stage.Run("Down");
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
    stage.Store().Save("dots", Engine::Ref<Engine::Object>(&dots));
    stage.Run("Right");
    stage.Run("Wrong");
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
    for (const auto& [key, value] : {std::pair("who", "uid_pip"), std::pair("what", "walk_bob")}) {
        const auto variable = Engine::Make<InputVariable>();
        variable->variableValue = value;
        stage.Store().Save(key, variable);
    }
    auto& character = stage.Get<Engine::Skeleton>("Friend");
    EXPECT_ANY_THROW(stage.Get<CommandBlock>("Show nobody").Run());
    EXPECT_NE(character.animation, "walk_bob");
    stage.Run("Show");
    EXPECT_EQ(character.skin, "Pip");
    EXPECT_EQ(character.animation, "walk_bob");
    stage.Run("Fade");
    EXPECT_EQ(character.colour.red, 0);
    stage.Play(0.5);
    EXPECT_NEAR(character.colour.red, 0.5, 0.03);
    EXPECT_TRUE(stage.Get<CommandBlock>("Fade").IsRunning());
    stage.Play(0.6);
    EXPECT_FALSE(stage.Get<CommandBlock>("Fade").IsRunning());
}

} // namespace
} // namespace Quillo::Zorbel
