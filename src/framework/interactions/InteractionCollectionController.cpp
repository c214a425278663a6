/*
 * Between Enable and Disable, what the child does comes in through OnUserInteraction, is checked
 * against the collection and remembered, and goes on to Accept or Reject. These log it, then tell
 * the collection, then raise an event. Beside this a routine raises the inactivity event at
 * intervals; an interaction doesn't restart it, but Enable and the end of a pause do.
 */
#include "framework/interactions/InteractionCollectionController.h"

#include "engine/scene/ClassTable.h"

namespace Quillo::Zorbel {

using namespace Engine;

COMPONENT(InteractionCollectionController, Component,
          FIELDS(bindToOverlay, autoProcess, inactivityTimeout, sendInactiveEvents, inactiveEventId, sendAcceptEvents,
                 acceptedEventId, sendRejectEvents, rejectedEventId, sendInteractedEvents, interactedEventId,
                 sendEnableEvents, enabledEventId, sendDisableEvents, disabledEventId, callbacks,
                 interactionCollectionHumble, loggingConfig)
              OPERATIONS(OnUnload, Enable, Disable, OnUserInteraction, Accept, Reject))

void InteractionCollectionController::Construct(PauseService& pause, Overlays::InteractionOverlay& overlay,
                                                GameStore& gameStore) {
    isPaused.Follow(pause);
    pause.GameResumed.Add(this, &InteractionCollectionController::CountAnew);
    // Read once, here: changing bindToOverlay later neither adds nor removes the listener.
    if (bindToOverlay) overlay.OnUserInteraction.Add(this, &InteractionCollectionController::OnUserInteraction);
    store = &gameStore;
}

// Stops as Disable does, but sends no event.
void InteractionCollectionController::OnUnload() {
    isWaitingForInput = false;
    StopAllRoutines();
}

void InteractionCollectionController::Enable() {
    // Ends the earlier count first, or two of them would send reminders side by side.
    StopAllRoutines();
    inactivityCount = 0;
    counting = StartRoutine(CountInactivity());
    // Set before the event is sent, so that whatever hears it finds the controller already
    // listening.
    isWaitingForInput = true;
    Send(sendEnableEvents, enabledEventId);
}

void InteractionCollectionController::Disable() {
    isWaitingForInput = false;
    StopAllRoutines();
    Send(sendDisableEvents, disabledEventId);
}

void InteractionCollectionController::OnUserInteraction(Interaction interaction) {
    if (!isWaitingForInput || isPaused || !interactionCollectionHumble) return;
    if (!Collection().IsAvailable(interaction)) return;
    lastInteraction = interaction;
    // Kept before anything is judged, because accepting may change what the collection takes next.
    previousAcceptableInteractions = Collection().AcceptableInteractions();
    // Goes out before the judging. With autoProcess off, it is the sign that LastInteraction has
    // something to accept or reject.
    Send(sendInteractedEvents, interactedEventId);
    if (!autoProcess) return;
    Collection().IsAcceptable(interaction) ? Accept(interaction) : Reject(interaction);
}

void InteractionCollectionController::Accept(Interaction interaction) {
    // Logged before the collection is told, so that the log gets the collection as it was when the
    // answer came.
    Run([&] { LogAnswer(interaction, acceptedEventId); }); // without a log, the child still gets on
    Collection().Accept(interaction);
    Send(sendAcceptEvents, acceptedEventId);
}

void InteractionCollectionController::Reject(Interaction interaction) {
    Run([&] { LogAnswer(interaction, rejectedEventId); });
    // An acceptable interaction that somebody rejects is still logged and sent as rejected; only
    // the collection doesn't hear of it.
    if (!Collection().IsAcceptable(interaction)) Collection().Reject(interaction);
    Send(sendRejectEvents, rejectedEventId);
}

void InteractionCollectionController::LogAnswer(const Interaction& interaction, const std::string& eventId) {
    if (const Ref<LoggingController> logging = loggingConfig.Fetch(store)) {
        logging->OnInteraction(interaction, eventId, Collection());
    } else {
        Log::Warning("Missing logging controller");
    }
}

void InteractionCollectionController::Send(bool isWanted, const EventNameProperty& eventId) {
    // An empty id sends nothing, even where the event is wanted.
    if (isWanted && !eventId.empty()) callbacks.Raise(eventId);
}

// What became due behind the menu is heard now; the next reminder mustn't cut it off.
void InteractionCollectionController::CountAnew() {
    // The end of a pause mustn't start a count in a controller that is disabled. With a timeout of
    // 5, resuming 4 seconds into the count puts the next reminder 5 seconds away, not 1;
    // inactivityCount stays as it was.
    if (!counting.IsRunning()) return;
    counting.Stop();
    counting = StartRoutine(CountInactivity());
}

// Goes on until the controller is enabled anew or disabled, perhaps by what it triggers, and also in a pause.
Routine InteractionCollectionController::CountInactivity() {
    for (;;) {
        co_await Seconds(inactivityTimeout);
        Log::Info("Inactivity timeout: {}", ++inactivityCount);
        Send(sendInactiveEvents, inactiveEventId);
    }
}

} // namespace Quillo::Zorbel
