/*
 * Takes an activity through its states. Load empties the store, awaits the loading callbacks one
 * after another, lets the run begin and only then raises the loaded event. Unload awaits its own
 * callbacks in the same way, but goes on after one that fails.
 */
#include "framework/core/MasterGameController.h"

#include "engine/scene/World.h"
#include "framework/core/InputVariable.h"

namespace Quillo::Zorbel {

using namespace Engine;

COMPONENT(MasterGameController, Component,
          FIELDS(loadedEventId, onLoaded, loadingCallbacks, unloadingCallbacks) OPERATIONS(End, Quit, Skip, Reset))

void MasterGameController::Construct(GameLoading::GameRun& gameRun, GameStore& gameStore) {
    game = &gameRun;
    store = &gameStore;
}

void MasterGameController::End() {
    Log::Info("End");
    game->ExitGame();
}

Routine MasterGameController::Load() {
    state = States::Loading;
    // Comes before the callbacks, since what they save would be lost if the store were cleared
    // after them.
    store->ClearAll();
    for (const LoadingEvent& callback : loadingCallbacks) co_await Complete(callback);
    game->Begin();
    state = States::Loaded;
    Run([this] {
        ReportLooseNames(world, *store);
        ReportUnplayedValues(world);
    });
    onLoaded.Raise(loadedEventId);
}

Routine MasterGameController::Unload() {
    state = States::Unloading;
    for (const LoadingEvent& callback : unloadingCallbacks) {
        // A failure is only logged, so that the callbacks behind it still get their turn and the
        // state reaches Unloaded. In Load an exception ends the routine, with the state left at
        // Loading.
        try {
            co_await Complete(callback);
        } catch (const std::exception& error) {
            Log::Error("{} can't unload everything: {}", Describe(), error.what());
        }
    }
    state = States::Unloaded;
}

} // namespace Quillo::Zorbel
