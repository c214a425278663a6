#include <gtest/gtest.h>

#include "app/scenes/ControllerLoader.h"
#include "app/scenes/MainCameraService.h"
#include "support/Gather.h"
#include "support/Stage.h"

namespace Quillo {
namespace {

using namespace Engine;
using SceneLoading::ControllerLoader;
using SceneLoading::SceneNavigator;

struct Controller : Component {
    void Construct(ControllerLoader<Controller>& controllerLoader) { loader = &controllerLoader; }
    void OnStart() override {
        if (object->name == "loud") loader->Register(*this);
    }
    Ref<ControllerLoader<Controller>> loader;
};

class SceneLoading : public testing::Test {
protected:
    SceneLoading() {
        world.services->BindInstance(world);
        world.services->Bind<SceneNavigator>();
        world.services->Bind<ControllerLoader<Controller>>();
        for (const char* name : {"loud", "silent"}) {
            world.scenes.Define(name, [name](Scene& scene) { scene.Add(name).Add<Controller>(); });
        }
        world.scenes.Define("empty", [](Scene&) {});
    }

    Stage stage;
    World& world = stage.world;
};

TEST_F(SceneLoading, ScenesOpenAndCloseStepByStep) {
    auto& scenes = world.services->Get<SceneNavigator>();
    scenes.OpenSceneSync("loud", false);
    scenes.OpenSceneSync("loud", false);
    EXPECT_EQ(world.FindAll<Controller>().size(), 1u);
    const Ref<Controller> first = world.Find<Controller>();

    EXPECT_TRUE(world.StartRoutine(scenes.OpenScene("loud", false)).HasFinished());
    const RoutineHandle reload = world.StartRoutine(scenes.OpenScene("loud", true));
    stage.PlayUntil([&] { return !reload.IsRunning(); });
    EXPECT_FALSE(first);
    EXPECT_EQ(world.FindAll<Controller>().size(), 1u);

    RoutineHandle stopped = world.StartRoutine(scenes.OpenScene("silent", false));
    stopped.Stop();
    const RoutineHandle only = world.StartRoutine(scenes.GoToScene("empty", false));
    stage.Play(0.1);
    EXPECT_TRUE(only.HasFinished());
    EXPECT_EQ(world.scenes.All().size(), 1u);

    const RoutineHandle closing = world.StartRoutine(scenes.CloseScene("empty"));
    stage.Frame();
    scenes.CloseSceneSync("empty");
    stage.Play(0.1);
    EXPECT_TRUE(closing.HasFailed());
    EXPECT_EQ(stage.TakeLog().back(), "A routine: Except when unloading scene: empty. Scene \"empty\" is not loaded");
}

TEST_F(SceneLoading, ScenesThatAGameOpensShareItsServices) {
    const auto game = world.MakeContainer();
    game->Bind<SceneNavigator>();
    game->Get<SceneNavigator>().OpenSceneSync("loud", false);
    world.StartRoutine(game->Get<SceneNavigator>().OpenScene("silent", false));
    world.services->Get<SceneNavigator>().OpenSceneSync("empty", false);
    stage.Play(0.1);
    EXPECT_EQ(world.scenes.Find("loud")->services, game);
    EXPECT_EQ(world.scenes.Find("silent")->services, game);
    EXPECT_EQ(world.scenes.Find("empty")->services, world.services);
}

TEST_F(SceneLoading, AControllerIsGivenWhenItHasRegisteredOrCanBeFound) {
    auto& loader = world.services->Get<ControllerLoader<Controller>>();
    std::vector<Ref<Controller>> found;
    const auto load = [&](const char* scene, bool forceReload) {
        world.StartRoutine(Gather(loader.Load(scene, forceReload), &found));
    };
    load("loud", false);
    EXPECT_TRUE(found.empty());
    stage.Play(0.1);
    const Ref<Controller> first = world.Find<Controller>();
    load("loud", false);
    EXPECT_EQ(found.size(), 2u);
    load("loud", true);
    stage.Play(0.1);
    EXPECT_EQ(found.size(), 3u);
    EXPECT_FALSE(first);

    load("silent", false);
    stage.Play(5);
    EXPECT_EQ(found.size(), 3u);
    stage.Play(1.1);
    EXPECT_EQ(found.size(), 4u) << "after some seconds, any controller serves";
    world.scenes.Unload("loud");
    world.scenes.Unload("silent");
    load("empty", false);
    stage.Play(6.1);
    EXPECT_EQ(stage.TakeLog().back(), "A routine: Scene \"empty\" has no controller");
}

TEST_F(SceneLoading, TheFirstCameraThatIsThereIsOn) {
    Services::MainCameraService cameras;
    std::string switched;
    const Connection connection = cameras.OnMainCameraSwitched.Connect(
        [&](const Ref<Camera>& camera) { switched += camera ? camera->object->name : "none"; });
    Camera& a = stage.Add<Camera>("a");
    Camera& b = stage.Add<Camera>("b");
    Camera& c = stage.Add<Camera>("c");
    const auto areOn = [&] { return std::vector{a.object->IsActive(), b.object->IsActive(), c.object->IsActive()}; };

    cameras.Add(nullptr);
    for (Camera* camera : {&a, &b, &c}) cameras.Add(camera);
    EXPECT_EQ(areOn(), (std::vector{true, false, false}));
    cameras.SetAsMainCamera(&b);
    EXPECT_EQ(areOn(), (std::vector{false, true, false}));
    cameras.Remove(&b);
    EXPECT_EQ(areOn(), (std::vector{true, false, false}));
    EXPECT_EQ(switched, "ba");

    Destroy(a.object);
    stage.Frame();
    EXPECT_EQ(cameras.MainCamera(), &c);
    EXPECT_FALSE(c.object->IsActive());
    cameras.ClearMainCamera();
    cameras.ClearMainCamera();
    EXPECT_EQ(switched, "banone");
}

} // namespace
} // namespace Quillo
