/*
 * Turns what happens in an activity into events for the lesson log. Each kind of event goes
 * through AddEvent, which stamps it and passes it on; answers are first translated from
 * interactions into names, with the maps that targetMaps leads to in the store. Construct has to
 * come first, since it supplies both the store and the log.
 */
#include "framework/logging/LoggingController.h"

#include "engine/scene/World.h"
#include "framework/interactions/LayeredInteractionCollection.h"
#include "framework/interactions/TargetMap.h"

namespace Quillo::Zorbel {

using namespace Engine;

COMPONENT(LoggingController, Component, FIELDS(targetMaps))

void LoggingController::Construct(GameStore& gameStore, Services::LessonLoggingService& lessonLogging) {
    store = &gameStore;
    log = &lessonLogging;
}

void LoggingController::AddEvent(std::string_view type, Json::Members details, Json version) {
    details.emplace_back("EventType", type);
    // The time is read during the call, so an event has to be added when it happens and not later.
    details.emplace_back("Time", TimeText(world.clock.TimeOfDay()));
    details.emplace_back("Version", std::move(version));
    log->AddGameEvent(std::move(details));
}

void LoggingController::AddAudioPlayed(const std::vector<IdList>& ids) {
    AddEvent("Audio Played", {{"AudioIds", TypeOf<std::vector<IdList>>().Write(&ids)}});
}

void LoggingController::OnInteraction(const Interaction& interaction, const std::string& eventId,
                                      const LayeredInteractionCollection& collection) {
    AddEvent("User Interaction",
             {{"InteractionId", eventId},
              {"SelectedTarget", MapInteractionToTargets(interaction)},
              {"AcceptedTargets", MapInteractionsToTargets(collection.AcceptedInteractions())},
              {"AvailableTargets", MapInteractionsToTargets(collection.AvailableInteractions())},
              {"AcceptableTargets", MapInteractionsToTargets(collection.AcceptableInteractions())}},
             "1.0");
}

// A name from each map that knows it.
Json LoggingController::MapInteractionToTargets(const Interaction& interaction) const {
    // A map that lacks the interaction adds nothing: if only the second of two maps has it, as
    // "hat", the list is just "hat", with no gap for the first. TargetOf would fail in that case,
    // hence Find.
    Json::List targets;
    for (const StoredObjectProperty& map : targetMaps) {
        if (const std::string* target = map.Fetch<TargetMap>(store)->Find(interaction)) targets.emplace_back(*target);
    }
    return targets;
}

Json LoggingController::MapInteractionsToTargets(const Interactions& interactions) const {
    Json::List all;
    // Here each interaction keeps its place, if need be with an empty list.
    for (const Interaction& interaction : interactions) all.push_back(MapInteractionToTargets(interaction));
    return all;
}

} // namespace Quillo::Zorbel
