#pragma once

#include "app/host/UnityConfig.h"
#include "app/lesson/PauseService.h"
#include "engine/assets/Asset.h"
#include "engine/sound/AudioClip.h"
#include "framework/core/Block.h"
#include "framework/logging/LoggingController.h"
#include "speech/AudioRecordingService.h"
#include "speech/SpeechPrompterUI.h"

namespace Quillo::Speech {

// What the store gets to know besides the score: one of these, a code of NoNetworkException, or the HTTP status with
// which the service has refused.
enum ResultCodes { Scored = 0, NothingHeard = -1 };

// Asks the child to say something, records it and has it scored. Whatever fails, the activity goes on.
//
// The blocks that build on it tell where the sound comes from.
class SpeechPrompt : public Zorbel::VisualController {
public:
    Engine::Ref<SpeechPrompterUI> speechPrompter;
    float secondsToRecord = 0;
    Zorbel::StoreKeyProperty childIdKey;
    Engine::Asset<Engine::AudioClip> promptAudio; // heard before, if there is one
    Zorbel::LoggingControllerProperty loggingConfig;
    Zorbel::SavedKeyProperty scoreKey;  // from 0 to 100
    Zorbel::SavedKeyProperty resultKey; // one of the result codes; may be left out

    void Construct(PauseService& pauseService, const Services::ConfigService& config, UnitMappingShim& words);

    Engine::Routine Activate() override;

protected:
    using Clip = Engine::Asset<Engine::AudioClip>;

    virtual void StartRecording() = 0;
    // Has what was recorded scored by `OnRecordingEnd`.
    virtual void StopRecording() = 0;
    // The game is paused while the child may speak.
    virtual void Pause() = 0;
    // Shows the end of the recording, and waits a second before or after it.
    virtual Engine::Routine Finish(bool records) = 0;

    // The ids of the words that the child is to say.
    virtual std::string Unit() const = 0;
    virtual bool IsScored() const { return true; } // else the recording is only kept
    virtual int OtherFailure() const = 0;          // the result code of what has no other

    void OnRecordingEnd(Clip clip) { scoring = StartRoutine(Score(std::move(clip))); }

private:
    void FindLogging();
    Engine::Routine Score(Clip clip);
    void Fail(const std::exception& error, int code);
    void SaveOutcome(float score, int code);

    Engine::Ref<PauseService> pause;
    Engine::Ref<const Services::ConfigService> reader;
    std::shared_ptr<AudioRecordingService> service;
    Engine::Ref<Zorbel::LoggingController> logging;
    Engine::RoutineHandle scoring;
};

} // namespace Quillo::Speech
