#include <gmock/gmock.h>

#include "engine/draw/SpriteRenderer.h"
#include "support/AssetsFolder.h"
#include "support/Stage.h"

namespace Quillo::Games {
namespace {

using namespace Engine;

TEST(Environment, LaysLaterTemplatesInFrontOfEarlierOnes) {
    Stage stage;
    AssetsFolder assets;
    assets.Put("rooms/attic.json", R"({"objects": [{"name": "Attic", "EnvironmentView": {"background": "Back"},
        "children": [{"name": "Back", "children": [
            {"name": "Wall", "SpriteRenderer": {}}, {"name": "Beam", "SpriteRenderer": {"sortingOrder": 3}}]}]}]})");
    assets.Put("rooms/toys.json", R"({"objects": [{"name": "Toys", "EnvironmentView": {"background": "Back"},
        "children": [{"name": "Back", "children": [{"name": "Ball", "SpriteRenderer": {"sortingOrder": 1}}]}]}]})");
    stage.Load(R"({"objects": [{"name": "Scene", "EnvironmentConfigSceneLoader": {"paths": [
        {"path": "rooms/", "id": "attic"}, {"path": "rooms/", "id": "cellar"}, {"path": "rooms/", "id": "toys"}]}}]})");
    EXPECT_EQ(stage["MasterBackground"].ChildCount(), 2);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Wall").sortingOrder, 0);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Beam").sortingOrder, 3);
    EXPECT_EQ(stage.Get<SpriteRenderer>("Ball").sortingOrder, 5);
}

TEST(UnitTypesMatcher, LetsAThingGlideOntoOneOfItsKind) {
    struct Case {
        const char* kind;
        float droppedAt;
        float end;
    };
    for (const auto& [kind, droppedAt, end] : {Case{"Noun", 2.8f, 3}, Case{"Verb", 2.8f, 0}, Case{"Noun", 8, 0}}) {
        Stage stage;
        stage.Load(fmt::format(R"({{"objects": [
            {{"name": "Sun", "position": [8, 0], "CircleCollider": {{"isTrigger": true}}}},
            {{"name": "Bob", "position": [1, 0], "children": [
                {{"name": "Head", "position": [2, 0], "CircleCollider": {{"isTrigger": true}}, "UnitType": {{"unitType": "{}"}}}}]}},
            {{"name": "Hat", "UnitType": {{}}, "OnMouseUpUnitTypesMatcher": {{}}, "CircleCollider": {{"isTrigger": true}},
             "RigidBody": {{"isKinematic": true}},
             "TweenMoveTo": {{"travelType": {{"travelType": "Time", "time": 0.2}}}}}}]}})",
                               kind));
        stage.Frame();
        stage["Hat"].transform.SetPosition({2.8f, 0, 0});
        stage.Play(0.1);
        stage["Hat"].transform.SetPosition({droppedAt, 0, 0});
        stage.Play(0.1);
        stage.Tap("Hat");
        stage.Play(0.5);
        EXPECT_EQ(stage["Hat"].transform.Position().x, end) << kind << " at " << droppedAt;
    }
}

} // namespace
} // namespace Quillo::Games
