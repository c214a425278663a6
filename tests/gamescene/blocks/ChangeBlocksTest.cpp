#include <gmock/gmock.h>

#include "app/lesson/PauseService.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/draw/TextMesh.h"
#include "engine/motion/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "framework/core/Block.h"
#include "gamescene/WordStage.h"
#include "support/Sounds.h"
#include "units/touch/DragComponent.h"

namespace Quillo::Games {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(ChangeBlocks, ChangeTheThingsOfAScene) {
    const std::pair<const char*, bool (*)(const Stage&)> cases[] = {
        {R"("GameObjectActivationController": {"activations": [{}, {"objectToActivate": "Ball"}]})",
         [](const Stage& stage) { return !stage["Ball"].IsActive(); }},
        {R"("ComponentActivationController": {"activations": [{"componentToActive": "Ball.CircleCollider"}]})",
         [](const Stage& stage) { return !stage.Get<Collider>("Ball").IsEnabled(); }},
        {R"("DropComponentController": {"components": [{"component": "Box"}]})",
         [](const Stage& stage) { return !stage.Get<Collider>("Box").IsEnabled(); }},
        {R"("ToggleSimulatedRigidBody": {"rigidBody": "Ball"})",
         [](const Stage& stage) { return !stage.Get<RigidBody>("Ball").isSimulated; }},
        {R"("ChangeSpriteColourController": {"changeColourProperties": [{"sprite": "Ball"}]})",
         [](const Stage& stage) { return stage.Get<SpriteRenderer>("Ball").colour == Colour(1, 1, 1, 0); }},
        {R"("ChangeSortingLayer": {"sortingOrderProperties": [{}, {"renderer": "Ball", "sortingOrder": 3}]})",
         [](const Stage& stage) {
             const auto& ball = stage.Get<SpriteRenderer>("Ball");
             return ball.sortingOrder == 3 && ball.sortingLayer == "Default";
         }},
        {R"("SetTransformValues": {"gameObjectToChange": "Ball", "positionValues": [9, 9], "transformEndPosition": "Lid"})",
         [](const Stage& stage) { return stage["Ball"].transform.Position() == stage["Lid"].transform.Position(); }},
        {R"("SetLocalTransformValues": {"transformToChange": "Lid", "positionValues": [0, 4], "rotationValues": [0, 0, 0]})",
         [](const Stage& stage) {
             const Transform& lid = stage["Lid"].transform;
             return NearlyEqual(lid.LocalPosition(), {0, 4, 0}) && NearlyEqual(lid.Rotation(), {0, 0, 0});
         }},
        {R"("SetGameObjectsAsChildren": {"children": ["Ball"], "parent": "Box"})",
         [](const Stage& stage) {
             return stage["Ball"].Parent()->name == "Box" && NearlyEqual(stage["Ball"].transform.Position(), {1, 1, 0});
         }},
        {R"("SetDragComponentResetPosition": {"dragComponent": "Ball", "tPosition": "Box", "vPosition": [9, 9]})",
         [](const Stage& stage) { return stage.Get<DragComponent>("Ball").ResetPosition == glm::vec2(5, 0); }},
        {R"("Collider2DController": {"addCollider2D": {"colliderToAddTo": "Lid", "colliderType": "CapsuleCollider2D", "offsetValues": [1, 2]}})",
         [](const Stage& stage) { return stage.Get<CapsuleCollider>("Lid").offset == glm::vec2(1, 2); }},
        {R"("Collider2DController": {"addCollider2D": {"colliderToAddTo": "Lid", "colliderType": "EdgeCollider2D", "offsetValues": [1, 2]}})",
         [](const Stage& stage) { return stage.Get<EdgeCollider>("Lid").offset == glm::vec2(0); }},
        {R"("Collider2DController": {"removeCollider2D": "Ball"})",
         [](const Stage& stage) { return !stage["Ball"].Get<Collider>(); }},
        {R"("ToggleCollider2D": {"colliders": [{}, {"collider": "Ball"}]})",
         [](const Stage& stage) { return !stage.Get<Collider>("Ball").IsEnabled(); }},
        {R"("AnimatorActivationController": {"activations": [{}, {"animatorsToActivate": "Ball"}]})",
         [](const Stage& stage) { return !stage.Get<Animator>("Ball").IsEnabled(); }},
        {R"("ToggleSpriteRenderer": {"spriteRenderers": [{}, {"rendeder": "Ball"}]})",
         [](const Stage& stage) { return !stage.Get<SpriteRenderer>("Ball").IsEnabled(); }},
        {R"("UpdateSprite": {"objectToUpdate": "Ball", "newSprite": "pictures/words/cat.svg"})",
         [](const Stage& stage) { return bool(stage.Get<SpriteRenderer>("Ball").sprite); }},
        {R"("UpdateSpriteRendererLayerProperties": {"renderer": "Ball", "sortingOrder": 3, "layerName": "UI"})",
         [](const Stage& stage) {
             const auto& ball = stage.Get<SpriteRenderer>("Ball");
             return ball.sortingOrder == 3 && ball.sortingLayer == "UI";
         }},
        {R"("UpdateTextMeshText": {"txtMesh": "Lid", "txt": "hat"})",
         [](const Stage& stage) { return stage.Get<TextMesh>("Lid").text == "hat"; }},
        {R"("RemoveDragComponent": {"dragComponent": "Ball"})",
         [](const Stage& stage) { return !stage["Ball"].Get<DragComponent>(); }},
        {R"("AddClipToAudioSource": {"playerProperties": [{"source": "Ball", "clip": "sounds/things/cat.ogg"}]})",
         [](const Stage& stage) { return bool(stage.Get<AudioSource>("Ball").clip); }},
    };
    for (const auto& [block, hasChanged] : cases) {
        SCOPED_TRACE(block);
        GameStage stage;
        stage.world.services->Bind<Services::MainCameraService>();
        stage.Load(fmt::format(R"({{"objects": [
            {{"name": "Ball", "position": [1, 1], "SpriteRenderer": {{}}, "CircleCollider": {{}}, "DragComponent": {{}},
              "RigidBody": {{"isKinematic": true}}, "Animator": {{}}, "AudioSource": {{}}}},
            {{"name": "Box", "position": [5, 0], "rotation": [0, 0, 90], "BoxCollider": {{}}, "DropComponent": {{}},
              "children": [{{"name": "Lid", "position": [1, 0], "TextMesh": {{}}}}]}},
            {{"name": "Block", {}}}]}})",
                               block));
        auto& run = stage.Get<Zorbel::CommandBlock>("Block");
        stage.Frame();
        run.Run();
        stage.Play(0.1);
        EXPECT_FALSE(run.IsRunning());
        EXPECT_TRUE(hasChanged(stage));
    }
}

