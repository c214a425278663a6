#include <gmock/gmock.h>

#include "devtools/levels/LevelEnding.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/SceneFile.h"
#include "engine/sound/AudioSource.h"
#include "support/Sounds.h"
#include "support/Stage.h"

namespace Quillo::Levels {
namespace {

using namespace Engine;

// A cat falls on the ground, which has a script. There are a second cat and a dog.
std::string Level(const std::string& script, bool isTrigger) {
    return fmt::format(R"({{
        "templates": {{
            "toy": {{ "name": "{{name}}", "position": "{{at}}", "SpriteRenderer": {{ "colour": "#ff0000" }}, "AudioSource": {{}},
                     "RigidBody": {{ "isKinematic": true }}, "MoveTowardsExample": {{ "target": "Sky", "speed": 2, "found": true }} }}
        }},
        "objects": [
            {{ "name": "Sky", "position": [5, 9] }},
            {{ "name": "Ground", "position": [0, -1], "SpriteRenderer": {{ "colour": "#ff0000" }},
               "BoxCollider": {{ "size": [6, 1], "isTrigger": {} }}, {} }},
            {{ "template": "toy", "with": {{ "name": "cubey_cat", "at": [0, 0.5] }}, "CircleCollider": {{}},
               "RigidBody": {{ "isKinematic": false }}, "children": [{{ "name": "Hat", "SpriteRenderer": {{}} }}] }},
            {{ "template": "toy", "with": {{ "name": "object_cat", "at": [5, 5] }} }},
            {{ "template": "toy", "with": {{ "name": "object_dog", "at": [8, 5] }} }}
        ] }})",
                       isTrigger, script);
}

// What is special about an object: how visible it is, where it has gone, how large it is, whether it falls.
std::string LookOf(const Stage& stage, const char* name, glm::vec3 start) {
    const auto object = stage.world.FindObject(name);
    if (!object) return "gone";
    const auto text = [](float value) { return fmt::format("{:.1f}", value); };
    const glm::vec3 way = object->transform.Position() - start;
    const auto sprite = object->Get<SpriteRenderer>();
    const auto body = object->Get<RigidBody>();
    std::string look;
    if (sprite && sprite->colour.green == 1) look += "alpha " + text(sprite->colour.alpha) + " ";
    if (glm::length(way) > 0.05f) look += "moved " + text(way.x) + " " + text(way.y) + " ";
    if (object->transform.LocalScale().x != 1) look += "scale " + text(object->transform.LocalScale().x) + " ";
    if (name[0] == 'o' && !body) look += "weightless ";
    if (name[0] == 'o' && body && !body->isKinematic) look += "falls ";
    return look;
}

TEST(LevelScripts, ActOnWhatTouchesOrEntersTheirObject) {
    struct Case {
        const char* script;
        bool isTrigger;
        const char* changed;
        const char* look; // two seconds later
    };
    const Case cases[] = {
        {R"("completeOpaqueness": {})", false, "Ground", "alpha 0.0 "},
        {R"("objectOpaqueness": {})", false, "Ground", "alpha 0.5 "},
        {R"("halfSecondCompleteOpaqueness": {})", false, "Ground", "alpha 0.0 "},
        {R"("otherObjectOpaqueness": {})", false, "object_dog", "alpha 0.5 "},
        {R"("onTriggerChangeChildObjOpaqueness": { "opaquenessLevel": 0.3 })", true, "Hat",
         "alpha 0.3 moved 0.0 -19.8 "},
        {R"("onTriggerChangeOpaqueness": { "gameObjectName": "object_dog", "opaqueValue": 0.7 })", true, "object_dog",
         "alpha 0.7 "},
        {R"("collisionAddForceForwardN": { "speed": -1 })", false, "Ground", "moved -1.7 0.0 "},
        {R"("onTriggerChangeObjectScriptBool": { "objectName": "object_cat" })", true, "object_cat", "moved 0.0 3.4 "},
        {R"("onCollisionObjectChangeKinematic": { "objectToDrop": "object_dog" })", false, "object_dog", "falls "},
        {R"("onTriggerChangeScale": { "objectName": "object_dog", "scaleX": 2, "scaleY": 2 })", true, "object_dog",
         "scale 2.0 "},
        {R"("onCollisionChangeObject": { "objectToChangeTo": "object_dog", "scaleX": 3, "scaleY": 1 })", false,
         "cubey_cat", "moved 0.0 0.5 scale 3.0 "},
        {R"("onCollisionChangeObject": { "objectToChangeTo": "object_cow", "scaleX": 3, "scaleY": 1 })", false,
         "cubey_cat", "moved 0.0 -0.5 "},
        {R"("onCollisionDestroyObjectNSeconds": { "objectToDelete": "object_dog", "timeToWait": 0.5 })", false,
         "object_dog", "gone"},
        {R"("onCollisionDeleteObject": { "objectToDelete": "object_dog" })", false, "object_dog", ""},
        {R"("onCollisionDeleteCube": {})", false, "object_cat", "gone"},
        {R"("onCollisionDeleteCube": {})", false, "object_dog", ""},
        {R"("onCollisionDestroy": {})", false, "cubey_cat", "gone"},
    };
    for (const auto& [script, isTrigger, changed, look] : cases) {
        SCOPED_TRACE(script);
        Stage stage(Level(script, isTrigger));
        const glm::vec3 start = stage[changed].transform.Position();
        stage.Play(2);
        const std::string seen = LookOf(stage, changed, start);
        if (std::string_view(look).starts_with("falls")) {
            EXPECT_THAT(seen, testing::HasSubstr(look));
        } else {
            EXPECT_EQ(seen, look);
        }
    }
}

