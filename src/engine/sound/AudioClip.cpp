/*
 * Turns a sound file into 16-bit samples when they are first needed. A short file is read on the
 * spot; a longer one is filled in by a thread while the clip already hands out the same Samples,
 * whose written count tells how far they can be used. A failure is remembered, so the file isn't
 * tried again.
 */
#include "engine/sound/AudioClip.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include <sndfile.h>

#include "engine/base/Log.h"
#include "engine/scene/Object.h"

namespace Engine {

namespace {

constexpr double secondsReadAtOnce = 5;
constexpr double longestClip = 3600; // a broken file may claim any length

class SoundFile {
public:
    explicit SoundFile(const std::filesystem::path& path) : file(sf_open(path.c_str(), SFM_READ, &info), sf_close) {
        // Without a handle, the library reports why the last opening failed.
        if (!file) throw std::runtime_error(sf_strerror(nullptr));
        if (info.frames <= 0) throw std::runtime_error("it is empty");
        if (Seconds() > longestClip) throw std::runtime_error("it is too long");
    }

    double Seconds() const { return static_cast<double>(info.frames) / info.samplerate; }

    // A file with more than two channels gets samples with two; Write is told both the values and
    // the file's own channel count.
    std::shared_ptr<Samples> MakeSamples() const {
        return std::make_shared<Samples>(info.samplerate, std::min(info.channels, 2), info.frames);
    }

    // What the file lacks stays silent.
    void Read(Samples& samples, const std::stop_token& stop = {}) {
        constexpr std::size_t most = 16384;
        std::vector<float> values(most * info.channels);
        for (std::size_t frame = 0; frame < samples.frames && !stop.stop_requested();) {
            const auto count = sf_readf_float(file.get(), values.data(), std::min(most, samples.frames - frame));
            if (count <= 0) break;
            samples.Write(frame, std::span(values).first(count * info.channels), info.channels);
            frame += count;
            samples.SetWritten(frame);
        }
        // Also after a read error or a stop: otherwise the clip would count as loading for good.
        samples.SetWritten(samples.frames);
    }

private:
    // Has to stay before file: sf_open fills it while file is being initialised, and members are
    // initialised in the order of their declaration.
    SF_INFO info{};
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> file;
};

} // namespace

std::shared_ptr<AudioClip> AudioClip::Of(std::span<const float> values, int channels, int rate, std::string name) {
    // An incomplete last frame is dropped: 7 values in 2 channels make 3 frames, and 6 values are
    // written.
    const auto samples = std::make_shared<Samples>(rate, channels, values.size() / channels);
    samples->Write(0, values.first(samples->frames * channels), channels);
    samples->SetWritten(samples->frames);
    return std::make_shared<AudioClip>(samples, std::move(name));
}

AudioClip::Data AudioClip::State() const {
    if (failed) return Data::Failed;
    if (!samples) return Data::Unloaded;
    return samples->Ready() < samples->frames ? Data::Loading : Data::Loaded;
}

void AudioClip::Load(const Object* user) {
    if (samples || failed) return;
    try {
        SoundFile sound(file);
        const auto made = sound.MakeSamples();
        if (sound.Seconds() <= secondsReadAtOnce) {
            sound.Read(*made);
        } else {
            // The thread owns the file and shares the samples, so it uses nothing of the clip.
            // Destroying the clip asks it to stop, which it notices between two portions, and
            // waits for it.
            reader = std::jthread(
                [sound = std::move(sound), made](const std::stop_token& stop) mutable { sound.Read(*made, stop); });
        }
        // Set last, so an exception above leaves the clip without samples, as failed.
        samples = made;
    } catch (const std::exception& error) {
        failed = true;
        Log::Error("{} can't be played{}: {}", file.string(), user ? " by " + user->Describe() : "", error.what());
    }
}

void AudioClip::LoadAll() {
    Load();
    if (reader.joinable()) reader.join();
}

float AudioClip::Length() {
    Load();
    return samples ? samples->Seconds() : 0;
}

std::shared_ptr<const Samples> AudioClip::Sound(const Object* user) {
    Load(user);
    return samples;
}

std::vector<float> AudioClip::Read(std::size_t first, std::size_t count) {
    LoadAll();
    if (!samples) return {};
    // Both are cut to the clip: of 100 frames, 20 from frame 90 give 10, and a start beyond the
    // end gives none.
    first = std::min(first, samples->frames);
    count = std::min(count, samples->frames - first);
    std::vector<float> values(count * samples->channels);
    // -32768 becomes -1 and 16384 becomes 0.5; the highest value stays just below 1.
    std::transform(samples->Frame(first), samples->Frame(first + count), values.begin(),
                   [](std::int16_t value) { return static_cast<float>(value) / 32768; });
    return values;
}

} // namespace Engine
