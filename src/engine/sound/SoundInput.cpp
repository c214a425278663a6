/*
 * Listens to recording devices through SDL. Open returns an object that owns both the SDL device
 * and the listener; while somebody holds it, SDL's callback passes each stretch of sound to the
 * listener.
 */
#include "engine/sound/SoundInput.h"

#include <stdexcept>

#include <SDL2/SDL.h>

namespace Engine {

namespace {

constexpr int isCapture = 1;

class DeviceInput : public ISoundInput {
public:
    DeviceInput() {
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) throw std::runtime_error(SDL_GetError());
    }
    // SDL counts the calls, so this takes back just the one from the constructor.
    ~DeviceInput() override { SDL_QuitSubSystem(SDL_INIT_AUDIO); }

    std::vector<std::string> Devices() override {
        std::vector<std::string> names;
        for (int i = 0; i < SDL_GetNumAudioDevices(isCapture); ++i) {
            if (const char* name = SDL_GetAudioDeviceName(i, isCapture)) names.emplace_back(name);
        }
        return names;
    }

    // Both 0, for any rate: SDL converts to whatever Open asks for.
    Rates RatesOf(const std::string&) override { return {}; }

    std::shared_ptr<void> Open(const std::string& device, Format format, Listener listener) override {
        struct Listening {
            Listener listener;
            SDL_AudioDeviceID device = 0;
            // This runs before the members are destroyed, so the device is closed while its
            // callback can still reach the listener.
            ~Listening() {
                if (device) SDL_CloseAudioDevice(device);
            }
        };
        const auto listening = std::make_shared<Listening>(std::move(listener));
        SDL_AudioSpec wanted{};
        wanted.freq = format.rate;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = static_cast<Uint8>(format.channels);
        wanted.samples = 512;
        wanted.callback = [](void* self, Uint8* bytes, int size) {
            // The size is in bytes: 2048 of them are 512 values.
            static_cast<Listening*>(self)->listener({reinterpret_cast<const float*>(bytes), size / sizeof(float)});
        };
        wanted.userdata = listening.get();
        // With no changes allowed (the 0), SDL converts to the wanted format itself, and the
        // callback can rely on floats.
        listening->device = SDL_OpenAudioDevice(device.c_str(), isCapture, &wanted, nullptr, 0);
        if (!listening->device) throw std::runtime_error(device + " can't be heard: " + SDL_GetError());
        // A device is opened paused; from here on the callback may run, even before Open returns.
        SDL_PauseAudioDevice(listening->device, 0);
        return listening;
    }
};

} // namespace

std::shared_ptr<ISoundInput> MakeSoundInput() { return std::make_shared<DeviceInput>(); }

} // namespace Engine