TEST(ChangeBlocks, FailUnderTheNameThatTheSceneHasForThem) {
    GameStage stage;
    stage.Load(R"({"objects": [{"name": "Ball", "UpdateSprite": {}}]})");
    stage.Get<Zorbel::CommandBlock>("Ball").Run();
    EXPECT_THAT(stage.TakeLog(), ElementsAre("UpdateSprite of Ball: UpdateSprite.objectToUpdate of Ball is absent"));
}

TEST(ChangeBlocks, DestroyByNameOrByReference) {
    GameStage stage;
    stage.Load(R"({"objects": [{"name": "Ball"}, {"name": "Box", "active": false}, {"name": "Kite"},
        {"name": "Names", "DestroyGameObjects": {"nameOfObjectsToDelete": ["Ball", "Box"], "objectsToDelete": ["Kite"]}},
        {"name": "References", "DestroyGameObjects": {"objectsToDelete": ["Box"]}}]})");
    const Ref<SceneObject> ball = &stage["Ball"], box = &stage["Box"], kite = &stage["Kite"];
    stage.Get<Zorbel::CommandBlock>("Names").Run();
    stage.Frame();
    EXPECT_FALSE(ball);
    EXPECT_TRUE(box); // it is hidden
    EXPECT_TRUE(kite);
    stage.Get<Zorbel::CommandBlock>("References").Run();
    stage.Frame();
    EXPECT_FALSE(box);
}

