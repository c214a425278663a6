/*
 * Records from named devices into samples that a clip shares while they are still being filled.
 * The input delivers values to Recording::Add on its own thread, while the game reads the position
 * and holds the recording through atomics. There is one recording per device name, and starting
 * another ends the one before.
 */
#include "engine/sound/Microphone.h"

#include <atomic>
#include <chrono>
#include <stdexcept>
#include <thread>

#include "engine/base/Log.h"
#include "engine/sound/SpokenInput.h"

namespace Engine {

struct Microphone::Recording {
    Recording(int rate, int seconds, bool isLooping)
        : samples(std::make_shared<Samples>(rate, 1, static_cast<std::size_t>(rate) * seconds)), isLooping(isLooping) {}

    void Add(std::span<const float> values) {
        // What arrives while the recording is held, or after one that doesn't loop is full, is
        // dropped.
        while (!isHeld && !values.empty() && (isLooping || written < samples->frames)) {
            // With 100 frames and 90 written, 20 values are split: 10 go to frame 90 and 10 to
            // frame 0. Then written is 110 and the position 10.
            const std::size_t at = written % samples->frames;
            const auto fitting = values.first(std::min(values.size(), samples->frames - at));
            samples->Write(at, fitting, 1);
            written += fitting.size();
            // Matters in the first round only; later all frames hold sound and stay usable while
            // they are overwritten.
            if (written <= samples->frames) samples->SetWritten(written);
            values = values.subspan(fitting.size());
        }
    }

    std::size_t Position() const { return isLooping ? written % samples->frames : written.load(); }

    const std::shared_ptr<Samples> samples;
    const bool isLooping;
    std::atomic<std::size_t> written = 0;
    std::atomic<bool> isHeld = false;
    // Declared last and so destroyed first, while the members that Add uses still exist.
    std::shared_ptr<void> listening;
};

Microphone::Microphone(World& world) : input(Make<SpokenInput>(world)) {}

void Microphone::UseDevices() {
    try {
        // If this throws, the input from the constructor stays in use.
        input = MakeSoundInput();
    } catch (const std::runtime_error& error) {
        Log::Warning("Nothing will be recorded: {}", error.what());
    }
}

Asset<AudioClip> Microphone::Start(const std::string& device, bool isLooping, int seconds, int rate) {
    End(device);
    const auto recording = std::make_shared<Recording>(rate, seconds, isLooping);
    // The device's thread has ended before the recording goes.
    recording->listening = input->Open(device, {.rate = rate, .channels = 1},
                                       [&filled = *recording](std::span<const float> values) { filled.Add(values); });
    recordings[device] = recording;
    const auto latest = std::chrono::steady_clock::now() + std::chrono::seconds(1);
    // Waits until something has been recorded, so the position is normally above 0 on return, but
    // gives up after a second if the device stays silent.
    while (recording->written == 0 && std::chrono::steady_clock::now() < latest) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return std::make_shared<AudioClip>(recording->samples, "Microphone");
}

std::size_t Microphone::Position(const std::string& device) const {
    const auto found = recordings.find(device);
    return found == recordings.end() ? 0 : found->second->Position();
}

void Microphone::Hold(const std::string& device, bool isHeld) {
    const auto found = recordings.find(device);
    if (found != recordings.end()) found->second->isHeld = isHeld;
}

void Microphone::End(const std::string& device) {
    const auto ended = recordings.extract(device);
    if (!ended) return;
    Recording& recording = *ended.mapped();
    // First the device stops, so that a late Add can't lower the written count set next.
    recording.listening.reset();
    // The clip made from these samples counts as loaded from here on.
    recording.samples->SetWritten(recording.samples->frames); // the rest is silent
}

} // namespace Engine
