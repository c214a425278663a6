#pragma once

#include <memory>
#include <optional>
#include <stop_token>
#include <string>

#include "engine/draw/Pixels.h"
#include "engine/sound/Samples.h"

namespace Engine {

// Reads the pictures of a video file, or of a camera. What can't be read is thrown.
class VideoReader {
public:
    // The device is "video4linux2" for cameras, and nothing for files.
    explicit VideoReader(const std::string& address, const char* device = nullptr);
    ~VideoReader();

    struct Picture {
        Pixels pixels;
        double second;
    };
    // Nothing at the end.
    std::optional<Picture> Next();

private:
    struct Stream;
    const std::unique_ptr<Stream> stream;
};

// Reads the sound of a video file.
class VideoSoundReader {
public:
    explicit VideoSoundReader(const std::string& file);
    ~VideoSoundReader();

    // The length of the file, with its pictures.
    double Seconds() const;
    // Empty at first; none when the file is silent.
    const std::shared_ptr<Samples>& Sound() const;
    // Fills them, until it is stopped.
    void Read(const std::stop_token& stop);

private:
    struct Stream;
    const std::unique_ptr<Stream> stream;
};

} // namespace Engine
