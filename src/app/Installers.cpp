/*
 * Tells the containers how to make the services of the app and of its games. InstallApp fills the
 * container of the world and hands InstallGame to the GamesInstaller, which applies it to the
 * containers of games. The loading overlay and the manifests need makers of their own, because
 * they take more than a plain construction.
 */
#include "app/Installers.h"

#include "app/Directories.h"
#include "app/UiAudioPlayerHandler.h"
#include "app/host/GlobalController.h"
#include "app/lesson/PauseService.h"
#include "app/modules/ChallengeModule.h"
#include "app/modules/FreePlayModule.h"
#include "app/modules/LessonPlayModule.h"
#include "app/modules/LessonPractiseModule.h"
#include "app/scenes/MainCameraService.h"
#include "app/views/Carousel.h"
#include "app/widgets/LoadingHandler.h"

namespace Quillo::Installers {

using namespace Engine;
using namespace Directories;
using namespace GameLoading;
using namespace ManifestData;

namespace {

template <class T>
void BindManifest(Container& services, const char* filepath) {
    // The maker keeps the bare pointer, so the path must last as long as the container. The
    // constants of Directories do, being string literals.
    services.BindMaker<ManifestDataService<T>>(
        [filepath](Container&) { return Make<ManifestDataService<T>>(filepath); });
}

// The overlay stays when its scene, and all others, have gone. Without its scene there is nothing to see of it, but
// the games can be played.
std::shared_ptr<Handlers::LoadingHandler> OpenLoadingOverlay(World& world) {
    using Handlers::LoadingHandler;
    Ref<LoadingHandler> overlay;
    // A scene that can't be loaded is logged and leaves the overlay empty, so the code below
    // builds a substitute and the app goes on.
    try {
        Scene& scene = world.scenes.Load(LessonSceneDirectory::LoadingOverlay);
        overlay = world.Find<LoadingHandler>();
        // This must come before the unloading, which would otherwise take the overlay away with
        // its scene.
        if (overlay) world.scenes.Keep(*overlay->object);
        world.scenes.Unload(scene);
    } catch (const std::exception& error) {
        Log::Error("The loading overlay can't be opened: {}", error.what());
    }
    // A handler that lacks one of its two screens counts as missing too. The substitute gets both,
    // so users of the handler find them set.
    if (!overlay || !overlay->loadingScreen || !overlay->animatingScreen) {
        SceneObject& object = world.scenes.Active().Add("Loading");
        overlay = &object.Add<LoadingHandler>([&](LoadingHandler& handler) {
            handler.loadingScreen = &object.AddChild("Screen");
            handler.animatingScreen = &handler.loadingScreen->AddChild("Picture");
        });
        world.scenes.Keep(object);
    }
    // The pointer shares ownership with an empty one, so it leads to the overlay but owns nothing.
    // The scene object owns the component; an ordinary shared_ptr would delete it a second time.
    return {std::shared_ptr<void>(), &*overlay};
}

void InstallModules(Container& services) {
    services.Bind<ModuleLoading::ModuleViewController::Loader>();
    services.Bind<ModuleLoading::ModuleRunner::Loader>();
    services.Bind<ModuleLoading::ModuleLoadingService>();
    services.Bind<Modules::ModuleRouter>();
    services.Bind<Modules::ModuleServices>();
    services.Bind<Modules::LessonPlayModule>();
    services.Bind<Modules::ChallengeModule>();
    services.Bind<Modules::FreePlayService>();
    services.Bind<Modules::FreePlayModule>();
    services.Bind<Modules::LessonPractiseModule>();
}

void InstallGame(Container& game) {
    // The app has a navigator of its own as well; this binding gives a game a separate one.
    game.Bind<SceneLoading::SceneNavigator>();
    game.Bind<Overlays::GameUiOverlay>();
    game.Bind<PauseService>();
    game.Bind<GameRun, IGameNavigator>();
}

} // namespace

void InstallApp(World& world) {
    Container& services = *world.services;
    // Services take the world in their constructors, as UiAudioPlayerHandler does, so it has to be
    // in the container before they are made.
    services.BindInstance(world);

    services.Bind<Services::ConfigService>();
    services.Bind<Services::MainCameraService>();
    services.Bind<SceneLoading::SceneNavigator>();
    // The maker holds the world by reference and may run long after this function has returned, so
    // the world must still exist then.
    services.BindMaker<Handlers::LoadingHandler, Handlers::ILoadingHandler>(
        [&world](Container&) { return OpenLoadingOverlay(world); });
    services.Bind<Handlers::UiAudioPlayerHandler>();
    services.Bind<Services::LessonActionsService>();
    BindManifest<GamesManifest>(services, AppFilePathDirectory::GamesManifest);
    BindManifest<UnitsManifest>(services, AppFilePathDirectory::UnitsManifest);
    services.Bind<Curriculum::StaticCurriculumService>();
    services.Bind<GameLoadingConfigurationService>();
    services.Bind<GamesInstaller>();
    services.Bind<GameLoader>();
    services.Bind<OutOfLessonGameLoader>();
    services.Bind<Services::LessonPractiseService>();
    services.Bind<LessonFlow::LessonFlowStore>();
    services.Bind<LessonFlow::LessonNavigator, LessonFlow::ILessonNavigator>();
    services.Bind<Services::LessonLoggingService>();

    services.Bind<ViewComponents::Carousel::CarouselController::Loader>();
    InstallModules(services);

    // This makes the GamesInstaller at once, so its own binding, and those of whatever it needs,
    // must stand above. InstallGame itself is just handed over here.
    services.Get<GamesInstaller>().Add(InstallGame);
}

} // namespace Quillo::Installers
