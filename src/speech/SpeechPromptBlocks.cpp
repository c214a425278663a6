#include "speech/AudioRecorder.h"
#include "speech/SpeechPrompt.h"

namespace Quillo::Speech {

using namespace Engine;
using namespace Zorbel;

// Listens with a recorder of the scene.
class PromptSpeechForSoapboxBlock : public SpeechPrompt {
public:
    StoreKeyProperty unitKey;
    Ref<AudioRecorder> audioRecorder;

private:
    void StartRecording() override {
        audioRecorder->OnRecordingEnd.RemoveAll();
        listening = audioRecorder->OnRecordingEnd.Connect([this](const Clip& clip) { OnRecordingEnd(clip); });
        if (!audioRecorder->StartRecording()) Log::Info("The child can't be heard");
    }
    void StopRecording() override {
        Log::Info("Stop Recording AudioRecordingState = {}", NameOf(audioRecorder->State()));
        const Connection untilNow = std::move(listening);
        audioRecorder->StopRecording();
    }
    // What was said before is scored at once. At the end nobody listens any more.
    void Pause() override {
        if (audioRecorder->State() == RecordingState::Record) StopRecording();
    }
    Routine Finish(bool records) override {
        co_await Seconds(1); // which the recorder leaves out
        if (!records) co_return;
        speechPrompter->ShowProcessing();
        StopRecording();
        Log::Info("Recording Stopped");
    }

    std::string Unit() const override { return store->First<std::string>(unitKey); }
    int OtherFailure() const override { return 10999; }

    Connection listening;
};

COMPONENT(PromptSpeechForSoapboxBlock, SpeechPrompt, FIELDS(unitKey, audioRecorder, resultKey = "connectionSuccess"))

} // namespace Quillo::Speech
