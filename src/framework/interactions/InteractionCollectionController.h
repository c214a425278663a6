#pragma once

#include "app/lesson/AskingGame.h"
#include "app/lesson/PauseService.h"
#include "framework/core/Events.h"
#include "framework/core/Properties.h"
#include "framework/interactions/LayeredInteractionCollection.h"
#include "framework/logging/LoggingController.h"
#include "units/answers/InteractionOverlay.h"

namespace Quillo::Zorbel {

// Takes what the child does while it is enabled, has its collection judge it, logs it, and triggers what comes of it.
// It also triggers something when the child does nothing for a while; without a collection it does only that.
class InteractionCollectionController : public Engine::Component, public IAskingGame, public ILogsTriggers {
public:
    bool bindToOverlay = false;  // to hear of all that the child does in the game
    bool autoProcess = true;     // otherwise somebody else accepts or rejects what it has taken
    float inactivityTimeout = 5; // seconds

    bool sendInactiveEvents = true;
    EventNameProperty inactiveEventId;
    bool sendAcceptEvents = true;
    EventNameProperty acceptedEventId; // the lesson log has it too, as it has the next
    bool sendRejectEvents = true;
    EventNameProperty rejectedEventId;
    bool sendInteractedEvents = false;
    EventNameProperty interactedEventId;
    bool sendEnableEvents = false;
    EventNameProperty enabledEventId;
    bool sendDisableEvents = false;
    EventNameProperty disabledEventId;
    TriggerEvent callbacks; // gets all of them

    Engine::Ref<LayeredInteractionCollectionHumble> interactionCollectionHumble;
    LoggingControllerProperty loggingConfig;

    void Construct(PauseService& pause, Overlays::InteractionOverlay& overlay, GameStore& gameStore);
    void OnUnload();

    void Enable(); // the child has the whole timeout from here on
    void Disable();
    bool IsWaitingForInput() const override { return isWaitingForInput; }
    // An unknown one where it has no collection.
    Interactions Acceptable() const override {
        return interactionCollectionHumble ? Collection().AcceptableInteractions() : Interactions(1);
    }

    // Ignored unless it is enabled and the collection offers this now.
    void OnUserInteraction(Interaction interaction);
    void Accept(Interaction interaction);
    // What the collection would accept stays open, for whoever else judges it.
    void Reject(Interaction interaction);

    bool IsOnlyLogged(const EventNameProperty& trigger) const override {
        const bool isSent = &trigger == &acceptedEventId ? sendAcceptEvents : sendRejectEvents;
        const bool isLogged = &trigger == &acceptedEventId || &trigger == &rejectedEventId;
        return isLogged && !(isSent && callbacks.wiring.Count() > 0);
    }

    LayeredInteractionCollection& Collection() const { return *interactionCollectionHumble->Collection(); }
    const Interaction& LastInteraction() const { return lastInteraction; }
    // What would have been right when the last interaction came.
    const Interactions& PreviousAcceptableInteractions() const { return previousAcceptableInteractions; }

private:
    void LogAnswer(const Interaction& interaction, const std::string& eventId);
    void Send(bool isWanted, const EventNameProperty& eventId);
    Engine::Routine CountInactivity();
    void CountAnew();

    Engine::Ref<GameStore> store;
    Interaction lastInteraction;
    Interactions previousAcceptableInteractions;
    bool isWaitingForInput = false;
    int inactivityCount = 0; // since it was enabled
    Engine::RoutineHandle counting;
    PauseFlag isPaused;
};

using InteractionControllerProperty = SerializableObjectProperty<InteractionCollectionController>;

} // namespace Quillo::Zorbel
