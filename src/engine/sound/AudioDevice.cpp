/*
 * Opens the default output for stereo floats and lets the mixer fill each buffer on SDL's audio
 * thread. The callback keeps a plain pointer to the mixer, which therefore has to outlive the
 * device.
 */
#include "engine/sound/AudioDevice.h"

#include <stdexcept>

#include <SDL2/SDL.h>

namespace Engine {

namespace {

constexpr std::uint16_t framesAtATime = 512; // about 11 ms

void Fill(void* mixer, Uint8* bytes, int size) {
    auto* frames = reinterpret_cast<Mixer::Frame*>(bytes);
    static_cast<Mixer*>(mixer)->Mix({frames, size / sizeof(Mixer::Frame)});
}

} // namespace

AudioDevice::AudioDevice(Mixer& mixer) {
    SDL_AudioSpec wanted{};
    wanted.freq = Mixer::rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = framesAtATime;
    wanted.callback = Fill;
    wanted.userdata = &mixer;

    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) throw std::runtime_error(SDL_GetError());
    // No changes are allowed, so SDL converts if necessary and Fill gets the wanted format.
    device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device == 0) {
        // Copied before the subsystem is closed, which could change the message.
        const std::runtime_error error(SDL_GetError());
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        throw error;
    }
    // A device is opened paused.
    SDL_PauseAudioDevice(device, 0);
}

AudioDevice::~AudioDevice() {
    SDL_CloseAudioDevice(device);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

} // namespace Engine
