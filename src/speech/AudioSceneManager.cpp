#include "engine/draw/Button.h"
#include "engine/draw/Label.h"
#include "engine/draw/Slider.h"
#include "engine/scene/ClassTable.h"
#include "engine/sound/AudioMixer.h"
#include "speech/AudioRecorder.h"
#include "units/voice/AudioPlayer.h"

namespace Quillo::Speech {

using namespace Engine;

// For trying the microphone: what was said is played back, higher or lower as the bars say, and then it listens again.
class AudioSceneManager : public Component {
public:
    Ref<AudioRecorder> recorder;
    Ref<AudioPlayer> player;
    Ref<Button> buttonStart;
    Ref<Button> buttonStop;
    Ref<Label> labelRecordingStateValue;
    Ref<Label> labelPlaybackStateValue;
    Ref<ScrollBar> scrollBarPitch;
    Ref<ScrollBar> scrollBarFFT;
    Ref<AudioMixer> mixerPlayer;

    void ClickButtonStart() {
        ShowButtons(true);
        recordingEnd = recorder->OnRecordingEnd.Connect([this](const Asset<AudioClip>& clip) { PlayBack(clip); });
        playbackEnd = player->OnPlaybackEnd.Connect([this](bool completed) {
            if (completed) recorder->StartRecording();
        });
        recorder->StartRecording();
    }

    // What is being said is not played back.
    void ClickButtonStop() {
        ShowButtons(false);
        recordingEnd.reset();
        playbackEnd.reset();
        recorder->StopRecording();
        player->StopPlaying();
    }

    void UpdateScrollBarPitch(float place) { mixerPlayer->Set(AudioMixer::pitch, pitches.At(place)); }
    void UpdateScrollBarFFT(float place) { mixerPlayer->Set(AudioMixer::pieceLength, pieceLengths.At(place)); }
    void UpdateToggleAudioMixer(bool isOn) {
        scrollBarPitch->interactable = scrollBarFFT->interactable = isOn;
        if (isOn) return;
        scrollBarPitch->SetValue(pitches.PlaceOf(1));
        scrollBarFFT->SetValue(pieceLengths.PlaceOf(2048));
    }

protected:
    void OnStart() override {
        if (const float* pitch = mixerPlayer->Find(AudioMixer::pitch)) {
            scrollBarPitch->SetValue(pitches.PlaceOf(*pitch));
        }
        if (const float* length = mixerPlayer->Find(AudioMixer::pieceLength)) {
            scrollBarFFT->SetValue(pieceLengths.PlaceOf(*length));
        }
    }

    void OnFrame() override {
        labelRecordingStateValue->text = NameOf(recorder->State());
        labelPlaybackStateValue->text = player->IsPlaying() ? "True" : "False";
    }

private:
    // What the two ends of a bar stand for.
    struct Range {
        float least;
        float greatest;

        float At(float place) const { return least + (greatest - least) * place; }
        float PlaceOf(float value) const { return (value - least) / (greatest - least); }
    };
    static constexpr Range pitches{0.5f, 2};
    static constexpr Range pieceLengths{256, 4096};

    void ShowButtons(bool isListening) {
        buttonStart->object->SetActive(!isListening);
        buttonStop->object->SetActive(isListening);
    }

    void PlayBack(const Asset<AudioClip>& clip) {
        if (!player->StartPlaying(clip)) recorder->StartRecording(); // nothing was said
    }

    Connection recordingEnd;
    Connection playbackEnd;
};

COMPONENT(AudioSceneManager, Component,
          FIELDS(recorder, player, buttonStart, buttonStop, labelRecordingStateValue, labelPlaybackStateValue,
                 scrollBarPitch, scrollBarFFT, mixerPlayer)
              OPERATIONS(ClickButtonStart, ClickButtonStop, UpdateScrollBarPitch, UpdateScrollBarFFT,
                         UpdateToggleAudioMixer))

} // namespace Quillo::Speech
