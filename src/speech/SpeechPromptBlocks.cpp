#include "app/lesson/PauseService.h"
#include "app/services/BackEndFailures.h"
#include "engine/base/Guid.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "framework/core/Block.h"
#include "framework/logging/LoggingController.h"
#include "speech/AudioRecorder.h"
#include "speech/AudioRecordingService.h"
#include "speech/SpeechPrompterUI.h"

namespace Quillo::Speech {

using namespace Engine;
using namespace Zorbel;
using namespace Exceptions;

// What the store gets to know besides the score: one of these, a code of NoNetworkException, or the HTTP status with
// which the service has refused.
enum ResultCodes { Scored = 0, NothingHeard = -1, OtherFailure = 10999 };

// Asks the child to say something, records it and has it scored. Whatever fails, the activity goes on.
class PromptSpeechForSoapboxBlock : public VisualController {
public:
    Ref<SpeechPrompterUI> speechPrompter;
    float secondsToRecord = 0;
    StoreKeyProperty unitKey; // the ids of the words that the child is to say
    StoreKeyProperty childIdKey;
    Asset<AudioClip> promptAudio; // heard before, if there is one
    Ref<AudioRecorder> audioRecorder;
    LoggingControllerProperty loggingConfig;
    SavedKeyProperty scoreKey;          // from 0 to 100
    SavedKeyProperty connectionSuccess; // one of the result codes

    void Construct(PauseService& pauseService, const Services::ConfigService& config) {
        pause = &pauseService;
        reader = &config;
        service = Make<AudioRecordingService>(world, config);
    }

    Routine Activate() override {
        const bool records = reader->config && reader->config->enableMicrophone;
        Log::Info("Is recording? : {}", records ? "True" : "False");
        SaveOutcome(0, Scored);
        FindLogging();
        speechPrompter->ResetUI();
        speechPrompter->SetupUI(records);
        if (promptAudio) co_await Ask();
        {
            const Connection pausing = pause->GamePaused.Connect([this] {
                if (audioRecorder->State() == RecordingState::Record) StopRecording();
            });
            if (records) StartRecording();
            co_await speechPrompter->Animate(secondsToRecord);
            co_await Seconds(1); // which the recorder leaves out
            if (records) {
                speechPrompter->ShowProcessing();
                StopRecording();
                Log::Info("Recording Stopped");
            }
        }
        co_await scoring;
    }

private:
    void FindLogging() {
        try {
            logging = loggingConfig.Fetch(store);
        } catch (const std::exception&) {
            logging = nullptr;
        }
        if (logging) return;
        SaveOutcome(0, OtherFailure);
        throw std::runtime_error("Could not find Logging Controller for Speech Prompter");
    }

    Routine Ask() {
        const auto player = object->Get<AudioSource>();
        player->clip = promptAudio;
        player->Play();
        co_await Seconds(promptAudio->Length());
    }

    void StartRecording() {
        scoring = {};
        audioRecorder->OnRecordingEnd.RemoveAll();
        listening = audioRecorder->OnRecordingEnd.Connect(
            [this](const Asset<AudioClip>& clip) { scoring = StartRoutine(Score(clip)); });
        if (!audioRecorder->StartRecording()) Log::Info("The child can't be heard");
    }

    // In a pause the child's words are scored at once; the second time nobody listens any more.
    void StopRecording() {
        Log::Info("Stop Recording AudioRecordingState = {}", NameOf(audioRecorder->State()));
        const Connection untilNow = std::move(listening);
        audioRecorder->StopRecording();
    }

    Routine Score(Asset<AudioClip> clip) {
        if (!clip) {
            Log::Info("OnRecordingEnd was called with no audio clip!");
            SaveOutcome(0, NothingHeard);
            co_return;
        }
        try {
            const std::string recordingId = NewGuid();
            const auto unit = store->First<std::string>(unitKey);
            const auto childId = store->First<std::string>(childIdKey);
            const std::string file = service->Save(RecordingName(childId, unit, recordingId), *clip);
            Log::Info("Getting Score...");
            const ScoreResult result = co_await service->ScoreAudioRecording(recordingId, file, childId, unit);
            Log::Info("Score {}", result.score);
            SaveOutcome(result.score, Scored);
            logging->AddEvent("Score Recording",
                              {{"RecordingId", recordingId},
                               {"AudioId", unit},
                               {"Score", result.score},
                               {"Breakdown", Json::List()},
                               {"SoapboxResultString", result.soapboxResultString}},
                              "2.0");
        } catch (const NoNetworkException& error) {
            Fail(error, error.Code);
        } catch (const NetworkException& error) {
            Fail(error, error.ResponseCode);
        } catch (const std::exception& error) {
            Fail(error, OtherFailure);
        }
    }

    void Fail(const std::exception& error, int code) {
        Log::Warning("What the child said is not scored ({}): {}", code, error.what());
        SaveOutcome(0, code);
    }

    void SaveOutcome(float score, int code) {
        store->Save(scoreKey, score);
        store->Save(connectionSuccess, code);
    }

    Ref<PauseService> pause;
    Ref<const Services::ConfigService> reader;
    std::shared_ptr<AudioRecordingService> service;
    Ref<LoggingController> logging;
    Connection listening; // to the recorder
    RoutineHandle scoring;
};

COMPONENT(PromptSpeechForSoapboxBlock, CommandBlock,
          FIELDS(speechPrompter, secondsToRecord, unitKey, childIdKey, promptAudio, audioRecorder, loggingConfig,
                 scoreKey, connectionSuccess))

} // namespace Quillo::Speech
