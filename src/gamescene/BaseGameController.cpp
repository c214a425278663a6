/*
 * Takes a game from loading to unloading and sorts each tap into one of several hooks.
 */
#include "gamescene/BaseGameController.h"

#include "engine/base/Log.h"

namespace Quillo::Games::Controllers {

using namespace Engine;

Routine BaseGameController::Load() {
    // The handlers are added only after this wait, so no tap or pause arrives here while the game
    // still loads.
    co_await OnLoad();
    interactions->OnUserInteraction.Add(this, &BaseGameController::OnInteraction);
    gameUi->OnPaused.Add(this, &BaseGameController::Paused);
    gameUi->OnResumed.Add(this, &BaseGameController::Resumed);
    DisableInput();
    game->Begin();
    StartGame();
}

Routine BaseGameController::Unload() {
    // Set at the call itself, before the returned routine is awaited.
    state = States::Unloading;
    return OnUnload();
}

// The order matters: a tap during a pause is dropped silently, and the answers are asked only
// while input is enabled.
void BaseGameController::OnInteraction(Interaction interaction) {
    if (isPaused) return;
    if (!IsInteractionEnabled()) return OnInvalidInteraction(interaction);
    IInteractionCollection& answers = InteractionCollection();
    if (!answers.IsAvailable(interaction)) return OnUnavailableInteraction(interaction);
    if (!answers.IsAcceptable(interaction)) return OnRejectedInteraction(interaction);
    answers.Accept(interaction);
    OnAcceptedInteraction(interaction);
}

Routine BaseGameController::StartCountdownToInactivity() {
    // Each call outdates the earlier ones: if a second starts within five seconds, the first wakes
    // with 1, finds 2 and does nothing.
    const int count = ++inactivityCount;
    co_await Seconds(5);
    if (count == inactivityCount && IsInteractionEnabled()) OnInactivityTimeout();
}

void BaseGameController::OnInactivityTimeout() { Log::Info("Inactivity timeout: {}", inactivityCount); }

void BaseGameController::OnInvalidInteraction(Interaction interaction) {
    Log::Info("Invalid Interaction: {}", interaction.DebugString());
}

void BaseGameController::Paused() {
    // Set before the hook, which thus already finds the game paused.
    isPaused = true;
    OnPaused();
}

void BaseGameController::Resumed() {
    isPaused = false;
    OnResumed();
}

} // namespace Quillo::Games::Controllers
