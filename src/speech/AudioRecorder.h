#pragma once

#include <string>

#include "app/host/UnityConfig.h"
#include "engine/assets/Asset.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneEvent.h"
#include "engine/sound/AudioClip.h"

namespace Quillo::Speech {

ENUMERATION(RecordingState, Stop, Prepare, Sleep, Record)

// Records what the child says, from shortly before its first word. Beside it stands an `AudioSource`, which plays what
// the microphone hears, so that it can be measured; the scene gives it the volume 0.
class AudioRecorder final : public Engine::Component {
public:
    float noiseMin = 0.1f;      // louder is speech: the mean of the spectrum, in thousandths
    int frequency = 16000;      // samples a second, if the device can
    int timeForRecording = 600; // seconds at most

    Engine::SceneEvent<> OnRecordingStart;
    // Gets no clip when there was too little to hear.
    Engine::SceneEvent<Engine::Asset<Engine::AudioClip>> OnRecordingEnd;

    void Construct(const Services::ConfigService& config) { reader = &config; }

    // False when the host allows no microphone, or none works.
    bool StartRecording();
    // The last second is left out. Without the host's leave nothing happens, and no event is raised.
    void StopRecording();

    RecordingState State() const { return state; }
    float CurrentFrameAverage() const { return currentFrameAverage; }

protected:
    void OnFrame() override;
    void OnApplicationPaused(bool isPaused) override;
    void OnDisabled() override { Release(); }

private:
    bool IsAllowed() const { return reader->config && reader->config->enableMicrophone; }
    float Loudness() const;
    Engine::Asset<Engine::AudioClip> CutSpeech() const;
    void Release();

    Engine::Ref<const Services::ConfigService> reader;
    RecordingState state = RecordingState::Stop;
    float currentFrameAverage = 0;
    std::string device;
    int rate = 16000;
    int startSample = 0;
    Engine::Asset<Engine::AudioClip> capture;
};

} // namespace Quillo::Speech
