#include "app/scenes/SceneComponents.h"

#include <gmock/gmock.h>

#include "app/scenes/ObjectPooler.h"
#include "engine/base/Disk.h"
#include "engine/device/Preferences.h"
#include "engine/draw/Button.h"
#include "engine/input/Input.h"
#include "engine/sound/Sound.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace Quillo {
namespace {

using namespace Engine;
using testing::ElementsAre;

TEST(ObjectPooler, StarsAppearInTurnWhereTheChildTouches) {
    Stage stage(R"({"objects": [
        {"name": "camera", "Camera": {}},
        {"name": "pooler", "ObjectPooler": {"pools": [{"tag": "star", "objectToPool": {"name": "star"}, "size": 2}]}},
        {"name": "sky", "SpawnPooledObjectFromInputPosition": {"camera": "camera", "objectPool": "pooler"}}]})");
    stage.Frame();
    const auto stars = [&] {
        std::vector<std::string> places;
        for (const auto& star : stage["pooler"].Children()) {
            const glm::vec3 place = star->transform.Position();
            if (star->IsActive()) places.push_back(fmt::format("{:.1f} {:.1f}", place.x, place.y));
        }
        return places;
    };
    auto& sky = stage.Get<SpawnPooledObjectFromInputPosition>();
    sky.SpawnFromPool("star");
    EXPECT_THAT(stars(), ElementsAre()) << "nobody has touched the screen";
    const auto touch = [&](glm::vec2 pixels) {
        stage.world.System<Input>().Add(PointerChange{PointerChange::Kind::Pressed, pixels});
        stage.Frame();
        sky.SpawnFromPool("star");
        stage.world.System<Input>().Add(PointerChange{PointerChange::Kind::Released, pixels});
        stage.Frame();
    };
    touch({640, 400});
    touch({720, 400});
    EXPECT_THAT(stars(), ElementsAre("0.0 0.0", "1.0 0.0"));
    touch({800, 480});
    EXPECT_THAT(stars(), ElementsAre("2.0 1.0", "1.0 0.0")) << "the oldest moves on";

    stage.Get<ObjectPooler>().SpawnFromPool("moon", {0, 0, 0});
    EXPECT_THAT(stage.TakeLog(), ElementsAre("ObjectPooler does not contain pool with tag : moon"));
}

TEST(SceneComponents, DoWhatTheirScenesAskFor) {
    const TemporaryFolder data;
    Disk::dataFolder = data.path;
    Stage stage;
    auto& mixer = stage.world.System<Sound>().mixer;
    mixer.volume = 0;
    mixer.paused = true;
    stage.world.System<Preferences>().Set("music", "off");
    stage.Load(R"({"objects": [
        {"name": "apple", "Image": {"sprite": "pictures/words/apple.svg"}},
        {"name": "copy", "position": [3, 4], "Rectangle": {"size": [30, 20]}, "Image": {},
         "AddImageBehaviour": {"img": "apple"}, "SaveVectorPositionsBehaviour": {}},
        {"name": "bin", "GameObjectUtilities": {}, "ResetAudioListener": {}, "PlayerPrefFunctions": {}, "PlayController": {},
         "Button": {"clicked": [{"bin.DestroyGameObject": "apple"}, "bin.DeleteAllPlayerPrefs", "bin.ClickPlay"]}}]})");
    stage.Frame();
    EXPECT_TRUE(mixer.volume == 1 && !mixer.paused);
    EXPECT_EQ(stage.Get<Image>("copy").sprite, stage.Get<Image>("apple").sprite);
    const auto& saved = stage.Get<SaveVectorPositionsBehaviour>();
    stage["copy"].transform.SetPosition({0, 0, 0});
    EXPECT_EQ(saved.GetPosition(), glm::vec3(3, 4, 0));
    EXPECT_EQ(saved.GetWidth() / saved.GetHeight(), 1.5f);

    int clicks = 0;
    stage.Get<PlayController>().ClickPlay();
    stage.Get<PlayController>().OnClick = [&] { ++clicks; };
    stage.Get<Button>().clicked.Raise();
    stage.Frame();
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(stage.world.FindObject("apple"));
    EXPECT_FALSE(stage.world.System<Preferences>().Find("music"));
}

} // namespace
} // namespace Quillo
