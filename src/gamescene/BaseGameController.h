/*
 * Connects a game to its run. Once Construct has stored the run and the overlays, OnStart hands
 * the run this controller, a routine for loading and a way to unload. A derived game supplies the
 * collection that judges answers and the reactions to them, and opens or closes itself to answers
 * by changing one state.
 */
#pragma once

#include "app/lesson/GameRun.h"
#include "engine/scene/Component.h"
#include "units/answers/InteractionCollections.h"
#include "units/answers/InteractionOverlay.h"

namespace Quillo::Games::Controllers {

using Engine::Ref;
using Engine::Routine;

// For a game that judges single answers without turns or actors. The game itself says when answers count.
class BaseGameController : public Engine::Component {
public:
    // Only InteractionsEnabled lets IsInteractionEnabled return true, so loading and unloading
    // count as closed, too.
    enum class States { Loading, InteractionsEnabled, InteractionsDisabled, Unloading };

    void Construct(GameLoading::GameRun& gameRun, Overlays::InteractionOverlay& interactionOverlay,
                   Overlays::GameUiOverlay& gameUiOverlay) {
        game = &gameRun;
        interactions = &interactionOverlay;
        gameUi = &gameUiOverlay;
    }

    bool IsInteractionEnabled() const { return state == States::InteractionsEnabled; }
    bool IsFinished() { return InteractionCollection().IsFinished(); }
    // Once the game has tidied up.
    void Exit() { game->ExitGame(); }

protected:
    void OnStart() override {
        // Load is called here and its routine handed over, but Unload is called only when the run
        // invokes the lambda. The lambda holds `this`, so the controller must still exist then.
        game->Play(*this, Load(), [this] { return Unload(); });
    }

    virtual IInteractionCollection& InteractionCollection() = 0;
    virtual void StartGame() = 0;
    virtual Routine OnLoad() { co_return; }
    virtual Routine OnUnload() { co_return; }
    virtual void OnInactivityTimeout();
    virtual void OnInvalidInteraction(Interaction interaction); // when answers don't count
    // A game that doesn't tell the two cases apart need only override OnInvalidInteraction.
    virtual void OnUnavailableInteraction(Interaction interaction) { OnInvalidInteraction(interaction); }
    virtual void OnAcceptedInteraction(Interaction interaction) = 0;
    virtual void OnRejectedInteraction(Interaction interaction) = 0;
    virtual void OnPaused() = 0;
    virtual void OnResumed() = 0;

    // Replaces whatever state there was, Loading and Unloading included.
    void EnableInput() { state = States::InteractionsEnabled; }
    void DisableInput() { state = States::InteractionsDisabled; }
    Routine StartCountdownToInactivity();

private:
    Routine Load();
    Routine Unload();
    void OnInteraction(Interaction interaction);
    void Paused();
    void Resumed();

    bool isPaused = false;
    States state = States::Loading;
    int inactivityCount = 0;

    Ref<GameLoading::GameRun> game;
    Ref<Overlays::InteractionOverlay> interactions;
    Ref<Overlays::GameUiOverlay> gameUi;
};

} // namespace Quillo::Games::Controllers
