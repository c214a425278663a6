/*
 * Declares the MP4 writer, which holds one output context, a track each for pictures and sound,
 * and counts of what the tracks have been given. Times are in seconds from the start of the file.
 */
#pragma once

#include <vector>

#include "engine/video/VideoFiles.h"

struct AVFormatContext;

namespace Engine {

class Mp4File final : public IMp4File {
public:
    Mp4File(const std::string& path, const RecordingFormat& format);
    ~Mp4File() override;

    void AddPicture(const Pixels& picture, double second) override;
    void AddSound(std::span<const float> values, double second) override;
    void Close(double second) override;

private:
    class Track;
    struct Picture;

    void ShowUntil(std::int64_t end);
    void BeSilentUntil(double second);
    void EncodeSound(std::size_t atLeast);

    const RecordingFormat format;
    struct Closing {
        void operator()(AVFormatContext* context) const;
    };
    // Declared before the tracks, which refer to it, so that it is destroyed after them.
    std::unique_ptr<AVFormatContext, Closing> file;
    std::unique_ptr<Track> pictures;
    std::unique_ptr<Track> sound;
    std::unique_ptr<Picture> shown; // the last picture
    std::int64_t picturesWritten = 0;
    std::vector<float> waiting;    // sound that doesn't fill a packet yet
    std::int64_t soundWritten = 0; // in frames
};

} // namespace Engine
