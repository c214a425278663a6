#include "framework/core/MasterGameController.h"

#include "engine/scene/World.h"

namespace Quillo::Zorbel {

using namespace Engine;
using GameLoading::IGameNavigator;

COMPONENT(MasterGameController, Component,
          FIELDS(loadedEventId, onLoaded, loadingCallbacks, unloadingCallbacks) OPERATIONS(End, Quit, Skip, Reset))

void MasterGameController::Construct(IGameNavigator* gameNavigator, Handlers::ILoadingHandler& loadingHandler,
                                     Services::LessonActionsService& lessonActionsService,
                                     Overlays::GameUiOverlay& gameUi, GameStore& gameStore) {
    navigator = gameNavigator;
    loading = &loadingHandler;
    lessonActions = &lessonActionsService;
    ui = &gameUi;
    store = &gameStore;
}

void MasterGameController::End() {
    if (!exit) Log::Info("End");
    Leave(&IGameNavigator::ExitGame);
}

void MasterGameController::Leave(Exit way) {
    if (!exit) exit = way;
}

// An activity that can't begin is left, so that the child gets on.
Routine MasterGameController::Play() {
    try {
        co_await Load();
    } catch (const std::exception& error) {
        Log::Error("{} can't begin: {}", Describe(), error.what());
        Leave(&IGameNavigator::ExitGame);
    }
    co_await Until([this] { return exit != nullptr; });
    co_await Unload();
    if (navigator) (navigator.Get()->*exit)();
}

Routine MasterGameController::Load() {
    state = States::Loading;
    ui->OnExited.Add(this, &MasterGameController::End);
    ui->OnSkip.Add(this, &MasterGameController::Skip);
    ui->OnQuit.Add(this, &MasterGameController::Quit);
    ui->OnReset.Add(this, &MasterGameController::Reset);

    store->ClearAll();
    for (const LoadingEvent& callback : loadingCallbacks) co_await Complete(callback);
    loading->HideLoading();
    ToggleLessonPlayCanvas(false);
    lessonActions->StartedGame();
    state = States::Loaded;
    onLoaded.Raise(loadedEventId);
}

Routine MasterGameController::Unload() {
    state = States::Unloading;
    for (const LoadingEvent& callback : unloadingCallbacks) {
        try {
            co_await Complete(callback);
        } catch (const std::exception& error) {
            Log::Error("{} can't unload everything: {}", Describe(), error.what());
        }
    }
    ToggleLessonPlayCanvas(true);
    state = States::Unloaded;
}

// The app's own screen, which would show through.
void MasterGameController::ToggleLessonPlayCanvas(bool isActive) {
    const Ref<Scene> scene = world.scenes.Find("scene_lesson_play");
    if (!scene) return;
    for (const Ref<SceneObject>& root : scene->Roots()) {
        if (root->name == "Canvas") root->SetActive(isActive);
    }
}

} // namespace Quillo::Zorbel
