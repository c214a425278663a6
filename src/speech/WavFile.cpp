/*
 * Builds a WAV file in memory: a header of 44 bytes, then the samples copied as they are.
 */
#include "speech/WavFile.h"

#include <bit>
#include <concepts>
#include <stdexcept>

namespace Quillo::Speech {

static_assert(std::endian::native == std::endian::little, "Samples are written as they lie in memory");

namespace {

template <std::integral Number>
void Append(std::string& file, Number number) {
    // Writes as many bytes as the type has, so the casts at the calls fix the layout of the
    // header.
    file.append(reinterpret_cast<const char*>(&number), sizeof number);
}

} // namespace

std::string WavFileOf(Engine::AudioClip& clip) {
    clip.LoadAll();
    const auto sound = clip.Sound();
    if (!sound) throw std::runtime_error("There is no sound in " + clip.name);
    constexpr std::uint32_t headerSize = 44;
    const auto frameSize = static_cast<std::uint16_t>(sound->channels * sizeof(std::int16_t));
    const auto dataSize = static_cast<std::uint32_t>(sound->frames * frameSize);

    std::string file;
    file.reserve(headerSize + dataSize);
    file += "RIFF";
    // This size leaves out "RIFF" and itself, 8 bytes. For 100 stereo frames of 4 bytes, the data
    // takes 400 and this says 436.
    Append(file, headerSize + dataSize - 8);
    file += "WAVEfmt ";
    Append(file, std::uint32_t{16}); // bytes up to "data"
    Append(file, std::uint16_t{1});  // not compressed
    Append(file, static_cast<std::uint16_t>(sound->channels));
    Append(file, static_cast<std::uint32_t>(sound->rate));
    // Bytes a second: 44100 stereo frames make 176400.
    Append(file, static_cast<std::uint32_t>(sound->rate * frameSize));
    Append(file, frameSize);
    Append(file, std::uint16_t{16}); // bits a sample
    file += "data";
    Append(file, dataSize);
    return file.append(reinterpret_cast<const char*>(sound->Frame(0)), dataSize);
}

} // namespace Quillo::Speech
