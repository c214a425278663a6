#include <fmt/ranges.h>
#include <gtest/gtest.h>

#include "engine/draw/SpriteMask.h"
#include "framework/ActivityStage.h"
#include "framework/audio/AudioSequence.h"
#include "framework/core/Block.h"
#include "framework/core/StringMap.h"
#include "framework/resources/SpriteLook.h"
#include "support/AssetsFolder.h"
#include "support/FailureOf.h"

namespace Quillo::Zorbel {
namespace {

using Engine::Asset;
using Engine::Colour;
using Engine::Sprite;
using Engine::SpriteRenderer;

class Resources : public testing::Test {
protected:
    // The scene knows the words cat and dog. The object "Resources" has these components. Tells what went wrong.
    std::string Load(const std::string& resources, const std::string& variables = R"("ZorbelConfigurationInput": {})") {
        stage.Load(R"({"templates": {"word": {"name": "{word}",
                "LocalisedNounPackage": {"word": "{word}", "wordClip": "{word}.ogg"},
                "NounPackage": {"token": "{noun}", "nounImage": "{word}.svg", "firstLanguage": "."}}},
            "objects": [
                {"name": "Words", "NounAssetManager": {}, "AtomicUnitAssetManager": {"nounAssets": "Words"}, "children": [
                    {"template": "word", "each": {"word": ["cat", "dog"], "noun": ["Cat", "Dog"]}}]},
                {"name": "Variables", )" +
                   variables +
                   R"(},
                {"name": "Resources", )" +
                   resources + R"(},
                {"name": "Load", "InvokeUnityEventBlock": {"eventsToInvoke": ["Variables.OnLoad", "Resources.OnLoad"]}}]})");
        stage.Frame();
        return FailureOf([&] { stage.Get<CommandBlock>("Load").Run(); });
    }
    // The ids of each clip.
    std::string Said(const std::string& key) {
        std::vector<std::string> clips;
        for (const auto& clip : *stage.Store().First<AudioClips>(key)) {
            clips.push_back(fmt::format("{}", fmt::join(clip.ids, ",")));
        }
        return fmt::format("{}", fmt::join(clips, " | "));
    }
    SpriteLook Look(const std::string& key) { return stage.Store().First<SpriteResource>(key)->look; }

    ActivityStage stage;
};

TEST_F(Resources, AreFoundForWhatTheLessonHasChosen) {
    stage.BeginGame({{"hero", "uid_cat"}, {"sky", "night"}});
    ASSERT_EQ(
        Load(
            R"("ResourceAssetLoadingController": {
            "requests": [{"resourceId": "moon", "ids": "moon", "look": {"scale": [2, 2, 1]}},
                         {"kind": "Color", "resourceId": "dark", "ids": "night"},
                         {"kind": "Bool", "resourceId": "stars", "ids": "night"},
                         {"kind": "Object", "resourceId": "reader", "ids": "night"}],
            "variableRequests": [{"resourceId": "picture of "},
                                 {"kind": "AudioClips", "resourceId": "story of ", "ids": "once,there was,a"}],
            "storeKeyForMap": "pictures"},
        "ColorStaticAssetResourceLoader": {"resources": {"day": "#ffffff", "night": "#0000ff"}},
        "BoolStaticAssetResourceLoader": {"resources": {"night": true}},
        "ObjectStaticAssetResourceLoader": {"resources": {"night": "Words"}},
        "SpriteResourceLoader": {"words": "Words",
            "resources": {"moon": {"sprite": "moon.svg", "color": "#ffff00", "scale": [1, 1, 1]}}},
        "AudioResourceLoader": {"words": "Words", "resources": {
            "once": "a.ogg", "there was": "b.ogg", "once,there was": "c.ogg", "a": "d.ogg", "there was,a": "e.ogg"}})",
            R"("ZorbelConfigurationInput": {"variableValues": [{"variableName": "hero", "onLoad": "Resources.Register"}]})"),
        "no failure");
    const GameStore& store = stage.Store();
    EXPECT_EQ(Look("picture of hero").sprite, Asset<Sprite>::Named("cat.svg"));
    EXPECT_EQ(*store.First<StringMap>("pictures")->Find("hero"), "picture of hero");
    EXPECT_EQ(Look("moon").scale, glm::vec3(2, 2, 1)) << "what the request says counts";
    EXPECT_EQ(Look("moon").color, (Colour{1, 1, 0}));
    EXPECT_EQ(store.First<Colour>("dark"), (Colour{0, 0, 1}));
    EXPECT_TRUE(store.First<bool>("stars"));
    EXPECT_EQ(store.First<Engine::SceneObject>("reader").Get(), &stage["Words"]);

    EXPECT_EQ(Said("story of hero"), "once,there was | a | Cat") << "as few recordings as possible";
}

