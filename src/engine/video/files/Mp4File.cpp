/*
 * Encodes pictures and sound into one MP4 file while they come in. Pictures go into slots of a
 * constant frame rate and sound into a row of samples, and the counts of both serve as timestamps.
 * Where input is missing, the last picture is repeated and the sound is padded with silence. Track
 * turns the resulting frames into packets of its stream. Close must come last, since it fills both
 * streams up to the end, drains the encoders and writes the trailer.
 */
#include "engine/video/files/Mp4File.h"

#include <algorithm>
#include <cmath>

#include "engine/video/files/Ffmpeg.h"

namespace Engine {

namespace {

constexpr double longestLag = 1; // of the sound behind the pictures, in seconds

CodecContext NewEncoder(AVCodecID codec) {
    const AVCodec* encoder = avcodec_find_encoder(codec);
    if (!encoder) throw std::runtime_error(std::string("There is no encoder for ") + avcodec_get_name(codec));
    return CodecContext(avcodec_alloc_context3(encoder));
}

} // namespace

void Mp4File::Closing::operator()(AVFormatContext* context) const {
    avio_closep(&context->pb);
    avformat_free_context(context);
}

// One of the two streams of the file.
class Mp4File::Track {
public:
    Track(AVFormatContext& file, CodecContext made, AVDictionary* options = nullptr)
        : file(file), encoder(std::move(made)), stream(avformat_new_stream(&file, nullptr)) {
        // MP4 keeps the codec's parameters in the header of the file instead of before key frames,
        // and the encoder must know this before it is opened.
        encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
        const int result = avcodec_open2(encoder.get(), nullptr, &options);
        // Freed before Check, which may throw.
        av_dict_free(&options);
        Check(result, "The encoder can't be opened");
        stream->time_base = encoder->time_base;
        Check(avcodec_parameters_from_context(stream->codecpar, encoder.get()), "The encoder can't be described");
    }

    // Nothing ends the track.
    void Encode(const AVFrame* frame) {
        Check(avcodec_send_frame(encoder.get(), frame), "Can't encode");
        for (;;) {
            // One frame may yield several packets or none. EAGAIN means that the encoder wants
            // more input, EOF that it has been drained after the null frame.
            const int result = avcodec_receive_packet(encoder.get(), packet.get());
            if (result == AVERROR(EAGAIN) || result == AVERROR_EOF) return;
            Check(result, "Can't encode");
            packet->stream_index = stream->index;
            if (packet->duration == 0) packet->duration = 1; // one picture
            // Writing the header may change the stream's time base, so it can differ from the
            // encoder's by now.
            av_packet_rescale_ts(packet.get(), encoder->time_base, stream->time_base);
            Check(av_interleaved_write_frame(&file, packet.get()), "Can't write the file");
        }
    }

