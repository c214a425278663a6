#pragma once

#include <cmath>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/draw/Pixels.h"

struct AVFormatContext;

namespace Engine {

struct RecordingFormat {
    int width = 1280, height = 720; // even numbers
    int frameRate = 30;
    int sampleRate = 16000;
    int channels = 2;
    int bitRate = 6'000'000;  // of the pictures, a second
    int keyFrameInterval = 3; // in seconds: players can only begin there
};

inline int NearestEven(float pixels) { return 2 * static_cast<int>(std::lround(pixels / 2)); }

// An MP4 file that is being written. Pictures are encoded as H.264 and sound as AAC, each in the order of time. What
// can't be done is thrown.
class Mp4File {
public:
    Mp4File(const std::string& path, const RecordingFormat& format);
    ~Mp4File();

    // Shown from this second on, in the size of the file.
    void AddPicture(const Pixels& picture, double second);
    // Interleaved values between -1 and 1. What is missing before them is silent.
    void AddSound(std::span<const float> values, double second);
    // Both last until then.
    void Close(double second);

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
    std::unique_ptr<AVFormatContext, Closing> file;
    std::unique_ptr<Track> pictures;
    std::unique_ptr<Track> sound;
    std::unique_ptr<Picture> shown; // the last picture
    std::int64_t picturesWritten = 0;
    std::vector<float> waiting;    // sound that doesn't fill a packet yet
    std::int64_t soundWritten = 0; // in frames
};

} // namespace Engine