// Two things show words of a game about a dog (red) and a cat (blue).
TEST(ChangeBlocks, ShowTheWordsOfTheGame) {
    // Before an answer, and after each of two right ones.
    const std::pair<const char*, const char*> cases[] = {
        {R"("SetSpriteFromUnits": {"sprites": [null, "Second"]})", "- Cat, - Cat, - Cat"},
        {R"("SetSpriteFromCorrectUnits": {"sprites": ["First", "Second"]})", "- - failed, Dog - failed, Dog Cat"},
        {R"("SetSpriteFromLastInteraction": {"spriteRenderers": ["First", "Second"]})", "- -, Dog Dog, Cat Cat"},
        {R"("SetSpritesFromCurrentUnit": {"spritesToSet": ["First"]})", "Dog -, Cat -, Cat - failed"},
        {R"("SetSpriteFromCubeInteractions": {"spriteInteractions": [{"cubeInteraction": {"color": "Blue"}, "sprite": "First"}]})",
         "Cat -, Cat -, Cat -"},
        {R"("SetSpriteFromCubeInteractions": {"interactionIndex": 1,
             "spriteInteractions": [{"cubeInteraction": {"color": "Blue"}, "sprite": "First"}]})",
         "- -, - -, - -"},
    };
    for (const auto& [block, expected] : cases) {
        SCOPED_TRACE(block);
        WordStage stage(block);
        const auto show = [&] {
            stage.Get<Zorbel::CommandBlock>("Block").Run();
            stage.Frame();
            std::string shown;
            for (const char* thing : {"First", "Second"}) {
                const auto& sprite = stage.Get<SpriteRenderer>(thing).sprite;
                shown += !sprite ? "- " : sprite == stage.Get<NounPackage>("Dog").sticker ? "Dog " : "Cat ";
            }
            return shown + (stage.TakeLog().empty() ? "" : "failed ");
        };
        std::string moments = show();
        for (const QuilloColors mascot : {QuilloColors::Red, QuilloColors::Blue}) {
            stage.Accept(mascot);
            stage.TakeLog();
            moments.back() = ',';
            moments += " " + show();
        }
        EXPECT_EQ(moments, std::string(expected) + " ");
    }
}

TEST(AudioBlocks, PlayTheSoundsOfWhatWasFound) {
    WordStage stage(R"("PlaySoundFromSelectedUnit": {"selectedUnitIndex": 1, "waitForFinish": true})");
    auto& block = stage.Get<Zorbel::CommandBlock>("Block");
    const auto heard = [&] {
        block.Run();
        stage.Play(0.1);
        return stage.Playing();
    };
    stage.Accept(QuilloColors::Red);
    EXPECT_THAT(heard(), IsEmpty());
    stage.Accept(QuilloColors::Blue);
    EXPECT_THAT(heard(), ElementsAre("cat"));
    EXPECT_TRUE(block.IsRunning());
}

