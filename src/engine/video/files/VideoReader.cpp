/*
 * Decodes pictures or sound from a file, and pictures also from a device. MediaStream opens the
 * input, picks one stream and gives its frames one by one; both readers build on it. Pictures are
 * converted to RGBA and returned with their time, one for each call. Sound is decoded by one long
 * Read into samples that were allocated from the file's duration, and the progress is noted after
 * each frame.
 */
#include "engine/video/files/VideoReader.h"

#include <algorithm>
#include <cmath>

#include "engine/video/files/Ffmpeg.h"

extern "C" {
#include <libavdevice/avdevice.h>
#include <libswresample/swresample.h>
}

namespace Engine {

namespace {

// The frames of a file's best stream of a kind.
class MediaStream {
public:
    MediaStream(const std::string& address, const char* device, AVMediaType kind) {
        [[maybe_unused]] static const bool hasDevices = (avdevice_register_all(), true);
        AVFormatContext* context = nullptr;
        Check(avformat_open_input(&context, address.c_str(), device ? av_find_input_format(device) : nullptr, nullptr),
              address.c_str());
        file.reset(context);
        Check(avformat_find_stream_info(context, nullptr), address.c_str());
        const AVCodec* codec = nullptr;
        const int index = av_find_best_stream(context, kind, -1, -1, &codec, 0);
        // No error here: stream and decoder stay null, so IsThere must be asked before either is
        // used.
        if (index == AVERROR_STREAM_NOT_FOUND) return;
        Check(index, address.c_str());
        stream = context->streams[index];
        decoder.reset(avcodec_alloc_context3(codec));
        Check(avcodec_parameters_to_context(decoder.get(), stream->codecpar), address.c_str());
        Check(avcodec_open2(decoder.get(), codec, nullptr), address.c_str());
    }

    bool IsThere() const { return stream != nullptr; }
    AVCodecContext& Decoder() const { return *decoder; }
    // An unknown duration is negative in FFmpeg and becomes 0 here.
    double Seconds() const { return static_cast<double>(std::max<std::int64_t>(file->duration, 0)) / AV_TIME_BASE; }

