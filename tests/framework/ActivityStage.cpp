/*
 * Sets up a world for tests in which the activity's calls to the app's navigator become lines of
 * the log. The constructor installs the bindings and begins a game, so a stage has services from
 * the start. BeginGame replaces those services, and Told hands out the log as one string to
 * compare.
 */
#include "framework/ActivityStage.h"

#include <fmt/ranges.h>

#include "app/Installers.h"
#include "framework/Installers.h"
#include "framework/core/Block.h"
#include "units/Installers.h"

namespace Quillo::Zorbel {

using namespace Engine;

namespace {

class App : public Object, public GameLoading::IGameNavigator, public Handlers::ILoadingHandler {
public:
    void Skip() override { Log::Info("left by Skip"); }
    void Reset() override { Log::Info("left by Reset"); }
    void Quit() override { Log::Info("left by Quit"); }
    void ExitGame() override { Log::Info("left by ExitGame"); }
    void PassOver() override { Log::Info("passed over"); }

    void ShowLoading() override {}
    void HideLoading() override { Log::Info("shown"); }
};

} // namespace

class Speaker : public VisualController {
public:
    std::string text;
    double seconds = 0.5;
    bool fails = false;

    void Say(const std::string& word) { Log::Info("{}", word); }
    void Fail() { throw std::runtime_error("no voice"); }
    Routine Activate() override {
        Log::Info("{}…", text);
        co_await Seconds(seconds);
        // Checked after the wait, so a failing Speaker has logged its first line and taken its
        // seconds before it throws; the second line is left out.
        if (fails) Fail();
        Log::Info("{}", text);
    }
};

COMPONENT(Speaker, VisualController, FIELDS(text, seconds, fails) OPERATIONS(Say, Fail, Activate))

ActivityStage::ActivityStage() {
    Installers::InstallApp(world);
    Installers::InstallUnits(world);
    Installers::InstallFramework(world);
    world.services->Bind<App, Handlers::ILoadingHandler>();
    // BeginGame asks the world's services for App, which is bound just above.
    BeginGame();
}

void ActivityStage::BeginGame(OrderedMap<std::string, std::string> zorbelConfig) {
    const std::shared_ptr<Curriculum::ZorbelGameConfiguration> game(new Curriculum::ZorbelGameConfiguration);
    game->gameId = "tea";
    game->zorbelConfig = std::make_shared<OrderedMap<std::string, std::string>>(std::move(zorbelConfig));
    world.services->Get<GameLoading::GameLoadingConfigurationService>().Load(
        {.gameNavigator = &world.services->Get<App>(), .metadata = game});
    services = world.services->Get<GameLoading::GamesInstaller>().InstallBindings();
}

std::string ActivityStage::Told() { return fmt::format("{}", fmt::join(TakeLog(), " | ")); }

} // namespace Quillo::Zorbel