    AVFormatContext& file;
    const CodecContext encoder;
    AVStream* const stream;

private:
    const Packet packet{av_packet_alloc()};
};

struct Mp4File::Picture {
    Frame frame{av_frame_alloc()};
    Scaler scaler;
};

Mp4File::Mp4File(const std::string& path, const RecordingFormat& wanted)
    : format(wanted), shown(std::make_unique<Picture>()) {
    AVFormatContext* context = nullptr;
    Check(avformat_alloc_output_context2(&context, nullptr, "mp4", path.c_str()), "Can't write MP4 files");
    file.reset(context);

    CodecContext encoder = NewEncoder(AV_CODEC_ID_H264);
    encoder->width = format.width;
    encoder->height = format.height;
    encoder->pix_fmt = AV_PIX_FMT_YUV420P;
    encoder->time_base = {1, format.frameRate};
    encoder->framerate = {format.frameRate, 1};
    encoder->gop_size = format.keyFrameInterval * format.frameRate;
    encoder->bit_rate = format.bitRate;
    encoder->thread_count = 2; // the game needs the others
    AVDictionary* options = nullptr;
    av_dict_set(&options, "preset", "ultrafast", 0);
    pictures = std::make_unique<Track>(*file, std::move(encoder), options);

    encoder = NewEncoder(AV_CODEC_ID_AAC);
    encoder->sample_fmt = AV_SAMPLE_FMT_FLTP;
    encoder->sample_rate = format.sampleRate;
    av_channel_layout_default(&encoder->ch_layout, format.channels);
    encoder->time_base = {1, format.sampleRate};
    sound = std::make_unique<Track>(*file, std::move(encoder));

    Check(avio_open(&file->pb, path.c_str(), AVIO_FLAG_WRITE), "Can't open the file");
    Check(avformat_write_header(file.get(), nullptr), "Can't write the file");

    AVFrame& frame = *shown->frame;
    frame.format = AV_PIX_FMT_YUV420P;
    frame.width = format.width;
    frame.height = format.height;
    Check(av_frame_get_buffer(&frame, 0), "No memory");
}

Mp4File::~Mp4File() = default;

void Mp4File::AddPicture(const Pixels& picture, double second) {
    // The small addition keeps rounding from putting a picture one slot too early: at 30 pictures
    // a second, 0.06666 gives 1.9998, which becomes slot 2 and not 1.
    const auto slot = static_cast<std::int64_t>(std::floor(second * format.frameRate + 0.001));
    if (slot < picturesWritten) return;
    // Fills the gap with the previous picture, so it must run before the frame is overwritten.
    if (picturesWritten > 0) ShowUntil(slot); // the first is shown from the very beginning

    auto& [frame, scaler] = *shown;
    scaler.reset(sws_getCachedContext(scaler.release(), picture.width, picture.height, AV_PIX_FMT_RGBA, format.width,
                                      format.height, AV_PIX_FMT_YUV420P, SWS_FAST_BILINEAR, nullptr, nullptr, nullptr));
    // The encoder may still hold the buffer of the last picture; the frame then gets a new one.
    Check(av_frame_make_writable(frame.get()), "No memory");
    const std::uint8_t* const from = picture.Row(0);
    const int length = 4 * picture.width;
    sws_scale(scaler.get(), &from, &length, 0, picture.height, frame->data, frame->linesize);
    ShowUntil(slot + 1);
    // Packets of one stream are held back in memory until the other catches up. A picture at
    // second 5 therefore brings the sound up to second 4, silent where none has come.
    BeSilentUntil(second - longestLag);
}

void Mp4File::ShowUntil(std::int64_t end) {
    while (picturesWritten < end) {
        shown->frame->pts = picturesWritten++;
        pictures->Encode(shown->frame.get());
    }
}

void Mp4File::AddSound(std::span<const float> values, double second) {
    constexpr double unevenness = 0.2; // with which a device gives its sound
    const std::int64_t end = soundWritten + static_cast<std::int64_t>(waiting.size()) / format.channels;
    // Small gaps are closed: if the sound so far ends at 2.0, values for 2.1 are just appended,
    // while those for 2.5 get half a second of silence before them.
    if (second > static_cast<double>(end) / format.sampleRate + unevenness) BeSilentUntil(second);
    waiting.insert(waiting.end(), values.begin(), values.end());
    EncodeSound(sound->encoder->frame_size);
}

void Mp4File::BeSilentUntil(double second) {
    const auto end = static_cast<std::int64_t>(second * format.sampleRate) - soundWritten;
    // The new values are zero, thus silent. If the sound already reaches this second, nothing is
    // added, even when end is negative.
    if (end * format.channels > static_cast<std::int64_t>(waiting.size())) waiting.resize(end * format.channels);
    EncodeSound(sound->encoder->frame_size);
}

void Mp4File::EncodeSound(std::size_t atLeast) {
    const std::size_t channels = format.channels;
    std::size_t begin = 0;
    // With 2500 frames waiting and a frame size of 1024, two full frames leave and 452 stay for
    // later. With atLeast 1, as in Close, those 452 go too.
    while (waiting.size() / channels >= begin + atLeast && waiting.size() / channels > begin) {
        const std::size_t count = std::min<std::size_t>(sound->encoder->frame_size, waiting.size() / channels - begin);
        const Frame frame(av_frame_alloc());
        frame->format = AV_SAMPLE_FMT_FLTP;
        frame->sample_rate = format.sampleRate;
        frame->nb_samples = static_cast<int>(count);
        Check(av_channel_layout_copy(&frame->ch_layout, &sound->encoder->ch_layout), "No memory");
        Check(av_frame_get_buffer(frame.get(), 0), "No memory");
        for (std::size_t c = 0; c < channels; ++c) {
            auto* to = reinterpret_cast<float*>(frame->extended_data[c]);
            for (std::size_t i = 0; i < count; ++i) to[i] = waiting[(begin + i) * channels + c];
        }
        frame->pts = soundWritten;
        soundWritten += static_cast<std::int64_t>(count);
        begin += count;
        sound->Encode(frame.get());
    }
    waiting.erase(waiting.begin(), waiting.begin() + static_cast<std::ptrdiff_t>(begin * channels));
}

void Mp4File::Close(double second) {
    if (picturesWritten == 0) AddPicture(Pixels(2, 2), 0); // nothing was seen
    // Rounds up, so that a slot that has begun is shown: at 30 pictures a second, 2.01 gives 61
    // pictures, but 2.00001 still gives 60.
    ShowUntil(static_cast<std::int64_t>(std::ceil(second * format.frameRate - 0.001)));
    BeSilentUntil(second);
    EncodeSound(1);
    pictures->Encode(nullptr);
    sound->Encode(nullptr);
    Check(av_write_trailer(file.get()), "Can't write the file");
}

} // namespace Engine
