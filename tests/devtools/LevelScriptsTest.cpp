#include <gmock/gmock.h>

#include "devtools/levels/LevelEnding.h"
#include "engine/draw/Image.h"
#include "engine/motion/Animator.h"
#include "engine/physics/Collider.h"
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
            {{ "name": "Sky", "position": [5, 9], "EdgeCollider": {{ "points": [[0, 0], [1, 0]] }} }},
            {{ "name": "trigger_convertGameObject" }},
            {{ "name": "Ground", "position": [0, -1], "SpriteRenderer": {{ "colour": "#ff0000" }}, "AudioSource": {{}},
               "BoxCollider": {{ "size": [6, 1], "isTrigger": {} }}, {} }},
            {{ "template": "toy", "with": {{ "name": "cubey_cat", "at": [0, 0.5] }}, "CircleCollider": {{}},
               "RigidBody": {{ "isKinematic": false }}, "children": [{{ "name": "Hat", "SpriteRenderer": {{}} }}] }},
            {{ "template": "toy", "with": {{ "name": "object_cat", "at": [5, 5] }} }},
            {{ "template": "toy", "with": {{ "name": "object_dog", "at": [8, 5] }},
               "SpriteRenderer": {{ "sprite": "pictures/words/dog.svg" }} }}
        ] }})",
                       isTrigger, script);
}

// What is special about an object: how visible it is, where it has gone, how large it is, whether it falls or is heard.
std::string LookOf(const Stage& stage, const char* name, glm::vec3 start) {
    const auto object = stage.world.FindObject(name);
    if (!object) return "gone";
    const auto text = [](float value) { return fmt::format("{:.1f}", value); };
    const glm::vec3 way = object->transform.Position() - start;
    const auto sprite = object->Get<SpriteRenderer>();
    const auto body = object->Get<RigidBody>();
    std::string look;
    if (sprite && sprite->colour.green == 1) look += "alpha " + text(sprite->colour.alpha) + " ";
    if (std::abs(way.x) > 0.05f) look += way.x < 0 ? "left " : "right ";
    if (std::abs(way.y) > 0.05f) look += way.y > 0 ? "up " : way.y > -10 ? "down " : "deep down ";
    if (object->transform.LocalScale().x != 1) look += "scale " + text(object->transform.LocalScale().x) + " ";
    if (object->transform.Rotation().z != 0) look += "turned ";
    if (sprite && sprite->sprite && name[0] != 'o') look += "pictured ";
    if (const auto sound = object->Get<AudioSource>(); sound && sound->IsPlaying()) look += "heard ";
    if (const auto edge = object->Get<EdgeCollider>(); edge && edge->isTrigger) look += "open ";
    if (const auto box = object->Get<BoxCollider>(); box && box->size.x != 6) {
        look += text(box->size.x) + " x " + text(box->size.y) + " at " + text(box->offset.y) + " ";
    }
    if (name[0] == 'o' && !body) look += "weightless ";
    if (name[0] == 'o' && body && !body->isKinematic) look += "falls ";
    return look;
}

// What happens, each thing when it is first seen.
struct Journal {
    std::string text;

