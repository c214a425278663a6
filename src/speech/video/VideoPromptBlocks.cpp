#include "speech/SpeechPrompt.h"
#include "speech/video/Recorder.h"

// Speech prompts during a practice video, from whose sound they take what the child says.
namespace Quillo::VideoPractice {

using namespace Engine;
using namespace Zorbel;
using Speech::SpeechPrompt;

class VideoSpeechPrompt : public SpeechPrompt {
public:
    bool scoreClip = false; // else it is only kept
    Ref<Recorder> recorder;

private:
    void StartRecording() override { recorder->BeginRecordAudioSection(); }
    void StopRecording() override { OnRecordingEnd(recorder->ReturnAudioSection()); }
    // What was said before is taken at the end.
    void Pause() override { recorder->ReturnAudioSection(); }
    Routine Finish(bool records) override {
        if (records) {
            ShowEnd();
            StopRecording();
            Log::Info("Recording Stopped");
        }
        co_await Seconds(1);
    }
    virtual void ShowEnd() {}

    bool IsScored() const override { return scoreClip; }
    int OtherFailure() const override { return 999; }
};

COMPONENT(VideoSpeechPrompt, SpeechPrompt, FIELDS(scoreClip, recorder))

class PromptSpeechForSoapboxVideoPracticeBlock : public VideoSpeechPrompt {
public:
    StoreKeyProperty unitKey;

private:
    void ShowEnd() override { speechPrompter->ShowProcessing(); }
    std::string Unit() const override { return store->First<std::string>(unitKey); }
};

COMPONENT(PromptSpeechForSoapboxVideoPracticeBlock, VideoSpeechPrompt,
          FIELDS(unitKey, resultKey = "connectionResultCode"))

class PromptSpeechForSoapboxVantreloBlock : public VideoSpeechPrompt {
public:
    std::string vantreloUnitOverride; // what the child is to say, in any lesson

private:
    std::string Unit() const override {
        Log::Info("unit being tested: {}", vantreloUnitOverride);
        return vantreloUnitOverride;
    }
};

COMPONENT(PromptSpeechForSoapboxVantreloBlock, VideoSpeechPrompt, FIELDS(vantreloUnitOverride))

} // namespace Quillo::VideoPractice
