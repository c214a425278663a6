#pragma once

#include <memory>
#include <stdexcept>
#include <string>

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswscale/swscale.h>
}

// What the files that use FFmpeg share.
namespace Engine {

// Its own log is for those who know it well.
[[maybe_unused]] inline const bool isQuiet = (av_log_set_level(AV_LOG_ERROR), true);

// Calls av_…_free and the like, which take the address of a pointer.
template <auto free>
struct FreeWith {
    template <class T>
    void operator()(T* object) const {
        free(&object);
    }
};
using CodecContext = std::unique_ptr<AVCodecContext, FreeWith<avcodec_free_context>>;
using Frame = std::unique_ptr<AVFrame, FreeWith<av_frame_free>>;
using Packet = std::unique_ptr<AVPacket, FreeWith<av_packet_free>>;

struct FreeScaler {
    void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
};
using Scaler = std::unique_ptr<SwsContext, FreeScaler>;

// Throws what went wrong, unless the result is a good one.
inline int Check(int result, const char* what) {
    if (result >= 0) return result;
    char reason[AV_ERROR_MAX_STRING_SIZE];
    throw std::runtime_error(std::string(what) + ": " + av_make_error_string(reason, sizeof(reason), result));
}

} // namespace Engine