    void Note(const std::string& what) {
        if ((" " + text).find(" " + what + " ") == text.npos) text += what + " ";
    }
};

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
        {R"("onTriggerChangeChildObjOpaqueness": { "opaquenessLevel": 0.3 })", true, "Hat", "alpha 0.3 deep down "},
        {R"("onTriggerChangeOpaqueness": { "gameObjectName": "object_dog", "opaqueValue": 0.7 })", true, "object_dog",
         "alpha 0.7 "},
        {R"("collisionAddForceForwardN": { "speed": -1 })", false, "Ground", "left "},
        {R"("onTriggerChangeObjectScriptBool": { "objectName": "object_cat" })", true, "object_cat", "up "},
        {R"("onCollisionObjectChangeKinematic": { "objectToDrop": "object_dog" })", false, "object_dog", "falls "},
        {R"("onTriggerChangeScale": { "objectName": "object_dog", "scaleX": 2, "scaleY": 2 })", true, "object_dog",
         "scale 2.0 "},
        {R"("onCollisionChangeObject": { "objectToChangeTo": "object_dog", "scaleX": 3, "scaleY": 1 })", false,
         "cubey_cat", "up scale 3.0 pictured "},
        {R"("onCollisionChangeObject": { "objectToChangeTo": "object_cow", "scaleX": 3, "scaleY": 1 })", false,
         "cubey_cat", "down "},
        {R"("onCollisionDestroyObjectNSeconds": { "objectToDelete": "object_dog", "timeToWait": 0.5 })", false,
         "object_dog", "gone"},
        {R"("onCollisionDeleteObject": { "objectToDelete": "object_dog" })", false, "object_dog", ""},
        {R"("onCollisionDeleteCube": {})", false, "object_cat", "gone"},
        {R"("onCollisionDeleteCube": {})", false, "object_dog", ""},
        {R"("onCollisionDestroy": {})", false, "cubey_cat", "gone"},
        {R"("createOpaqueObject": {})", false, "Ground", "alpha 0.5 "},
        {R"("collidedObjectOpaqueness": {})", false, "cubey_cat", "alpha 0.5 down "},
        {R"("turnOffOpaqueness": {})", false, "Ground", "alpha 1.0 "},
        {R"("setObjectOpacityAndName": { "objectName": "object_dog", "opacity": 0.7 })", true, "object_dog",
         "alpha 0.7 "},
        {R"("characterJumping": {})", false, "Ground", "up "},
        {R"("collisionAddForce": {})", false, "Ground", "left "},
        {R"("collisionAddForceForward": {})", false, "Ground", "right "},
        {R"("onCollisionFloatObject": { "objectToCollideWith": "cubey_cat", "objectToAnimate": "object_dog" })", false,
         "object_dog", "up "},
        {R"("onTriggerAnimateObjectByN": { "rotateObjectName": "object_dog", "numberOfTips": 1, "animationDip": 60 })",
         true, "object_dog", "turned "},
        {R"("onCollisionChangeObjectScriptBool": { "objectName": "object_cat" })", false, "object_cat", "up "},
        {R"("onTriggerChangeCollidedObjectScriptBool": {})", true, "cubey_cat", "right deep down "},
        {R"("onTriggerChangeMoveTowardsBool": { "changeCollidedObject": true })", true, "cubey_cat",
         "right deep down "},
        {R"("onTriggerChangeKinematicObject": { "objectName": "object_dog" })", true, "object_dog", "falls "},
        {R"("onTriggerChangeCollidedObjectKinematic": { "kinematic": true })", true, "cubey_cat", "down "},
        {R"("onCollisionTurnOnOffCollider": { "colliderName": "Sky", "trigger": true })", false, "Sky", "open "},
        {R"("onTriggerTurnOnOffCollider": { "colliderName": "Sky", "trigger": true })", true, "Sky", "open "},
        {R"("onTriggerRemoveRigidBody": { "timeToWait": 0.5 })", true, "cubey_cat", "down "},
        {R"("onTriggerReduceBoxColliderY": {})", true, "Ground", "3.0 x 0.3 at -0.3 "},
        {R"("onTriggerDestroyObject": { "objectToDelete": "object_dog", "timeTillDeletion": 1 })", true, "object_dog",
         "gone"},
        {R"("onTriggerDestroyCollidedObject": { "timeTillDeletion": 1 })", true, "cubey_cat", "gone"},
        {R"("removeTriggerGameObjects": {})", true, "trigger_convertGameObject", "gone"},
        {R"("onTriggerChangeToObjectSpecified": { "objectName": "object_dog" })", true, "cubey_cat",
         "deep down pictured "},
        {R"("onTriggerNewChangeObject": { "objectToChangeTo": "object_dog" })", true, "Ground", "pictured "},
        {R"("onTriggerResizeObject": { "scaleX": 2, "scaleY": 2 })", true, "Ground", "scale 2.0 "},
        {R"("onTriggerPlayNoise": {})", true, "Ground", "heard "},
        {R"("onTriggerPlaySingleNoise": {})", true, "cubey_cat", "deep down heard "},
        {R"("playSingleSound": {})", false, "Ground", "heard "},
    };
    for (const auto& [script, isTrigger, changed, look] : cases) {
        SCOPED_TRACE(script);
        Stage stage(Level(script, isTrigger));
        for (const char* heard : {"Ground", "cubey_cat"}) stage.Get<AudioSource>(heard).clip = ToneClip(3);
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

// Two toys, a cube and a stone fall on the ground, one after the other.
TEST(LevelScripts, GoOnToTheNextLevelWhenAllHaveArrived) {
    struct Case {
        const char* script;
        bool isTrigger;
        int level;
        const char* order; // who arrives, what is heard ("!"), and the level that is there at the end
    };
    const Case cases[] = {
        {R"("onAllCollisionNextLevel": {})", false, 26, "object_cat object_dog cubey Ground! stone level_28 "},
        {R"("onAllObjCollisionNextLevel": {})", false, 24, "object_cat object_dog Ground! cubey stone level_26 "},
        {R"("onAllObjCollisionNextLevel": {})", false, 26, "object_cat object_dog Ground! cubey stone level_27 "},
        {R"("onAllCollisionDoubleNextLevel": {})", false, 26, "object_cat object_dog cubey stone Ground! level_27 "},
        {R"("onAllObjCollisionPlayMusic": {})", false, 26,
         "object_cat object_dog cubey object_cat! stone object_dog! level_27 "},
        {R"("loadNextLevelNoSounds": {})", false, 26, "object_cat object_dog cubey stone level_27 "},
        {R"("worldOnCollisionLoadLevelWithSound": { "soundWahoo": "Ground", "levelNumber": 3 })", false, 26,
         "object_cat Ground! object_dog cubey level_3 "},
        {R"("onTriggerChangeCount": { "setCount": 2 })", true, 26,
         "object_cat object_dog cubey stone Ground! level_27 "},
        {R"("onTriggerChangeCount": { "setCount": 5 })", true, 26, "object_cat object_dog cubey stone level_26 "},
        {R"("onTriggerChangeCountNSeconds": { "setCount": 2, "timeToWaitTillFinish": 0.5 })", true, 26,
         "object_cat object_dog cubey Ground! stone level_27 "},
        {R"("onTriggerIncrementCount": {})", true, 26, "object_cat object_dog cubey stone Ground! level_27 "},
    };
    for (const auto& [script, isTrigger, level, order] : cases) {
        SCOPED_TRACE(script);
        Stage stage;
        for (int number = 0; number < 30; ++number) {
            stage.world.scenes.Define(LevelName(number), [](Scene& scene) { scene.Add("Start"); });
        }
        const std::string scene = fmt::format(R"({{
            "templates": {{ "falls": {{ "name": "{{name}}", "position": "{{at}}", "CircleCollider": {{}}, "RigidBody": {{}},
                                      "AudioSource": {{}} }} }},
            "objects": [
                {{ "name": "Ground", "position": [0, -1], "AudioSource": {{}},
                   "BoxCollider": {{ "size": [20, 1], "isTrigger": {} }}, {} }},
                {{ "template": "falls", "each": {{ "name": ["object_cat", "object_dog", "cubey", "stone"],
                                                 "at": [[0, 0.6], [2, 2], [4, 3], [6, 15]] }} }}] }})",
                                              isTrigger, script);
        stage.world.scenes.Define(LevelName(level), ReadScene(scene, ""));
        stage.Load(LevelName(level));
        for (const auto& source : stage.world.FindAll<AudioSource>()) {
            source->clip = ToneClip(1, source->object->name + "!");
        }
        Journal journal;
        const auto now = [&] { return stage.world.scenes.All().front()->name; };
        while (now() == LevelName(level) && stage.world.clock.Now() < 9) {
            stage.Frame();
            for (const char* name : {"object_cat", "object_dog", "cubey", "stone"}) {
                const auto toy = stage.world.FindObject(name);
                if (toy && toy->transform.Position().y < 0.05f) journal.Note(name);
            }
            for (const std::string& sound : stage.Playing()) journal.Note(sound);
        }
        journal.Note(now());
        EXPECT_EQ(journal.text, order);
    }
}

