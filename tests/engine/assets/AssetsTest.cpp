#include <gmock/gmock.h>

#include "engine/assets/ObjectTemplate.h"
#include "engine/assets/PictureAssets.h"
#include "engine/scene/Copy.h"
#include "engine/sound/AudioSource.h"
#include "support/AssetsFolder.h"
#include "support/Stage.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

Routine Load(std::shared_ptr<std::optional<Ref<SceneObject>>> found, Ref<Scene> scene, std::string name) {
    *found = co_await LoadTemplateLater(scene, std::move(name));
}

TEST(ObjectTemplate, IsReadAtOnceOrLaterAndCopiedIntoTheScene) {
    AssetsFolder assets;
    assets.Put("rooms/hall.json", R"({ "objects": [ { "name": "Hall", "position": [1, 0],
        "children": [ { "name": "Door", "AudioSource": { "volume": 0.5 } } ] } ] })");
    Stage stage(R"({ "objects": [ { "name": "Root", "position": [2, 0] } ] })");
    Scene& scene = stage["Root"].InScene();

    const Ref<SceneObject> hall = LoadTemplate(scene, "rooms/hall");
    EXPECT_EQ(stage.world.FindObject("Hall"), nullptr);
    EXPECT_EQ(stage.world.Find<AudioSource>(), nullptr);
    Copy(hall, &stage["Root"]);
    EXPECT_EQ(stage["Root/Hall"].transform.Position().x, 3);
    EXPECT_EQ(stage.Get<AudioSource>("Root/Hall/Door").volume, 0.5);

    const auto later = std::make_shared<std::optional<Ref<SceneObject>>>();
    stage.world.StartRoutine(Load(later, &scene, "rooms/hall"));
    EXPECT_FALSE(*later);
    stage.PlayUntil([&] { return later->has_value(); });
    EXPECT_EQ((**later)->name, "Hall");
    EXPECT_NE(**later, hall);
    later->reset();
    stage.world.StartRoutine(Load(later, &scene, "rooms/attic"));
    stage.PlayUntil([&] { return later->has_value(); });
    EXPECT_EQ(**later, nullptr);
}

TEST(ObjectTemplate, IsAbsentWhenItsFileIsMissingOrTellsSomethingElse) {
    AssetsFolder assets;
    assets.Put("two.json", R"({ "objects": [ { "name": "One" }, { "name": "Two" } ] })");
    assets.Put("puzzle.json", R"({ "pieces": [] })");
    Stage stage(R"({ "objects": [ { "name": "Root" } ] })");
    Scene& scene = stage["Root"].InScene();
    for (const char* name : {"missing", "two", "puzzle"}) EXPECT_EQ(LoadTemplate(scene, name), nullptr);
    EXPECT_THAT(stage.TakeLog(), ElementsAre("The template two must be one object, not 2", HasSubstr("pieces")));
}

TEST(PictureAssets, TellHowAPictureIsShownOrCut) {
    AssetsFolder assets;
    assets.Put("cat.json", R"({ "sprite": "cat.svg", "colour": "#ff0000", "scale": [2, 2] })");
    assets.Put("cat_cut.json", R"({ "pieces": ["ears.svg", null, "paws.svg"] })");
    const auto cat = Asset<SpriteAsset>::Named("cat.json");
    EXPECT_EQ(cat->sprite, Asset<Sprite>::Named("cat.svg"));
    EXPECT_EQ(cat->colour, (Colour{1, 0, 0}));
    EXPECT_EQ(cat->scale, glm::vec3(2, 2, 1));
    const auto cut = Asset<PuzzleAsset>::Named("cat_cut.json");
    ASSERT_EQ(cut->pieces.size(), 3u);
    EXPECT_FALSE(cut->pieces[1]);
    EXPECT_EQ(cut->pieces[2], Asset<Sprite>::Named("paws.svg"));

    Stage stage; // hears the log
    EXPECT_FALSE(Asset<SpriteAsset>::Named("cat_cut.json")->sprite);
    EXPECT_TRUE(Asset<PuzzleAsset>::Named("dog.json")->pieces.empty());
    EXPECT_THAT(stage.TakeLog(), ElementsAre(HasSubstr("cat_cut.json: "), HasSubstr("dog.json: ")));
}

} // namespace
