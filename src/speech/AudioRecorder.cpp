#include "speech/AudioRecorder.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Log.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Microphone.h"

namespace Quillo::Speech {

using namespace Engine;

COMPONENT(AudioRecorder, Component,
          FIELDS(noiseMin, frequency, timeForRecording, OnRecordingStart, OnRecordingEnd)
              OPERATIONS(StartRecording, StopRecording))

bool AudioRecorder::StartRecording() {
    if (!IsAllowed()) return false;
    Release();
    auto& microphone = world.System<Microphone>();
    const auto devices = microphone.input->Devices();
    if (devices.empty()) {
        Log::Info("Microphone was not found");
        return false;
    }
    state = RecordingState::Prepare;
    startSample = 0;
    device = devices.front();
    const int lowest = std::max(microphone.input->RatesOf(device).lowest, 100);
    rate = std::max(lowest, std::min(frequency, 16000));
    try {
        capture = microphone.Start(device, false, timeForRecording, rate);
    } catch (const std::runtime_error& error) {
        Log::Info("{} can't be opened: {}", device, error.what());
    }
    if (microphone.Position(device) == 0) {
        Log::Info("{} hears nothing", device);
        Release();
        return false;
    }
    state = RecordingState::Sleep;
    const auto source = object->Get<AudioSource>();
    source->clip = capture;
    source->Play();
    OnRecordingStart.Raise();
    return true;
}

void AudioRecorder::OnFrame() {
    currentFrameAverage = state == RecordingState::Stop ? 0 : Loudness();
    if (state != RecordingState::Sleep || currentFrameAverage <= noiseMin) return;
    state = RecordingState::Record;
    startSample = std::max(object->Get<AudioSource>()->PositionInSamples() - rate / 5, 0);
}

// What is said while nobody sees the game is not meant for it.
void AudioRecorder::OnApplicationPaused(bool isPaused) { world.System<Microphone>().Hold(device, isPaused); }

float AudioRecorder::Loudness() const {
    const auto spectrum = object->Get<AudioSource>()->Spectrum();
    return std::reduce(spectrum.begin(), spectrum.end()) / spectrum.size() * 1000;
}

void AudioRecorder::StopRecording() {
    if (!IsAllowed()) return;
    const Asset<AudioClip> speech = CutSpeech();
    Release();
    OnRecordingEnd.Raise(speech);
}

Asset<AudioClip> AudioRecorder::CutSpeech() const {
    if (!capture) return nullptr;
    const int count = object->Get<AudioSource>()->PositionInSamples() - rate - startSample;
    return count < 1 ? nullptr : AudioClip::Of(capture->Read(startSample, count), 1, rate, "audio");
}

void AudioRecorder::Release() {
    state = RecordingState::Stop;
    if (!capture) return;
    world.System<Microphone>().End(device);
    if (const auto source = object->Get<AudioSource>()) source->clip = nullptr;
    capture = nullptr;
}

} // namespace Quillo::Speech