TEST_F(Resources, AreFoundForLessonsWithoutVariables) {
    const std::shared_ptr<Curriculum::ParGameConfiguration> game(new Curriculum::ParGameConfiguration);
    game->unitSet0 = {"noun_cat", "noun_dog"};
    game->unitSet1 = {"noun_dog"};
    game->prompt = "phrase_where_is";
    stage.Service<GameLoading::GameLoadingConfigurationService>().Load({.metadata = game});
    ASSERT_EQ(Load(R"("ResourceAssetLoadingController": {"variableRequests": [{"kind": "AudioClips"}]},
        "AudioResourceLoader": {"words": "Words", "resources": {"phrase_where_is": "where_is.ogg", "": "silence.ogg"}})",
                   R"("UnitsConfigurationInput": {"onLoad": "Resources.Register"})"),
              "no failure");
    EXPECT_EQ(Said("prompt1"), "phrase_where_is | Dog");
    EXPECT_EQ(Said("other0"), "Dog");
}

TEST_F(Resources, AreThoseOfTheUsualWordWhenTheLessonSendsAnUnknownOne) {
    stage.BeginGame({{"hero", "noun_dragon"}});
    ASSERT_EQ(Load(R"("ResourceAssetLoadingController": {
                       "only": ["Cat"], "useValueInKey": true, "variableRequests": [{"resourceId": "picture of "}]},
                   "SpriteResourceLoader": {"words": "Words"})",
                   R"("ZorbelConfigurationInput": {"variableValues": [
                       {"variableName": "hero", "variableValue": "noun_cat", "onLoad": "Resources.Register"}]})"),
              "no failure");
    EXPECT_EQ(Look("picture of noun_cat").sprite, Asset<Sprite>::Named("cat.svg"));
}

TEST_F(Resources, ThatNobodyHasAreNamed) {
    EXPECT_EQ(Load(R"("ResourceAssetLoadingController": {"requests": [
        {"resourceId": "hero", "ids": "noun_cat"}, {"kind": "AudioClips", "resourceId": "line", "ids": "cat,sleep"}]},
        "SpriteResourceLoader": {"words": "Words"}, "AudioResourceLoader": {"words": "Words"})"),
              "Could not find audio package resource in scene: [test]\n for ids: cat,sleep ");
}

