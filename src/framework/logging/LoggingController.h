#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "app/log/LessonLoggingService.h"
#include "framework/core/IdLists.h"
#include "framework/core/Properties.h"

namespace Quillo::Zorbel {

class LayeredInteractionCollection;

// The door of an activity to the lesson log.
class LoggingController : public Engine::Component {
public:
    // From interactions to the names by which the log calls what they are about. All of them must be in the store
    // before the child can do anything.
    std::vector<StoredObjectProperty> targetMaps;

    void Construct(GameStore& gameStore, Services::LessonLoggingService& lessonLogging);

    // Something that happened just now, and what there is to tell about it:
    //
    //     logging->AddEvent("Image Shown", {{"Image", "hat"}});
    void AddEvent(std::string_view type, Engine::Json::Members details, Engine::Json version = {});

    // Clips that have been heard, by the ids of the words that each says.
    void AddAudioPlayed(const std::vector<IdList>& ids);

    // An answer that is about to be judged. The id is that of the trigger that will tell the outcome.
    void OnInteraction(const Interaction& interaction, const std::string& eventId,
                       const LayeredInteractionCollection& collection);

    void UpdateMappings(std::vector<StoredObjectProperty> maps) { targetMaps = std::move(maps); }

private:
    Engine::Json MapInteractionToTargets(const Interaction& interaction) const;
    Engine::Json MapInteractionsToTargets(const Interactions& interactions) const;

    Engine::Ref<GameStore> store;
    Engine::Ref<Services::LessonLoggingService> log;
};

using LoggingControllerProperty = SerializableObjectProperty<LoggingController>;

} // namespace Quillo::Zorbel
