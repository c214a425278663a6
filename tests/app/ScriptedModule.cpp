#include "app/ScriptedModule.h"

#include <fmt/ranges.h>

#include "app/Installers.h"
#include "app/host/InitManager.h"
#include "app/lesson/GameSettingsController.h"
#include "app/lesson/LessonNavigator.h"
#include "engine/base/Disk.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"
#include "engine/scene/SceneFile.h"

namespace Quillo {

using namespace Engine;
using GameLoading::GameRun;
using LessonFlow::ILessonNavigator;
using Prefabs::GameSettings::GameSettingsController;
using Services::LessonActionsService;

class ScriptedModule::Host : public PlatformStandIn {
public:
    explicit Host(ScriptedModule& module) : module(module) {}
    void CallHost(const HostCall& call) override {
        EXPECT_EQ(call.className + "." + call.field, "OverrideUnityActivity.instance");
        // Starting up is just noted. Any other call is taken as the return to the main activity,
        // so its text must be there and must be JSON.
        if (call.method == "unityReady") return module.Note("ready");
        EXPECT_EQ(call.method, "showMainActivity");
        module.returned.push_back(Json::Parse(call.text.value()));
        module.Note(module.returned.back()["didFinish"] == true ? "[finished]" : "[left]");
    }

private:
    ScriptedModule& module;
};

class ScriptedModule::Overlay : public Object, public Handlers::ILoadingHandler {
public:
    explicit Overlay(ScriptedModule& module) : module(module) {}
    // Shows nothing and just keeps a flag, with which Leave checks that a game isn't still covered
    // when it is played.
    void ShowLoading() override { module.isCovered = true; }
    void HideLoading() override { module.isCovered = false; }

private:
    ScriptedModule& module;
};

class ScriptedModule::Game : public Component {
public:
    void Construct(GameRun& gameRun, const GameLoading::GameLoadingConfigurationService& configuration) {
        run = &gameRun;
        gameId = configuration.Current()->metadata->gameId;
    }
    void OnStart() override {
        // A game with this id never calls Begin and leaves no note, so tests can see what happens
        // when a game doesn't get going.
        if (gameId == "stuck") return;
        module->Note(gameId);
        run->Begin();
    }

    Ref<GameRun> run;
    std::string gameId;
    ScriptedModule* module = nullptr;
};

class ScriptedModule::Progress : public Component {
public:
    void Construct(ILessonNavigator& lessonNavigator, GameRun& gameRun) {
        navigator = &lessonNavigator;
        run = &gameRun;
    }
    void OnStart() override { run->Play(*this, Play()); }
    // Notes the place in the lesson, for instance (1/3), begins, and leaves by itself after half a
    // second. Tests therefore don't need to end the progress bar with Leave.
    Routine Play() {
        module->Note(fmt::format("({}/{})", navigator->NextActivityIndex(), navigator->TotalActivities()));
        run->Begin();
        co_await Seconds(0.5);
        run->ExitGame();
    }