TEST_F(Resources, ComeFromBundlesToo) {
    AssetsFolder assets;
    assets.Put("bundles/android/story/red,cat.json", R"({"sprite": "red_cat.svg", "rotation": [0, 0, 90]})");
    assets.Put("bundles/android/story/cat.json", R"({"pieces": ["ears.svg", "paws.svg"]})");
    assets.Put("bundles/android/story/red.ogg", "");
    ASSERT_EQ(Load(R"("ResourceAssetLoadingController": {"requests": [
            {"resourceId": "hero", "ids": "red,cat", "look": {"color": "#ff0000"}},
            {"kind": "SpriteList", "resourceId": "puzzle", "ids": "cat"},
            {"kind": "AudioClips", "resourceId": "line", "ids": "red"}]},
        "SpriteResourceLoader": {"bundlePath": "story"}, "AudioResourceLoader": {"bundlePath": "story"},
        "children": [
            {"name": "Hero", "SpriteRenderer": {"sortingOrder": 3}}, {"name": "Shadow", "position": [1, 2], "SpriteRenderer": {}},
            {"name": "Ears", "SpriteRenderer": {}}, {"name": "Paws", "SpriteRenderer": {}}, {"name": "Hole", "SpriteMask": {}},
            {"name": "Answer 0", "SpriteRenderer": {}, "InteractionGeneratorController": {"interaction": {"tapId": 0}}},
            {"name": "Answer 1", "SpriteRenderer": {}, "InteractionGeneratorController": {"interaction": {"tapId": 1}}}],
        "SetSpriteFromResourceBlock": {"storeKeyForResource": "hero", "sprites": [
            {"rendererConfig": "Hero"}, {"rendererConfig": "Ears", "unchanged": ["Color"]}, {"rendererConfig": "Shadow", "look": {"color": "#000000", "rotation": [0, 0, 0]}}]},
        "SetSpriteRendererPropertiesBlock": {"sprites": [{"rendererConfig": "Shadow", "example": "Hero",
            "fromExample": ["Color", "OrderInLayer"], "look": {"maskInteraction": "VisibleInsideMask"}}]},
        "SetSpritesFromListResourceBlock": [{"storeKeyForResource": "puzzle", "rendererConfigs": ["Ears", "Paws"]},
                                            {"storeKeyForResource": "puzzle", "rendererConfigs": ["Ears"]},
                                            {"storeKeyForResource": "puzzle", "rendererConfigs": ["Shadow", {"storeId": "nobody"}]}],
        "SetMaskFromSpriteReferenceBlock": {"masksToUpdate": [{"maskToUpdate": "Hole", "spriteReference": "Shadow"}]},
        "SetSpriteFromDynamicInteraction": {"storeKeyForResource": "hero", "tapId": 1, "units": ["Answer 0", "Answer 1"], "unchanged": ["Color"]})"),
              "no failure");
    EXPECT_EQ(stage.Store().First<AudioClips>("line")->size(), 1);

    const auto blocks = stage["Resources"].GetAll<CommandBlock>();
    blocks[0]->Run();
    const auto& hero = stage.Get<SpriteRenderer>("Hero");
    const auto& shadow = stage.Get<SpriteRenderer>("Shadow");
    EXPECT_EQ(hero.colour, (Colour{1, 0, 0}));
    EXPECT_EQ(hero.object->transform.LocalRotation().z, 90);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Ears").sprite, hero.sprite);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Ears").colour, Colour());
    EXPECT_EQ(shadow.sprite, hero.sprite);
    EXPECT_EQ(shadow.colour, (Colour{0, 0, 0}));
    EXPECT_EQ(shadow.object->transform.LocalRotation().z, 0);
    blocks[1]->Run();
    EXPECT_EQ(shadow.colour, hero.colour);
    EXPECT_EQ(shadow.sortingOrder, 3);
    EXPECT_EQ(shadow.maskInteraction, Engine::MaskInteraction::VisibleInsideMask);
    blocks[2]->Run();
    EXPECT_EQ(stage.Get<SpriteRenderer>("Paws").sprite, Asset<Sprite>::Named("paws.svg"));
    EXPECT_EQ(FailureOf([&] { blocks[3]->Run(); }),
              "The number of renderers (1) must match the number of sprites in resource (2)");
    EXPECT_ANY_THROW(blocks[4]->Run());
    EXPECT_EQ(shadow.sprite, hero.sprite) << "nothing has changed when one of them can't";
    blocks[5]->Run();
    EXPECT_EQ(stage.Get<Engine::SpriteMask>("Hole").sprite, hero.sprite);
    EXPECT_EQ(stage["Hole"].transform.Position(), stage["Shadow"].transform.Position());
    blocks[6]->Run();
    EXPECT_FALSE(stage.Get<SpriteRenderer>("Answer 0").sprite);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Answer 1").sprite, hero.sprite);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Answer 1").colour, Colour());
}

TEST_F(Resources, FillScenesThatActOutAPhrase) {
    ASSERT_EQ(Load(R"("ResourceAssetLoadingController": {"requests": [
            {"resourceId": "actor who", "ids": "noun_cat"}, {"kind": "Object", "resourceId": "scene", "ids": "cat,sleep"},
            {"kind": "Object", "resourceId": "pillow", "ids": "sleep"}]},
        "SpriteResourceLoader": {"words": "Words"},
        "ObjectStaticAssetResourceLoader": {"resources": {"cat,sleep": "Sleeping.DynamicScene", "sleep": "Pillow"}},
        "children": [
            {"name": "Sleeping", "DynamicScene": {"sceneTrigger": "sleep",
                "actors": [{"actorId": "who", "actorModifiers": ["Small", "Big", "Red"]}]}},
            {"name": "Place", "children": [{"name": "Actor", "SpriteRenderer": {}}]}, {"name": "Pillow", "scale": [3, 3]}],
        "SetActorFromDynamicSceneResourceBlock": {
            "storeKeyForDynamicScene": "scene", "actorResourcePrefix": "actor ", "actorHolders": ["Actor"]},
        "SetActorAssetFromResourceBlock": {"storeKeyForResource": "pillow",
            "targetTransforms": [{"targetTransform": "Place", "position": [0, -1]}]})"),
              "no failure");
    for (const auto& block : stage["Resources"].GetAll<CommandBlock>()) block->Run();
    EXPECT_EQ(stage.Get<SpriteRenderer>("Actor").sprite, Asset<Sprite>::Named("cat.svg"));
    EXPECT_FLOAT_EQ(stage["Place"].transform.LocalScale().x, 1.4f) << "the last size counts";
    EXPECT_EQ(stage["Place/Pillow"].transform.LocalScale().x, 3);
    EXPECT_EQ(stage["Place/Pillow"].transform.LocalPosition().y, -1);
}

} // namespace
} // namespace Quillo::Zorbel
