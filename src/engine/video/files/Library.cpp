/*
 * Joins the MP4 writer and the two readers to the rest of the program: a single object without
 * state makes them on request and gives each to the caller as its own.
 */
#include "engine/video/files/Mp4File.h"
#include "engine/video/files/VideoReader.h"

namespace Engine {

namespace {

class Files final : public IVideoFiles {
    std::unique_ptr<IMp4File> Write(const std::string& path, const RecordingFormat& format) const override {
        return std::make_unique<Mp4File>(path, format);
    }
    std::unique_ptr<IVideoReader> Read(const std::string& address, const char* device) const override {
        return std::make_unique<VideoReader>(address, device);
    }
    std::unique_ptr<IVideoSoundReader> ReadSound(const std::string& file) const override {
        return std::make_unique<VideoSoundReader>(file);
    }
};

} // namespace

} // namespace Engine

extern "C" const Engine::IVideoFiles* FindVideoFiles() {
    // Made at the first call and kept, so callers must not delete it.
    static const Engine::Files files;
    return &files;
}