    Ref<ILessonNavigator> navigator;
    Ref<GameRun> run;
    ScriptedModule* module = nullptr;
};

ScriptedModule::ScriptedModule(std::string_view gamesManifest) {
    // The manifest, the data folder and the platform are set before the app is installed, so that
    // it finds them from the start.
    assets.Put("manifests/games.json", gamesManifest);
    Disk::dataFolder = data.path;
    World& world = stage.world;
    world.System<Device>().platform = std::make_shared<Host>(*this);
    Installers::InstallApp(world);
    // Bound after InstallApp, so that the scripted overlay is the one that handles loading.
    world.services->BindMaker<Overlay, Handlers::ILoadingHandler>([this](Container&) { return Make<Overlay>(*this); });

    auto& actions = world.services->Get<LessonActionsService>();
    NoteEvent(actions.OnStartedActivity, "StartedActivity");
    NoteEvent(actions.OnCompletedActivity, "CompletedActivity");
    NoteEvent(actions.OnSkippedActivity, "SkippedActivity");
    NoteEvent(actions.OnResetActivity, "ResetActivity");
    NoteEvent(actions.OnCompletedGame, "CompletedGame");
    NoteEvent(actions.OnSkippedGame, "SkippedGame");
    NoteEvent(actions.OnQuitGame, "QuitGame");
    NoteEvent(actions.OnResetGame, "ResetGame");
    NoteEvent(actions.OnCollectedStickers, "CollectedStickers");
    NoteEvent(actions.OnReachedEndOfLesson, "ReachedEndOfLesson");
    NoteEvent(actions.OnCompletedLesson, "CompletedLesson");
    NoteEvent(actions.OnQuitLesson, "QuitLesson");

    // The scene source and the listeners above have to be in place before Begin, or the first
    // scenes and events would be missed.
    world.scenes.source = [this](const std::string& name) { return SceneOf(name); };
    ModuleRouting::InitManager::Begin(world);
    stage.Play(1);
    EXPECT_EQ(Journal(), "ready");
}

// Each scene "ms_…" is a game. The others are the real ones.
SceneBuilder ScriptedModule::SceneOf(const std::string& name) {
    // Comes first, so a test can make any scene missing, the progress bar and the real ones
    // included.
    if (missingScenes.contains(name)) return nullptr;
    // Gives the component its way back to the module, which OnStart needs. The scene builders copy
    // this lambda, because they run after SceneOf has returned.
    const auto scripted = [this](auto& component) { component.module = this; };
    if (name == "lesson_progress_bar") return [=](Scene& scene) { scene.Add("Bar").Add<Progress>(scripted); };
    if (name.starts_with("ms_")) return [=](Scene& scene) { scene.Add("Game").Add<Game>(scripted); };
    return ScenesIn("content/scenes")(name);
}

template <class... Arguments>
void ScriptedModule::NoteEvent(Event<Arguments...>& event, std::string name) {
    connections.push_back(event.Connect([this, name = std::move(name)](const auto&... arguments) {
        // An event without arguments is noted by its name alone. Otherwise the first argument
        // follows after a colon, as in name:6.
        if constexpr (sizeof...(arguments) == 0) {
            Note(name);
        } else {
            Note(fmt::format("{}:{}", name, arguments...));
        }
    }));
}

void ScriptedModule::Note(std::string_view text) { journal += (journal.empty() ? "" : " ") + std::string(text); }

std::string ScriptedModule::Log() {
    std::string lines;
    for (const std::string& line : stage.TakeLog()) lines += line + "\n";
    return lines;
}

void ScriptedModule::Send(const std::string& launchRecord) {
    stage.world.System<Device>().ReceiveMessage("Global", "ReceiveMessage", launchRecord);
    // Lets the stage run on before returning, so the caller sees what the record led to and not
    // just its arrival.
    stage.Play(patience);
}

// Spaces part the games and plus signs part the actions on one game. "pause+quit exit" pauses the
// first game and quits it through the menu, then lets the next one exit. Time passes after each
// game, not between its actions.
void ScriptedModule::Leave(std::string_view steps) {
    for (const std::string& step : Split(steps, ' ')) {
        // Looked up anew for each step, because the step before has usually replaced the game and
        // its menu.
        const Ref<Game> game = stage.world.Find<Game>();
        // A failure leaves this function but not the test that called it.
        ASSERT_TRUE(game) << "There is no game to " << step << " after " << journal;
        EXPECT_FALSE(isCovered) << "The child can't see " << game->gameId;
        const Ref<GameSettingsController> menu = stage.world.Find<GameSettingsController>();
        for (const std::string& way : Split(step, '+')) {
            if (way == "exit") game->run->ExitGame();
            if (way == "fail") game->run->PassOver();
            // Pause and resume exist only in the menu, so the scene must have one. Skip, reset and
            // quit go straight to the run when there is none.
            if (way == "pause") menu->Pause();
            if (way == "resume") menu->Resume();
            if (way == "skip") menu ? menu->Skip() : game->run->Skip();
            if (way == "reset") menu ? menu->RestartLevel() : game->run->Reset();
            if (way == "quit") menu ? menu->GoHome() : game->run->Quit();
        }
        stage.Play(patience);
    }
}

std::vector<Json> ScriptedModule::LessonLogs() {
    const std::string folder = data.path + "/lessons";
    std::vector<Json> logs;
    // No folder means that no lesson has been logged since the last call, which gives an empty
    // list.
    if (!Disk::Exists(folder)) return logs;
    for (const Disk::File& file : Disk::ListFiles(folder)) {
        logs.push_back(Json::Parse(Disk::Read(Disk::Join(folder, file.name))));
    }
    // Deleted after reading, so the next call returns just the logs written since.
    Disk::Delete(folder);
    return logs;
}

} // namespace Quillo
