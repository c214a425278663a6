/*
 * Adds up voices into stereo frames of floats. Mix clears the output and, under the lock, cuts it
 * into blocks. It hands each block to Add for each voice and drops the voices for which Add
 * returns false. Add works out the fade and how many frames can be read, then lets AddFrames or,
 * at another pitch, AddPieces add to what is already in the output. The sum is clamped once, after
 * the last voice. The atomics of a voice may change at any time and are taken up at the next
 * block.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// With 32 digits behind the point a frame is 2^32, so a clip of 24000 frames a second has a step
// of 2^31, half a frame for each one put out.
constexpr int pointDigits = 32;

// Every change of volume, a pause and a stop included, takes this many frames (5 ms): a sudden one would click.
constexpr std::size_t block = 256;

// The curve through b (at 0) and c (at 1) that also fits their neighbours.
float Curve(float a, float b, float c, float d, float at) {
    // A Catmull-Rom spline: its slope is (c - a) / 2 at b and (d - b) / 2 at c, so neighbouring
    // stretches join without a kink.
    return b + 0.5f * at * (c - a + at * (2 * a - 5 * b + 4 * c - d + at * (3 * (b - c) + d - a)));
}

struct Walk {
    std::uint64_t position;
    std::uint64_t step;
    float gain;
    float gainStep;
};

// Reads one frame before and two after each position, which is why Samples keeps spare frames at
// both ends.
template <int channels>
void AddFrames(const std::int16_t* first, Walk walk, std::span<Mixer::Frame> out) {
    for (std::size_t i = 0; i < out.size(); ++i) {
        const std::uint64_t position = walk.position + i * walk.step;
        const std::int16_t* frame = first + (position >> pointDigits) * channels;
        // The cast keeps the digits behind the point. A position of 0x180000000 is frame 1 and,
        // with 0x80000000 left over, at = 0.5.
        const float at = static_cast<float>(static_cast<std::uint32_t>(position)) * 0x1p-32f;
        const float gain = walk.gain + static_cast<float>(i) * walk.gainStep;
        const auto channel = [&](int c) {
            return gain * Curve(frame[c - channels], frame[c], frame[c + channels], frame[c + 2 * channels], at);
        };
        const float left = channel(0);
        out[i].left += left;
        out[i].right += channels == 1 ? left : channel(channels - 1);
    }
}

// Another pitch at the same speed: the sound is cut into pieces that overlap by half. Each is read faster or slower
// around its middle, and faded into the next.
template <int channels>
void AddPieces(const std::int16_t* first, std::size_t ready, Walk walk, float pitch, float length,
               std::span<Mixer::Frame> out) {
    const double half = std::clamp(length, 64.0f, 16384.0f) / 2.0;
    const double last = static_cast<double>(ready) - 1;
    for (std::size_t i = 0; i < out.size(); ++i) {
        const double position = static_cast<double>(walk.position + i * walk.step) * 0x1p-32;
        // With half = 1024 and position 2560, begin is 2048 and later 0.5. At pitch 2 the piece
        // around 2048 is read at 3072 and the one around 3072 at 2048, each at half strength.
        const double begin = std::floor(position / half) * half;
        const auto later = static_cast<float>((position - begin) / half); // how much of the piece that comes next
        const float gain = walk.gain + static_cast<float>(i) * walk.gainStep;
        const auto add = [&](double middle, float part) {
            // Away from its middle a piece may reach past either end. Held at the last ready
            // frame, the curve still finds its two frames behind it.
            const double from = std::clamp(middle + (position - middle) * pitch, 0.0, last);
            const std::int16_t* frame = first + static_cast<std::size_t>(from) * channels;
            const float at = static_cast<float>(from - std::floor(from));
            const auto channel = [&](int c) {
                return gain * part *
                       Curve(frame[c - channels], frame[c], frame[c + channels], frame[c + 2 * channels], at);
            };
            const float left = channel(0);
            out[i].left += left;
            out[i].right += channels == 1 ? left : channel(channels - 1);
        };
        // The two parts add up to 1, so the loudness holds through the fade.
        add(begin, 1 - later);
        add(begin + half, later);
    }
}

} // namespace

Voice::Voice(std::shared_ptr<const Samples> samples, double fromSecond)
    : samples(std::move(samples)), position(static_cast<std::uint64_t>(fromSecond * this->samples->rate * 0x1p32)) {}

void Mixer::Play(std::shared_ptr<Voice> voice) {
    // A clip begins as it was recorded; only what starts in its middle is faded in.
    if (voice->position == 0 && !voice->paused && !paused) voice->gain = voice->volume * volume;
    const std::lock_guard lock(mutex);
    voices.push_back(std::move(voice));
}

void Mixer::Mix(std::span<Frame> out) {
    std::ranges::fill(out, Frame{});
    {
        const std::lock_guard lock(mutex);
        if (voices.empty()) return;
        // The last block may be shorter: 600 frames are mixed as 256, 256 and 88, and a fade then
        // fits into those 88.
        for (std::size_t start = 0; start < out.size(); start += block) {
            const auto part = out.subspan(start, std::min(block, out.size() - start));
            std::erase_if(voices, [&](const auto& voice) { return !Add(*voice, part); });
        }
    }
    for (Frame& frame : out) {
        frame.left = std::clamp(frame.left, -1.0f, 1.0f);
        frame.right = std::clamp(frame.right, -1.0f, 1.0f);
    }
}

bool Mixer::Add(Voice& voice, std::span<Frame> out) const {
    const bool resting = voice.stopped || voice.paused || paused;
    // A voice that was just audible isn't caught here: it goes on with a target of 0 and fades out
    // first. Once its gain is 0, a stopped voice is dropped and a paused one kept where it is.
    if (resting && voice.gain == 0) return !voice.stopped;
    const float gain = resting ? 0 : voice.volume * volume;

    const Samples& samples = *voice.samples;
    // Shifted before the division, or the fraction would be lost: 44100 / 48000 would become 0.
    const std::uint64_t step = (static_cast<std::uint64_t>(samples.rate) << pointDigits) / rate;
    const float gainStep = (gain - voice.gain) / static_cast<float>(out.size());
    while (!out.empty()) {
        const std::size_t ready = samples.Ready();
        const std::uint64_t end = static_cast<std::uint64_t>(ready) << pointDigits;
        if (voice.position >= end) {
            if (ready < samples.frames) return true; // more is on its way
            if (!voice.loop || ready == 0) return false;
            // The part beyond the end is kept so that a loop stays in time: with 100 frames,
            // 100.25 goes on at 0.25.
            voice.position %= end;
        }
        // Rounded up, as a last step that begins before the end still counts: one frame left at a
        // step of half a frame gives 2.
        const std::size_t count = std::min<std::uint64_t>(out.size(), (end - voice.position + step - 1) / step);
        // 0x1p-15 brings 16-bit samples into the range from -1 to 1.
        const Walk walk{voice.position, step, voice.gain * 0x1p-15f, gainStep * 0x1p-15f};
        const auto add = [&]<int channels>() {
            if (voice.gain == 0 && gain == 0) return; // nobody hears it, but it goes on
            const std::int16_t* first = samples.Frame(0);
            if (voice.pitch == 1) return AddFrames<channels>(first, walk, out.first(count));
            AddPieces<channels>(first, ready, walk, voice.pitch, voice.pieceLength, out.first(count));
        };
        samples.channels == 1 ? add.template operator()<1>() : add.template operator()<2>();
        voice.position += count * step;
        voice.gain += static_cast<float>(count) * gainStep;
        out = out.subspan(count);
    }
    // Set exactly, because the added steps may miss it by a rounding error and the test for a gain
    // of 0 above would then fail.
    voice.gain = gain;
    return true;
}

} // namespace Engine
