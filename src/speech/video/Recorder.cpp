#include "speech/video/Recorder.h"

#include <mutex>
#include <vector>

#include "engine/base/Disk.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/draw/Drawing.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/World.h"

namespace Quillo::VideoPractice {

using namespace Engine;

COMPONENT(Recorder, Component, OPERATIONS(StartRecording, StopRecording, ClearVideos))

// Filled by the microphone's thread.
struct AudioSection {
    void Add(std::span<const float> more) {
        const std::lock_guard lock(mutex);
        if (isOpen) values.insert(values.end(), more.begin(), more.end());
    }

    std::mutex mutex;
    bool isOpen = false;
    std::vector<float> values; // of all channels in turn
};

namespace {

constexpr int sampleRate = 16000;
constexpr int channels = 2;

// Encoding must leave the device enough memory for the game.
RecordingFormat FormatFor(glm::vec2 screen, int memoryInMegabytes) {
    RecordingFormat format{.sampleRate = sampleRate, .channels = channels, .bitRate = 5'909'760, .keyFrameInterval = 3};
    if (memoryInMegabytes < 2000) {
        format.width = NearestEven(std::floor(screen.x / 3));
        format.height = NearestEven(std::floor(screen.y / 3));
        format.frameRate = 20;
    } else {
        format.height = 1080;
        format.width = NearestEven(screen.x / screen.y * 1080);
        format.frameRate = 30;
    }
    return format;
}

void Delete(const std::string& path) {
    if (path.empty()) return;
    Log::Info("Deleting video at path: {}", path);
    Disk::Delete(path);
}

} // namespace

Recorder::Recorder() : section(std::make_shared<AudioSection>()) {}

Recorder::~Recorder() = default;

void Recorder::StartRecording() {
    if (film) return;
    Forget();
    const int memory = world.System<Device>().memorySize;
    Log::Info("Reported System Memory Size: {}", memory);
    film = std::make_unique<ScreenFilm>(world, FormatFor(world.System<Drawing>().screenSize, memory), recordMicrophone,
                                        [section = section](std::span<const float> values) { section->Add(values); });
}

void Recorder::StopRecording(bool saveRecording) {
    Log::Info("stop");
    if (!film) return Log::Info("null");
    Log::Info("Ended");
    film->Finish([self = Ref(this), number = video, saveRecording](const std::string& path) {
        Log::Info("{}", path);
        if (!saveRecording || !self || self->video != number) return Delete(path);
        self->videoPath = path;
        self->isLost = path.empty();
    });
    film.reset();
}

void Recorder::Forget() {
    ++video;
    videoPath.clear();
    isLost = false;
}

void Recorder::ClearVideos() {
    film.reset();
    Forget();
    try {
        if (!Disk::Exists(Disk::dataFolder)) return;
        std::vector<Disk::File> files = Disk::ListFiles(Disk::dataFolder);
        std::erase_if(files, [](const Disk::File& file) { return !file.name.ends_with(".mp4"); });
        Log::Info("persistent data Path ={}", Disk::dataFolder);
        Log::Info("count of mp4 files found: {}", files.size());
        for (const Disk::File& file : files) Delete(Disk::Join(Disk::dataFolder, file.name));
    } catch (const std::exception& error) {
        Log::Error("Old videos are still there: {}", error.what());
    }
}

void Recorder::BeginRecordAudioSection() {
    const std::lock_guard lock(section->mutex);
    section->values.clear();
    section->isOpen = true;
}

std::shared_ptr<AudioClip> Recorder::ReturnAudioSection() {
    const std::lock_guard lock(section->mutex);
    section->isOpen = false;
    return section->values.empty() ? nullptr : AudioClip::Of(section->values, channels, sampleRate, "audio");
}

} // namespace Quillo::VideoPractice