TEST(AudioBlocks, LeadSeveralSourcesAtOnce) {
    GameStage stage;
    stage.Load(
        R"({"objects": [{"name": "A", "AudioSource": {}}, {"name": "B", "AudioSource": {}}, {"name": "C", "AudioSource": {}},
        {"name": "Play", "PlayAudioManager": {"properties": [{}, {"source": "A"}, {"source": "B", "toWait": true}, {"source": "C"}]}},
        {"name": "Pause", "PauseAudioManager": {"audioSources": [null, "A"]}},
        {"name": "Resume", "ResumeAudioManager": {"audioSources": [null, "A"]}}]})");
    for (const char* name : {"A", "B", "C"}) stage.Get<AudioSource>(name).clip = ToneClip(*name == 'B' ? 1 : 3, name);
    const std::pair<const char*, std::vector<std::string>> steps[] = {
        {"Play", {"A", "B"}}, {"Pause", {"B"}}, {"Resume", {"A", "B"}}};
    for (const auto& [block, heard] : steps) {
        stage.Get<Zorbel::CommandBlock>(block).Run();
        stage.Play(0.1);
        EXPECT_EQ(stage.Playing(), heard) << block;
    }
    stage.PlayUntil([&] { return testing::Value(stage.Playing(), testing::Contains("C")); });
    EXPECT_THAT(stage.Playing(), ElementsAre("A", "C")) << "C waits for the end of B";
}

TEST(PhysicsBlocks, WaitUntilTwoThingsTouch) {
    GameStage stage;
    stage.Load(
        R"({"objects": [{"name": "Ball", "RigidBody": {"gravityScale": 0}, "CircleCollider": {}}, {"name": "Air"},
        {"name": "Wall", "position": [5, 0], "SpriteRenderer": {}, "CircleCollider": {},
         "OnCollisionChangeColor": {"changeThisObject": true, "color": "#ff0000"}},
        {"name": "Wait", "WaitForObjectCollision": {"collidedObjectOne": "Ball", "collidedObjectTwo": "Wall"}},
        {"name": "Never", "WaitForObjectCollision": {"collidedObjectOne": "Ball", "collidedObjectTwo": "Air"}}]})");
    const auto& waiting = stage.Get<Zorbel::CommandBlock>("Wait");
    for (const char* block : {"Wait", "Never"}) stage.Get<Zorbel::CommandBlock>(block).Run();
    stage.Play(0.5);
    EXPECT_TRUE(waiting.IsRunning());
    EXPECT_FALSE(stage.Get<Zorbel::CommandBlock>("Never").IsRunning()) << "air can't be touched";
    stage["Ball"].transform.SetPosition({4.2f, 0, 0});
    stage.Play(0.1);
    EXPECT_FALSE(waiting.IsRunning());
    EXPECT_EQ(stage.Get<SpriteRenderer>("Wall").colour, Colour(1, 0, 0));
}

TEST(AudioBlocks, RepeatAClipUnlessTheGameIsPaused) {
    GameStage stage;
    stage.world.services->Bind<PauseService>();
    stage.services = stage.world.MakeContainer(); // of a game
    stage.Load(R"({"objects": [{"name": "Bell", "AudioSource": {}, "GameAudioManager": {
        "clip": "sounds/things/cat.ogg", "startWaitTime": 0.2, "waitTillAudioFinishes": true, "totalTimesToPlay": 2}}]})");
    auto& pause = stage.world.services->Get<PauseService>();
    auto& block = stage.Get<Zorbel::CommandBlock>("Bell");
    block.Run();
    pause.OnGamePaused();
    stage.Play(1);
    EXPECT_THAT(stage.Playing(), IsEmpty());
    pause.OnGameResumed();
    stage.PlayUntil([&] { return !stage.Playing().empty(); });
    stage.Play(0.2);
    stage.menu.Pause();
    pause.OnGamePaused();
    stage.Play(3);
    stage.menu.Resume();
    pause.OnGameResumed();
    stage.Play(0.1);
    EXPECT_NEAR(stage.Get<Engine::AudioSource>().Position(), 0.3, 0.02) << "it is heard to its end";
    stage.PlayUntil([&] { return stage.Playing().empty(); });
    stage.PlayUntil([&] { return !stage.Playing().empty(); });
    stage.PlayUntil([&] { return stage.Playing().empty(); });
    stage.Play(0.1);
    EXPECT_FALSE(block.IsRunning());
}

} // namespace
} // namespace Quillo::Games