TEST(LevelScripts, GoOnToTheNextLevelWhenAllHaveArrived) {
    struct Case {
        const char* script;
        bool isTrigger;
        const char* next;
    };
    for (const auto& [script, isTrigger, next] :
         {Case{R"("onAllCollisionNextLevel": {})", false, "level_28"},
          Case{R"("onTriggerChangeCount": { "setCount": 1 })", true, "level_27"},
          Case{R"("onTriggerChangeCount": { "setCount": 2 })", true, "level_26"},
          Case{R"("worldOnCollisionLoadLevelWithSound": { "soundWahoo": "Ground", "levelNumber": 27 })", false,
               "level_27"}}) {
        SCOPED_TRACE(script);
        Stage stage;
        stage.world.scenes.Define("level_26",
                                  ReadScene(Level(fmt::format(R"("AudioSource": {{}}, {})", script), isTrigger), ""));
        for (const char* later : {"level_27", "level_28"}) {
            stage.world.scenes.Define(later, [](Scene& scene) { scene.Add("Start"); });
        }
        stage.Load("level_26");
        stage.Get<AudioSource>("Ground").clip = ToneClip(1);
        stage.Play(6);
        EXPECT_TRUE(stage.world.scenes.IsLoaded(next));
    }
}

TEST(LevelScripts, WhoComesBackAfterTenMinutesBeginsAnew) {
    for (const auto& [minutes, level] : {std::pair(10, "level_3"), std::pair(11, "level_0")}) {
        Stage stage;
        for (const char* name : {"level_0", "level_3"}) {
            stage.world.scenes.Define(name,
                                      ReadScene(R"({"objects": [{"name": "Watch", "checkInactiveState": {}}]})", ""));
        }
        stage.Load("level_3");
        stage.Play(0.1);
        stage.world.PauseApplication(true);
        stage.world.clock.SetTimeOfDay(stage.world.clock.TimeOfDay() + std::chrono::minutes(minutes));
        stage.world.PauseApplication(false);
        stage.Play(0.1);
        EXPECT_TRUE(stage.world.scenes.IsLoaded(level));
    }
}

TEST(LevelScripts, AChoiceIsKnownInLaterLevels) {
    const std::string choosing = Level(R"("onTriggerChangeObject": {})", true);
    const auto cat = Asset<Sprite>::Named("pictures/words/cat.svg");
    const auto enter = [&](Stage& stage) {
        stage.Load(R"({"objects": [{"name": "object_bowl"}]})");
        stage.Load(choosing);
        stage.Get<SpriteRenderer>("object_cat").sprite = cat;
        stage.Play(0.7);
    };
    for (int round = 0; round < 2; ++round) {
        getLastLevelName::lastLevelName = "scene_world_city";
        Stage first;
        enter(first);
        EXPECT_EQ(first.Get<SpriteRenderer>("cubey_cat").sprite, cat);

        getLastLevelName::lastLevelName = "level_3";
        Stage second;
        enter(second);
        EXPECT_NEAR(second.Get<SpriteRenderer>("cubey_cat").colour.alpha, 0.2, 0.01) << "he has chosen";
        EXPECT_FALSE(second.world.FindObject("object_bowl")) << "all have";
    }

    Stage later;
    later.Load(R"({ "objects": [
        { "name": "object_cat", "SpriteRenderer": { "sprite": "pictures/words/cat.svg" }, "AudioSource": {} },
        { "name": "object_d1", "SpriteRenderer": {} }, { "name": "Chooser", "chooseCorrectARObject": {} } ] })");
    later.Frame();
    EXPECT_EQ(later.Get<SpriteRenderer>("object_d1").sprite, cat);
    EXPECT_TRUE(later["object_d1"].Get<AudioSource>());
}

} // namespace
} // namespace Quillo::Levels
