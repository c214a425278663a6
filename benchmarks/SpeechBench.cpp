/*
 * Times the search for speech in a recording and the saving of a video when many are already
 * listed. FindSpeech puts Recorded in the microphone's place, and pushes sound into the listener
 * by hand, one piece before each frame. SaveVideoAmongThousand writes a list of 1,000 videos to
 * disk first, then saves to one of its tasks again and again.
 */
#include <array>
#include <cmath>
#include <filesystem>

#include <benchmark/benchmark.h>

#include "engine/base/Disk.h"
#include "engine/scene/World.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/Microphone.h"
#include "speech/AudioRecorder.h"
#include "speech/video/VideoStorageService.h"

using namespace Engine;
using namespace Quillo;

namespace {

// Gives the microphone's sound at once, so that only the work of listening is measured.
struct Recorded : ISoundInput {
    Listener hear;

    std::vector<std::string> Devices() override { return {"Microphone"}; }
    Rates RatesOf(const std::string&) override { return {}; }
    std::shared_ptr<void> Open(const std::string&, Format, Listener listener) override {
        // Kept so that the benchmark can send sound itself. Open must have run before hear is
        // called, since an empty listener cannot be.
        hear = std::move(listener);
        hear(std::array{0.0f});
        // Only a handle that is not null; there is no device to close.
        return std::make_shared<int>();
    }
};

// All frames of ten seconds, in which the child murmurs and speaks up only at the end.
void FindSpeech(benchmark::State& state) {
    std::vector<float> sound(10 * 16000);
    for (std::size_t i = 0; i < sound.size(); ++i) {
        // The first 152,000 samples, 9.5 seconds, have an amplitude of 0.002 and the rest 0.5.
        sound[i] = static_cast<float>((i < 9.5 * 16000 ? 0.002 : 0.5) * std::sin(i * 0.17));
    }
    World world;
    world.services->Bind<Services::ConfigService>();
    world.services->Get<Services::ConfigService>().config.emplace().enableMicrophone = true;
    auto& source = world.scenes.Active().Add("Recorder").Add<AudioSource>();
    source.volume = 0;
    auto& recorder = source.object->Add<Speech::AudioRecorder>();
    // Longer than the ten seconds of sound, so the recorder's time does not run out before the
    // speech comes.
    recorder.timeForRecording = 12;
    const auto input = std::make_shared<Recorded>();
    world.System<Microphone>().input = input;
    for (auto _ : state) {
        recorder.StartRecording();
        for (std::size_t frame = 0; frame < 600; ++frame) {
            // A frame gets 266 samples, about 16,000 / 60. The 600 pieces end at sample 159,600,
            // inside the 160,000, and the loud part begins in piece 571.
            input->hear(std::span(sound).subspan(frame * 266, 266));
            world.Frame(1.0f / 60);
        }
        if (recorder.State() != Speech::RecordingState::Record) state.SkipWithError("No speech was found");
        recorder.StopRecording();
    }
}
BENCHMARK(FindSpeech)->Unit(benchmark::kMillisecond);

void SaveVideoAmongThousand(benchmark::State& state) {
    Disk::dataFolder = std::filesystem::temp_directory_path() / "videos";
    const VideoPractice::VideoStorageService storage;
    const std::string now = TimeText(std::chrono::system_clock::now());
    Json::List videos;
    for (int task = 0; task < 1000; ++task) {
        videos.push_back(
            Json::Members{{"taskId", std::to_string(task)},
                          {"taskType", "practice"},
                          {"childId", "0b1e8a52-6f3d-4c7e-9a41-d2c85f90e716"},
                          {"file", "videoresponses/practice/4/0b1e8a52-6f3d-4c7e-9a41-d2c85f90e716/response.mp4"},
                          {"uploaded", false},
                          {"expiresAt", now},
                          {"createdAt", now},
                          {"videoId", "5f90e716-6f3d-4c7e-9a41-d2c80b1e8a52"}});
    }
    Disk::MakeFolder(Disk::Join(Disk::dataFolder, "videostoragedata"));
    Disk::Write(Disk::Join(Disk::dataFolder, "videostoragedata/videostoragedata.json"), Json(videos).Write());
    const std::string recorded = Disk::Join(Disk::dataFolder, "recorded.mp4");
    for (auto _ : state) {
        // Written again for each save, so that an iteration does not depend on what the last one
        // did with the file. Its cost is part of the time.
        Disk::Write(recorded, "film");
        // Task 7 is already in the list with the same type and child, so this saves a video for a
        // known task.
        storage.SaveVideo("7", "practice", "0b1e8a52-6f3d-4c7e-9a41-d2c85f90e716", recorded);
    }
    std::filesystem::remove_all(Disk::dataFolder);
}
BENCHMARK(SaveVideoAmongThousand)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