// They act when their scene starts.
TEST(LevelScripts, PrepareTheirScene) {
    Stage stage(R"({"objects": [
        {"name": "Canvas", "Canvas": {}, "children": [
            {"name": "Loading"}, {"name": "Settings"}, {"name": "Language", "active": false},
            {"name": "Page", "children": [{"name": "1"}, {"name": "2"}, {"name": "3"}]},
            {"name": "Cat", "Image": {"sprite": "pictures/words/cat.svg"}},
            {"name": "Copy", "Image": {"colour": "#ff0000"}, "addImage": {"img": "Cat"}, "objectOpacityN": {"opacityLevel": 0.3}}]},
        {"name": "Pop", "AudioSource": {"clip": "sounds/things/cat.ogg"}},
        {"name": "Scripts", "MenuCanvasSettings": {"canvasLoading": "Loading", "canvasSettings": "Settings"},
         "tutorialAfterChooseLanguage": {"canvasLanguage": "Language"},
         "onOpenAnimateCanvas": {"canvasToAnimate": "Page", "soundPop": "Pop"}},
        {"name": "Late", "SpriteRenderer": {"colour": "#ff000000"}, "Animator": {"enabled": false}, "animatorOnTime": {}}]})");
    const auto& late = stage.Get<Animator>("Late");
    Journal journal;
    while (!late.IsEnabled() && stage.world.clock.Now() < 9) {
        stage.Frame();
        for (const char* name : {"Loading", "Settings", "1", "2", "3", "Language"}) {
            if (stage[name].IsActive()) journal.Note(name);
        }
        for (const std::string& sound : stage.Playing()) journal.Note(sound);
    }
    EXPECT_EQ(journal.text, "1 cat 2 3 Language ");
    EXPECT_TRUE(late.IsEnabled());
    EXPECT_EQ(stage.Get<SpriteRenderer>("Late").colour, Colour());
    EXPECT_EQ(stage.Get<Image>("Copy").sprite, stage.Get<Image>("Cat").sprite);
    EXPECT_EQ(stage.Get<Image>("Copy").colour, Colour(1, 1, 1, 0.3f));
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
