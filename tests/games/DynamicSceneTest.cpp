#include "animation/NounActor.h"
#include "app/Colors.h"
#include "app/lesson/PauseService.h"
#include "gamescene/GameScenes.h"
#include "gamescene/GameStage.h"
#include "units/GameAudioSource.h"
#include "units/UnitMappingShim.h"

namespace Quillo::Games {
namespace {

TEST(DynamicScene, ShowsWhatBobDoesWithTheThing) {
    UnitsManifestService manifest{"manifests/units.json"};
    GameStage game;
    Engine::Container& services = *game.services;
    services.BindInstance(manifest);
    services.Bind<UnitMappingShim>();
    services.Bind<PauseService>();
    services.Bind<GameAudioSource>();
    services.Bind<Services::MainCameraService>();
    services.Bind<SceneLoading::SceneNavigator>();
    services.Bind<GameState>();
    services.Bind<GameScenes>();
    auto& state = services.Get<GameState>();
    const auto& scenes = services.Get<GameScenes>();

    game.Load("ms_food_dish_wrap");
    for (int word = 0; word < 3; ++word) {
        game.PlayUntil([&] { return scenes.Current() && state.IsWaitingForInput(); });
        game.answers.Send(TapInteraction{0});
    }
    const std::string dishes = scenes.Current()->object->InScene().name;
    game.PlayUntil([&] { return scenes.Current()->object->InScene().name != dishes; });
    game.Play(0.5);

    Ref<NounActor> thing;
    for (const auto& noun : game.world.FindAll<NounActor>()) {
        if (noun->object->Parent()->name == "What") thing = noun;
    }
    ASSERT_TRUE(thing && thing->IsLive());
    const float size = thing->boundingBox->object->transform.LocalScale().x;
    EXPECT_TRUE(thing->imagesToColour.front()->colour == Colors::Red || size != NounActor::normalSize)
        << "it is red, big or small";
}

} // namespace
} // namespace Quillo::Games
