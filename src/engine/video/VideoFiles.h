#pragma once

#include <cmath>
#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <stop_token>
#include <string>

#include "engine/draw/Pixels.h"
#include "engine/sound/Samples.h"

// Videos, as they are written and read. What can't be done is thrown.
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

// An MP4 file that is being written. Pictures are encoded as H.264 and sound as AAC, each in the order of time.
class IMp4File {
public:
    virtual ~IMp4File() = default;

    // Shown from this second on, in the size of the file.
    virtual void AddPicture(const Pixels& picture, double second) = 0;
    // Interleaved values between -1 and 1. What is missing before them is silent.
    virtual void AddSound(std::span<const float> values, double second) = 0;
    // Both last until then.
    virtual void Close(double second) = 0;
};

// The pictures of a video file, or of a camera.
class IVideoReader {
public:
    struct Picture {
        Pixels pixels;
        double second;
    };

    virtual ~IVideoReader() = default;

    // Nothing at the end.
    virtual std::optional<Picture> Next() = 0;
};

// The sound of a video file.
class IVideoSoundReader {
public:
    virtual ~IVideoSoundReader() = default;

    // The length of the file, with its pictures.
    virtual double Seconds() const = 0;
    // Empty at first; none when the file is silent.
    virtual const std::shared_ptr<Samples>& Sound() const = 0;
    // Fills them, until it is stopped.
    virtual void Read(const std::stop_token& stop) = 0;
};

class IVideoFiles {
public:
    virtual std::unique_ptr<IMp4File> Write(const std::string& path, const RecordingFormat& format) const = 0;
    // The device is "video4linux2" for cameras, and nothing for files.
    virtual std::unique_ptr<IVideoReader> Read(const std::string& address, const char* device = nullptr) const = 0;
    virtual std::unique_ptr<IVideoSoundReader> ReadSound(const std::string& file) const = 0;

protected:
    ~IVideoFiles() = default;
};

// Few games need videos, and the libraries for them take long to load. So they belong to a library of our own, beside
// the program, which is opened by the first call.
const IVideoFiles& VideoFiles();

} // namespace Engine
