/*
 * Passes the pause and resume events of the overlay on to the pause service. Load subscribes to
 * both events, and Unload takes both subscriptions back and then lets the overlay exit.
 */
#include "app/lesson/GameUiOverlay.h"
#include "app/lesson/PauseService.h"
#include "engine/scene/ClassTable.h"

namespace Quillo::Zorbel {

using namespace Engine;

// Lets the pause of the menu hold the whole activity.
class PauseBindingHandler : public Component {
public:
    void Construct(PauseService& pause, Overlays::GameUiOverlay& ui) {
        pauseService = &pause;
        gameUi = &ui;
    }

    void Load() {
        gameUi->OnPaused.Add(this, &PauseBindingHandler::Pause);
        gameUi->OnResumed.Add(this, &PauseBindingHandler::Resume);
    }
    void Unload() {
        // Takes the same object and methods as Load did. It comes before Exit, so that events
        // raised while the overlay exits no longer reach the pause service.
        gameUi->OnPaused.Remove(this, &PauseBindingHandler::Pause);
        gameUi->OnResumed.Remove(this, &PauseBindingHandler::Resume);
        gameUi->Exit();
    }

    void Pause() { pauseService->OnGamePaused(); }
    void Resume() { pauseService->OnGameResumed(); }

private:
    Ref<PauseService> pauseService;
    Ref<Overlays::GameUiOverlay> gameUi;
};

COMPONENT(PauseBindingHandler, Component, OPERATIONS(Load, Unload, Pause, Resume))

} // namespace Quillo::Zorbel
