#include "animation/words/NounActor.h"

#include <gmock/gmock.h>

#include "app/Colors.h"
#include "gamescene/GraphStage.h"
#include "units/words/UnitMappingShim.h"

namespace Quillo::Games {
namespace {

using namespace Engine;

class DynamicScene : public testing::Test {
protected:
    DynamicScene() {
        game.services->BindInstance(manifest);
        game.services->Bind<UnitMappingShim>();
        game.Load("ms_food_dish_wrap");
    }

    void ChooseThreeWords() {
        auto& state = game.services->Get<GameState>();
        for (int word = 0; word < 3; ++word) {
            game.PlayUntil([&] { return Scenes().Current() && state.IsWaitingForInput(); });
            game.answers.Send(TapInteraction{0});
        }
    }
    const GameScenes& Scenes() { return game.services->Get<GameScenes>(); }

    UnitsManifestService manifest{"manifests/units.json"};
    GraphStage game;
};

TEST_F(DynamicScene, ShowsWhatBobDoesWithTheThing) {
    ChooseThreeWords();
    const std::string dishes = Scenes().Current()->object->InScene().name;
    game.PlayUntil([&] { return Scenes().Current()->object->InScene().name != dishes; });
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

TEST_F(DynamicScene, LetsTheGameEndWhereThereIsNothingToActWith) {
    game.PlayUntil([&] { return !!Scenes().Current(); });
    for (const auto& scene : Scenes().All()) {
        for (const auto& noun : scene->object->GetBelow<NounActor>(SceneObject::Which::All)) Destroy(noun);
    }
    ChooseThreeWords();
    game.Play(10);
    const auto log = game.TakeLog();
    EXPECT_THAT(log, testing::Contains(testing::HasSubstr("has no noun to act with")));
    EXPECT_EQ(log.back(), "the game has ended");
}

} // namespace
} // namespace Quillo::Games
