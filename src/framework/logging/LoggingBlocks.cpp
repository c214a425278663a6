#include "framework/audio/AudioSequence.h"
#include "framework/core/Block.h"
#include "framework/core/StoreComponent.h"
#include "framework/logging/LoggingController.h"

// What else an activity tells the lesson log.
namespace Quillo::Zorbel {

// Each that is given makes a record of its own. Of audio, the store has the clips.
class LogEventBlock : public CommandBlock {
public:
    LoggingControllerProperty loggingConfig;
    StoreKeyProperty storeKeyForAudio;
    std::string imageShown;
    std::string textShown;

    void Run() override {
        const Ref<LoggingController> logging = loggingConfig.Fetch(store);
        if (!storeKeyForAudio.empty()) {
            std::vector<IdList> ids;
            for (const auto& clip : *StoredObjectProperty{storeKeyForAudio}.Fetch<AudioClips>(store)) {
                ids.push_back(clip.ids);
            }
            logging->AddAudioPlayed(ids);
        }
        if (!imageShown.empty()) logging->AddEvent("Image Shown", {{"Image", imageShown}});
        if (!textShown.empty()) logging->AddEvent("Text Shown", {{"Text", textShown}});
    }
};

COMPONENT(LogEventBlock, CommandBlock, FIELDS(loggingConfig, storeKeyForAudio, imageShown, textShown))

class UpdateLoggingMapsBlock : public CommandBlock {
public:
    LoggingControllerProperty loggingConfig;
    std::vector<StoredObjectProperty> mapperConfigs;

    void Run() override {
        const Ref<LoggingController> logging = loggingConfig.Fetch(store);
        if (!logging) throw std::runtime_error("Missing logging controller");
        logging->UpdateMappings(mapperConfigs);
    }
};

COMPONENT(UpdateLoggingMapsBlock, CommandBlock, FIELDS(loggingConfig, mapperConfigs))

// Logs how the game is played, as soon as there is a record of it.
class LogGameContext : public StoreComponent {
public:
    LoggingControllerProperty loggingConfig;
    bool answeredOptionsHidden = false;

    void Construct(Services::LessonActionsService& actions) {
        actions.OnStartedGame.Add(this, &LogGameContext::OnStartedGame);
    }

private:
    void OnStartedGame() {
        loggingConfig.Fetch(store)->AddEvent("Game Context", {{"AnsweredOptionsHidden", answeredOptionsHidden}});
    }
};

COMPONENT(LogGameContext, StoreComponent, FIELDS(loggingConfig, answeredOptionsHidden))

} // namespace Quillo::Zorbel