    // Null at the end.
    const AVFrame* Next() {
        for (;;) {
            // Frames that the decoder has ready come first, and it is fed when it answers EAGAIN.
            // A packet may yield several frames or none, hence the loop.
            const int result = avcodec_receive_frame(decoder.get(), frame.get());
            if (result == AVERROR_EOF) return nullptr;
            if (result != AVERROR(EAGAIN)) {
                Check(result, "Can't decode");
                // The frame stays with this object and is overwritten by the next call.
                return frame.get();
            }
            if (av_read_frame(file.get(), packet.get()) < 0) {
                // A failed read counts as the end. The null packet makes the decoder give out the
                // frames that it still holds, after which it answers EOF.
                avcodec_send_packet(decoder.get(), nullptr);
            } else {
                // A broken packet is passed over.
                if (packet->stream_index == stream->index) avcodec_send_packet(decoder.get(), packet.get());
                av_packet_unref(packet.get());
            }
        }
    }
    // Belongs to the frame that Next gave last. The timestamp counts units of the stream's time
    // base: 45000 units of 1/90000 are 0.5 seconds.
    double Second() const { return static_cast<double>(frame->best_effort_timestamp) * av_q2d(stream->time_base); }

private:
    std::unique_ptr<AVFormatContext, FreeWith<avformat_close_input>> file;
    AVStream* stream = nullptr;
    CodecContext decoder;
    const Frame frame{av_frame_alloc()};
    const Packet packet{av_packet_alloc()};
};

} // namespace

struct VideoReader::Stream : MediaStream {
    using MediaStream::MediaStream;
    Scaler scaler;
};

VideoReader::VideoReader(const std::string& address, const char* device)
    : stream(std::make_unique<Stream>(address, device, AVMEDIA_TYPE_VIDEO)) {
    if (!stream->IsThere()) throw std::runtime_error(address + " has no pictures");
}

VideoReader::~VideoReader() = default;

std::optional<IVideoReader::Picture> VideoReader::Next() {
    const AVFrame* frame = stream->Next();
    if (!frame) return {};
    Picture picture{Pixels(frame->width, frame->height), stream->Second()};
    stream->scaler.reset(sws_getCachedContext(stream->scaler.release(), frame->width, frame->height,
                                              static_cast<AVPixelFormat>(frame->format), frame->width, frame->height,
                                              AV_PIX_FMT_RGBA, SWS_POINT, nullptr, nullptr, nullptr));
    // The scaler writes some pixels beyond each row, so it gets rows with room for them.
    const Frame scaled(av_frame_alloc());
    scaled->format = AV_PIX_FMT_RGBA;
    scaled->width = frame->width;
    scaled->height = frame->height;
    Check(sws_scale_frame(stream->scaler.get(), scaled.get(), frame), "Can't convert pictures");
    for (int y = 0; y < frame->height; ++y) {
        std::copy_n(scaled->data[0] + std::ptrdiff_t(y) * scaled->linesize[0], 4 * frame->width, picture.pixels.Row(y));
    }
    return picture;
}

struct VideoSoundReader::Stream : MediaStream {
    explicit Stream(const std::string& file) : MediaStream(file, nullptr, AVMEDIA_TYPE_AUDIO) {}
    std::shared_ptr<Samples> samples;
};

VideoSoundReader::VideoSoundReader(const std::string& file) : stream(std::make_unique<Stream>(file)) {
    if (!stream->IsThere()) return;
    const AVCodecContext& decoder = stream->Decoder();
    // Rounded up to leave room for a last part of a frame: 1.00001 seconds at a rate of 48000 give
    // 48001 frames.
    const auto frames = static_cast<std::size_t>(std::ceil(stream->Seconds() * decoder.sample_rate));
    // Without a known length there is nothing to allocate, and samples stays null as it does
    // without sound.
    if (frames > 0) {
        stream->samples =
            std::make_shared<Samples>(decoder.sample_rate, std::min(decoder.ch_layout.nb_channels, 2), frames);
    }
}

VideoSoundReader::~VideoSoundReader() = default;

double VideoSoundReader::Seconds() const { return stream->Seconds(); }

const std::shared_ptr<Samples>& VideoSoundReader::Sound() const { return stream->samples; }

void VideoSoundReader::Read(const std::stop_token& stop) {
    // Sound must not be null when this is called.
    Samples& samples = *stream->samples;
    AVCodecContext& decoder = stream->Decoder();
    const int channels = decoder.ch_layout.nb_channels;
    SwrContext* made = nullptr;
    // Just the sample format changes, to interleaved floats. As the rate is kept, a frame gives as
    // many samples as it has, which is what values is sized for.
    Check(swr_alloc_set_opts2(&made, &decoder.ch_layout, AV_SAMPLE_FMT_FLT, samples.rate, &decoder.ch_layout,
                              decoder.sample_fmt, samples.rate, 0, nullptr),
          "Can't convert sound");
    const std::unique_ptr<SwrContext, FreeWith<swr_free>> converter(made);
    Check(swr_init(converter.get()), "Can't convert sound");

    std::vector<float> values;
    for (std::size_t written = 0; !stop.stop_requested() && written < samples.frames;) {
        const AVFrame* frame = stream->Next();
        if (!frame) break;
        values.resize(static_cast<std::size_t>(frame->nb_samples) * channels);
        auto* to = reinterpret_cast<std::uint8_t*>(values.data());
        Check(swr_convert(converter.get(), &to, frame->nb_samples,
                          const_cast<const std::uint8_t**>(frame->extended_data), frame->nb_samples),
              "Can't convert sound");
        // The duration may be too short, so what has no room is cut off: with 48000 frames in all
        // and 47104 written, a frame of 1024 gives 896.
        const std::size_t count = std::min<std::size_t>(frame->nb_samples, samples.frames - written);
        samples.Write(written, std::span(values).first(count * channels), channels);
        // Raised after Write, so that the count doesn't run ahead of the values.
        samples.SetWritten(written += count);
    }
    samples.SetWritten(samples.frames); // what is missing is silent
}

} // namespace Engine
