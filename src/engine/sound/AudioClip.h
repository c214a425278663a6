#pragma once

#include <filesystem>
#include <memory>
#include <span>
#include <string>
#include <thread>
#include <vector>

#include "engine/sound/Samples.h"

namespace Engine {

class Object;

// A recorded sound: a WAV, OGG, FLAC or MP3 file, or samples made by the program.
//
// The file is read when its sound or its length is first needed. A word is read at once; a piece of music goes on
// being read while its beginning is heard.
class AudioClip {
public:
    explicit AudioClip(std::filesystem::path file) : name(file.stem()), file(std::move(file)) {}
    AudioClip(std::shared_ptr<const Samples> samples, std::string name)
        : name(std::move(name)), samples(std::move(samples)) {}
    // From interleaved values between -1 and 1.
    static std::shared_ptr<AudioClip> Of(std::span<const float> values, int channels, int rate, std::string name);

    const std::string name; // "hello" of "sounds/hello.ogg"

    enum class Data { Unloaded, Loading, Loaded, Failed };
    Data State() const;
    // A file that can't be read is logged, with the name of the object that needs it.
    void Load(const Object* user = nullptr);
    // Waits for the end of a piece of music.
    void LoadAll();

    // In seconds; 0 when there is nothing to hear.
    float Length();
    // As interleaved values between -1 and 1, as far as the clip goes.
    std::vector<float> Read(std::size_t firstFrame, std::size_t frames);
    // None when there is nothing to hear.
    std::shared_ptr<const Samples> Sound(const Object* user = nullptr);

private:
    const std::filesystem::path file;
    std::shared_ptr<const Samples> samples;
    bool failed = false;
    std::jthread reader;
};

} // namespace Engine
