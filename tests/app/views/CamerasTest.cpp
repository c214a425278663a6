#include "app/views/Cameras.h"

#include <gmock/gmock.h>

#include "engine/draw/Drawing.h"
#include "support/Stage.h"

namespace Quillo::UI {
namespace {

using namespace Engine;

TEST(Cameras, AreListedAsLongAsTheyAreThere) {
    Stage stage;
    stage.world.services->Bind<Services::MainCameraService>();
    auto& cameras = stage.world.services->Get<Services::MainCameraService>();
    stage.Load(R"({"objects": [
        {"name": "first", "Camera": {}, "CameraAutoRegistration": {}},
        {"name": "other", "CameraAutoRegistration": {"camera": "second"}}, {"name": "second", "Camera": {}},
        {"name": "paper", "Canvas": {}, "CanvasCameraSwitchListener": {}}]})");
    stage.Frame();
    EXPECT_EQ(cameras.MainCamera(), &stage.Get<Camera>("first"));
    EXPECT_FALSE(stage["second"].IsActive());

    auto& main = stage.Add<Camera>("main");
    main.object->Add<MainCameraAutoRegistration>();
    main.object->Add<SplitScreenCameraAspectController>();
    stage.Frame();
    EXPECT_EQ(stage.Get<Canvas>("paper").camera, &main);
    EXPECT_EQ(main.aspect, 0.8f);

    Destroy(main.object);
    Destroy(&stage["other"]);
    stage.Frame();
    EXPECT_THAT(stage.TakeLog(), testing::ElementsAre("On Destroy main camera"));
    EXPECT_EQ(stage.Get<Canvas>("paper").camera, &stage.Get<Camera>("first"));
    cameras.ClearMainCamera();
    EXPECT_FALSE(cameras.MainCamera());
}

TEST(RectToCanvasPosition, ConfinesTheColouringCanvasToItsRectangle) {
    Stage stage(R"({"objects": [
        {"name": "colouring", "ColouringCanvas": {}},
        {"name": "frame", "position": [100.7, 50.2], "Rectangle": {"size": [800.2, 600.3], "pivot": [0, 0]},
         "RectToCanvasPosition": {"colouringCanvas": "colouring"}}]})");
    stage.world.System<Drawing>().screenSize = {1280, 720};
    const auto shown = [&] {
        stage.Frame();
        const ColouringCanvas::Offsets& offsets = stage.Get<ColouringCanvas>().viewport;
        return std::array{offsets.left, offsets.bottom, offsets.right, offsets.top};
    };
    EXPECT_EQ(shown(), (std::array{100, 50, 380, 70}));
    stage.Get<ColouringCanvas>().viewport = {};
    EXPECT_EQ(shown(), (std::array{0, 0, 0, 0})) << "nothing has changed";
    stage.Get<Rectangle>().size.x = 700;
    EXPECT_EQ(shown(), (std::array{100, 50, 480, 70}));
}

} // namespace
} // namespace Quillo::UI
