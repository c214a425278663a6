/*
 * Runs one speech prompt from start to end: it prepares the interface, plays the prompt, records
 * while the bar runs down, has the recording scored and leaves the outcome in the store. Construct
 * must come before Activate, which uses the services it sets. The derived block does the recording
 * and hands over its clip through OnRecordingEnd, which starts Score as a routine of its own.
 * Activate waits for that routine last, so that whatever runs after it finds the final outcome.
 */
#include "speech/SpeechPrompt.h"

#include "animation/acting/Clips.h"
#include "app/services/BackEndFailures.h"
#include "engine/base/Guid.h"

namespace Quillo::Speech {

using namespace Engine;
using namespace Exceptions;
using Zorbel::CommandBlock;

COMPONENT(SpeechPrompt, CommandBlock,
          FIELDS(speechPrompter, secondsToRecord, childIdKey, promptAudio, loggingConfig, scoreKey))

void SpeechPrompt::Construct(PauseService& pauseService, const Services::ConfigService& config,
                             UnitMappingShim& words) {
    pause = &pauseService;
    reader = &config;
    service = Make<AudioRecordingService>(world, config, words);
}

Routine SpeechPrompt::Activate() {
    const bool records = reader->config && reader->config->enableMicrophone;
    Log::Info("Is recording? : {}", records ? "True" : "False");
    // Drops the handle of an earlier run. If nothing gets recorded it stays empty up to the wait
    // at the end.
    scoring = {};
    // Clears what an earlier run has left. Without a microphone this stays the outcome: score 0
    // with code 0.
    SaveOutcome(0, Scored);
    FindLogging();
    speechPrompter->ResetUI();
    speechPrompter->SetupUI(records);
    if (promptAudio) co_await Games::PlayForItsLength(*object->Get<AudioSource>(), promptAudio, true);
    {
        // The connection belongs to this block of code, so a pause reaches the recorder during the
        // child's turn and Finish, but not during the prompt audio.
        const Connection pausing = pause->GamePaused.Connect([this, records] {
            if (records) Pause();
        });
        if (records) StartRecording();
        co_await speechPrompter->Animate(secondsToRecord);
        co_await Finish(records);
    }
    if (records && IsScored()) Log::Info("waiting for score");
    co_await scoring;
}

void SpeechPrompt::FindLogging() {
    try {
        logging = loggingConfig.Fetch(store);
    } catch (const std::exception&) {
        logging = nullptr;
    }
    if (logging) return;
    // Replaces the code 0 saved at the start, which would look like a success once the exception
    // has ended the prompt.
    SaveOutcome(0, OtherFailure());
    throw std::runtime_error("Could not find Logging Controller for Speech Prompter");
}

Routine SpeechPrompt::Score(Clip clip) {
    if (!clip) {
        Log::Info("OnRecordingEnd was called with no audio clip!");
        SaveOutcome(0, NothingHeard);
        co_return;
    }
    Log::Info("Recording end");
    try {
        const std::string recordingId = NewGuid();
        const std::string unit = Unit();
        const auto childId = store->First<std::string>(childIdKey);
        Log::Info("AudioService.Save Started");
        const std::string file = service->Save(RecordingName(childId, unit, recordingId), *clip);
        // The file has been saved by now, so an unscored prompt still keeps its recording; the
        // outcome from the start of Activate stands.
        if (!IsScored()) co_return;
        Log::Info("Getting Score...");
        Log::Info("Get Recording Score Started");
        const ScoreResult result = co_await service->ScoreAudioRecording(recordingId, file, childId, unit);
        Log::Info("Score {}", result.score);
        SaveOutcome(result.score, Scored);
        logging->AddEvent("Score Recording",
                          {{"RecordingId", recordingId},
                           {"AudioId", unit},
                           {"Score", result.score},
                           {"Breakdown", Json()},
                           {"SoapboxResultString", result.soapboxResultString}},
                          "2.0");
    } catch (const NoNetworkException& error) {
        Fail(error, error.Code);
    } catch (const NetworkException& error) {
        // A status such as 503 is stored as it is.
        Fail(error, error.ResponseCode > 0 ? error.ResponseCode : OtherFailure()); // 0 would mean that all went well
    } catch (const std::exception& error) {
        Fail(error, OtherFailure());
    }
}

// Without a network or a service, games go on as usual.
void SpeechPrompt::Fail(const std::exception& error, int code) {
    Log::Info("What the child said is not scored ({}): {}", code, error.what());
    SaveOutcome(0, code);
}

void SpeechPrompt::SaveOutcome(float score, int code) {
    store->Save(scoreKey, score);
    if (!resultKey.empty()) store->Save(resultKey, code);
}

} // namespace Quillo::Speech
