/*
 * Writes a clip as a WAV file into a string. libsndfile does its input and output through the
 * functions in `writing`, which work on a Memory: the bytes so far and the place where the next
 * ones go.
 */
#include "engine/sound/WavFile.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include <sndfile.h>

namespace Engine {

namespace {

struct Memory {
    std::string file;
    sf_count_t at = 0;
};

Memory& In(void* memory) { return *static_cast<Memory*>(memory); }

SF_VIRTUAL_IO writing{
    .get_filelen = [](void* memory) { return static_cast<sf_count_t>(In(memory).file.size()); },
    .seek =
        [](sf_count_t offset, int from, void* memory) {
            auto& [file, at] = In(memory);
            return at = offset + (from == SEEK_SET ? 0 : from == SEEK_CUR ? at : static_cast<sf_count_t>(file.size()));
        },
    .read = [](void*, sf_count_t, void*) -> sf_count_t { return 0; },
    .write =
        [](const void* bytes, sf_count_t count, void* memory) {
            auto& [file, at] = In(memory);
            // Grows but never shrinks, because libsndfile goes back to the header: 44 bytes
            // written at 0 leave a file of 1044 as long as it was.
            file.resize(std::max(file.size(), static_cast<std::size_t>(at + count)));
            std::copy_n(static_cast<const char*>(bytes), count, file.begin() + at);
            at += count;
            return count;
        },
    .tell = [](void* memory) { return In(memory).at; },
};

} // namespace

std::string WavFileOf(AudioClip& clip) {
    clip.LoadAll();
    const auto sound = clip.Sound();
    if (!sound) throw std::runtime_error("There is no sound in " + clip.name);
    Memory memory;
    SF_INFO info{.samplerate = sound->rate, .channels = sound->channels, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
    SNDFILE* file = sf_open_virtual(&writing, SFM_WRITE, &info, &memory);
    // Without a file to ask, the null pointer gets the reason why the last opening failed.
    if (!file) throw std::runtime_error(clip.name + " can't be written: " + sf_strerror(nullptr));
    sf_writef_short(file, sound->Frame(0), static_cast<sf_count_t>(sound->frames));
    // Closing brings the lengths in the header up to date, so the string is complete only after
    // this.
    sf_close(file);
    return memory.file;
}

} // namespace Engine
