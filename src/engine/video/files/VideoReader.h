/*
 * Declares the readers for pictures and sound, each of which keeps its FFmpeg state in a Stream
 * defined elsewhere, so that this header needs nothing from FFmpeg.
 */
#pragma once

#include "engine/video/VideoFiles.h"

namespace Engine {

class VideoReader final : public IVideoReader {
public:
    VideoReader(const std::string& address, const char* device);
    ~VideoReader() override;

    std::optional<Picture> Next() override;

private:
    struct Stream;
    const std::unique_ptr<Stream> stream;
};

class VideoSoundReader final : public IVideoSoundReader {
public:
    explicit VideoSoundReader(const std::string& file);
    ~VideoSoundReader() override;

    double Seconds() const override;
    // Null if the file has no sound or no known length.
    const std::shared_ptr<Samples>& Sound() const override;
    void Read(const std::stop_token& stop) override;

private:
    struct Stream;
    const std::unique_ptr<Stream> stream;
};

} // namespace Engine
