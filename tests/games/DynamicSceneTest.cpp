#include "animation/words/NounActor.h"
#include "app/Colors.h"
#include "gamescene/GraphStage.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Games {
namespace {

TEST(DynamicScene, ShowsWhatBobDoesWithTheThing) {
    UnitsManifestService manifest{"manifests/units.json"};
    GraphStage game;
    game.services->BindInstance(manifest);
    game.services->Bind<UnitMappingShim>();
    auto& state = game.services->Get<GameState>();
    const auto& scenes = game.services->Get<GameScenes>();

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
