#pragma once

#include "framework/ActivityStage.h"
#include "framework/core/Block.h"
#include "framework/interactions/InteractionCollectionController.h"
#include "framework/interactions/TargetMap.h"

namespace Quillo::Zorbel {

// The child has found the hat (1) among hat and cup (2). Now it may tap the cup or the bed (3), and the bed is right.
class AnsweredStage : public ActivityStage {
public:
    // With these objects. "Judge" has the controller, the store what each number stands for.
    explicit AnsweredStage(const std::string& objects) : controller(Prepare(objects)) {
        controller.Enable();
        controller.OnUserInteraction(TapInteraction{1});
        Store().Save("judge", Engine::Ref<Engine::Object>(&controller));
    }

    InteractionCollectionController& controller;

private:
    InteractionCollectionController& Prepare(const std::string& objects) {
        const auto targets = Engine::Make<TargetMap>();
        (*targets)[TapInteraction{1}] = "hat";
        (*targets)[TapInteraction{2}] = "cup";
        (*targets)[TapInteraction{3}] = "bed";
        Store().Save("targets", targets);
        Load(R"({"objects": [{"name": "Ann", "Speaker": {}}, {"name": "Judge",
            "LoggingController": {"targetMaps": ["targets"]},
            "MultiInteractionCollectionHumble": {"interactionConfigs": [
                {"collectionType": "Set", "interactionConfigs":
                    [{"interaction": {"tapId": 1}}, {"interaction": {"tapId": 2}}]},
                {"interactionConfigs": [{"interaction": {"tapId": 3}}, {"interaction": {"tapId": 2}}]}]},
            "InteractionCollectionController":
                {"interactionCollectionHumble": "Judge", "callbacks": "Ann.Say", "loggingConfig": "Judge"}}, )" +
             objects + "]}");
        return Get<InteractionCollectionController>("Judge");
    }
};

} // namespace Quillo::Zorbel
